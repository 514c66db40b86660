namespace Lumora;

internal static class GuideSamples
{
    private const int Title = 31015009, Words = 31016011;

    [Sample("Custom/Popup_Guide")]
    private static void Guide(SceneObject shown)
    {
        GuidePage.Mark mark = new() { x = 420, y = 236, toX = 480, toY = 380, name = Title };
        string pages = Json.Write<GuidePage[]>([new() { description = Words, marks = [mark] }, new() { description = Words }]);
        Storage<short, HelpData>.Open([.. Enum.GetValues<GuideGroup>().Select(group => new HelpData
        {
            code = (short)group,
            index = (short)group,
            group = (short)group,
            groupName = Title,
            tabTitle = Title,
            contentTitle = Title,
            contentsJP = pages,
            contentsTW = pages,
            contentsKR = pages,
        })], static row => row.code);
        GuideControl.Open();
        shown.Get<Popup>()!.Open(new GuidePopup.Params { recycle = false }, null, static _ => GuideControl.Close(), null, false);
    }

    [Sample("Scenes/HelpScene")]
    private static void Topics(SceneObject shown) => shown.Get<HelpView>()!.Show([new() { description = Words }, new() { description = Words }]);

    [Sample("Custom/Popup_Full_Help")]
    private static Popup.Params FirstVisit() => new FullHelpPopup.Params { pages = [new() { description = Words }, new() { description = Words }] };

    [Sample("Custom/Popup_Help")]
    private static Popup.Params Help() => new HelpPopup.Params
    {
        help = new(new() { titleLocale = Title, description = [Words, Words] }),
    };
}

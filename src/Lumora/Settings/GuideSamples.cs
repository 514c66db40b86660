/*
 * Supplies sample content to the guide popup, the help scene and two help popups, each through a
 * method marked with Sample. Pages serves three of them. Only Guide needs table rows, so it fills
 * the storage and opens GuideControl before the popup, which gets a callback that closes the table
 * again.
 */
namespace Lumora;

internal static class GuideSamples
{
    private const int FirstGroup = 31016001, Help = 31015009;

    /// <summary>
    /// The first page's mark has no name, so GuideMarkView hides its word. Its toX is not 0, so a
    /// line is drawn, 386 - 250 = 136 long.
    /// </summary>
    private static List<GuidePage> Pages =>
    [
        new()
        {
            image = PictureOf("play"),
            description = Samples.Say("①のタイミングで、レーンをタッチします。"),
            marks = [new() { x = 150, y = 250, toX = 210, toY = 386 }],
        },
        new() { image = PictureOf("hold"), description = Samples.Say("長いノーツは、光が終わるまで押したまま。") },
    ];

    [Sample("Custom/Popup_Guide")]
    private static void Guide(SceneObject shown)
    {
        int title = Samples.Say("遊び方");
        string pages = Json.Write(Pages);
        // One row for each group, with the group's number as its key. Group names are consecutive
        // text codes counted from Live: Live gets 31016001, and the value after it 31016002.
        Storage<short, HelpData>.Open([.. Enum.GetValues<GuideGroup>().Select(group => new HelpData
        {
            code = (short)group,
            index = (short)group,
            group = (short)group,
            groupName = FirstGroup + (group - GuideGroup.Live),
            tabTitle = title,
            contentTitle = title,
            contentsJP = pages,
            contentsTW = pages,
            contentsKR = pages,
        })], static row => row.code);
        GuideControl.Open();
        shown.Get<Popup>()!.Open(new GuidePopup.Params { recycle = false }, null, static _ => GuideControl.Close(), null, false);
    }

    [Sample("Scenes/HelpScene")]
    private static void Topics(SceneObject shown) => shown.Get<HelpView>()!.Show(Pages);

    [Sample("Custom/Popup_Full_Help")]
    private static Popup.Params FirstVisit() => new FullHelpPopup.Params { pages = Pages };

    [Sample("Custom/Popup_Help")]
    private static Popup.Params Texts() => new HelpPopup.Params
    {
        help = new(new()
        {
            titleLocale = Help,
            description = [Samples.Say("曲をえらんで、スタート。"), Samples.Say("音に合わせて、レーンをタッチします。")],
        }),
    };

    /// <summary>
    /// The language is part of the path, so each language needs its own picture under the same page
    /// name.
    /// </summary>
    private static string PictureOf(string page) => $"zr/image/guide/{LocaleControl.LanguageBuiltInType}/{page}.i.bytes";
}

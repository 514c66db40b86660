namespace Lumora;

internal static class CardBookSamples
{
    private static readonly string[] Names = ["ヒカリゴマ", "シオネア", "ネムリヅキ", "オルビナ"], Emblems = ["star", "waves", "crescent", "rings"];

    [Sample("Custom/Popup_CardBook_GradeUp")]
    private static void GradeUp(SceneObject shown) => shown.Get<Popup>()!.Open(new GradeUpPopup.Params { recycle = false }, null, static popup =>
    {
        for (int i = 0; i < Names.Length; i++)
        {
            GradeUpView view = Layouts.Create("CardBook/GradeUp", ((GradeUpPopup)popup).itemBase.Content)!.Get<GradeUpView>()!;
            view.status.emblem.emblem.Sprite = VectorArt.Get($"emblems/{Emblems[i]}");
            view.status.Show(null, CardGrade.B + i, 0.2f * i + 0.3f, 12, false);
            view.groupName.Value = Names[i];
        }
    }, null, false);
}

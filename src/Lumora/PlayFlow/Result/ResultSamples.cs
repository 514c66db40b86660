/*
 * Fills the result screen and its popups with fixed data, so that they can be looked at without a
 * song being played. Each method carries the path of what it is for: one works on the scene object
 * it is handed, the others only return the parameters of a popup. Songs come from the built-in
 * list, which has to be set before its first entry is read.
 */
namespace Lumora;

internal static class ResultSamples
{
    /// <summary>A song that went well; the panel turns as after a play.</summary>
    [Sample("Scenes/ResultScene")]
    private static void Result(SceneObject shown)
    {
        const int Score = 812_400, Share = 18_300;
        SampleCards.Open(60);
        MusicControl.SetBuiltIn();
        ResultView view = shown.Get<ResultView>()!;
        view.musicView.Refresh(MusicControl.DisplayList[0], Difficult.HARD, isAllSuperPerfect: false, isRehearsal: false);
        // The rows fall by an even step from a fifth of the total: 162,480, then 144,180, then
        // 125,880.
        view.contentsBase.SetMembers([.. InventoryControl.FindToGroupItem(SampleCards.Group)!.CardItemList
            .Select(static (card, i) => new CardScore(Score / 5 - Share * i, card?.Card?.Artist, card))]);
        view.contentsBase.CountMembers(Score);
        view.contentsBase.Show(areMembers: false);
        // The live scene raises the second argument step by step to the largest count; the total,
        // far above 412, takes its place here.
        view.CountNotes([412, 58, 9, 3], Score);
        view.SetRetryCostObjType(isMic: false);
        view.scoreView.Init();
        view.scoreView.SetTotalScore(Score);
        view.scoreView.SetSuccess(ResultScoreView.StageType.CLEARED, isMission: false, isNewRecord: true, isSkipping: false);
        for (int star = 0; star < 2; star++)
            view.musicView.ShowStar(star, isSkipping: false);
        view.BindEvent(ResultView.EVENT.Turn, (_, _) => view.contentsBase.Turn());
        view.Unlock();
    }

    [Sample("Custom/Popup_New_Record")]
    private static Popup.Params Record()
    {
        MusicControl.SetBuiltIn();
        return new NewRecordPopup.Params
        {
            nickname = "ルミ",
            music = MusicControl.DisplayList[0],
            score = "796,420",
            isWorldRecord = true,
            hasReachedMonth = true,
        };
    }

    [Sample("Custom/Popup_Result_Share"), Sample("Custom/Popup_Info_Share")]
    private static Popup.Params Picture()
    {
        Texture picture = PopupSamples.Colours;
        return new SharePopup.Params { pictures = [picture, picture] };
    }
}

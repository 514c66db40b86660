using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The player's own page.</summary>
public sealed class InfoPopup : PlayerPagePopup
{
    /// <summary>What a shared picture shows besides the card.</summary>
    public SceneObject captureAreaStatistics = null!;

    public void OnEdit() => StartTask(Edit());

    public override void OnCardBook()
    {
        CardBookControl.ShareOwn();
        InfoAssist.SavedInfoPopup = true;
        base.OnCardBook();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        TellBest();
    }

    // Called by the layout.

    private void OnSearch() => StartTask(Search());

    private void OnShare() => StartTask(Share());

    private IEnumerator Search()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<bool> search = Flow.Of<bool>(InfoUserSearchAssist.Open);
        yield return StepAside(search);
        if (search.Answer)
            MoveOn();
    }

    private IEnumerator Share()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowButtons(false);
        Texture card = VexaShareControl.Capture(infoBasic.Object), all = VexaShareControl.Capture(captureAreaStatistics);
        ShowButtons(true);
        yield return StepAside(ViewControl.Ask("Custom/Popup_Info_Share", new SharePopup.Params { pictures = [card, all], isSecond = true, recycle = false }));
    }

    /// <summary>No picture has what can only be pressed.</summary>
    private void ShowButtons(bool areShown)
    {
        infoBasic.EditVisible = areShown;
        infoStatistics.btnCardbook.SetActive(areShown);
    }

    private IEnumerator Edit()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<EditPopup.WAY> edit = EditAssist.Open();
        yield return StepAside(edit);
        switch (edit.Answer)
        {
            case EditPopup.WAY.BGStore:
                MoveOn();
                StoreAssist.Open(StorePopup.TYPE.BGStore, static () => GoTo(SceneControl.SCENE_TYPE.Lobby), null, PaymentCategory.MAX, -1);
                break;
            case EditPopup.WAY.Inventory:
                MoveOn();
                GoTo(SceneControl.SCENE_TYPE.Inventory);
                break;
            default:
                Refresh();
                break;
        }
    }

    private static void GoTo(SceneControl.SCENE_TYPE scene)
    {
        if (SceneControl.SceneId != scene)
            SceneControl.SceneInstance?.LeaveFor(scene);
    }

    /// <summary>The server shows others what it was told last.</summary>
    private void TellBest()
    {
        if (Page.Book?.BestCardBook is { Group.Code: var group } && group != UserControl.BestCardbook)
            UserControl.SetStatistics(StatisticsInfoType.BestCardbook, "", group, null);
        if (Page.Best is null || Page.BestSong is not { } song)
            return;
        if (song.MusicID != UserControl.WeeklyBestScoreMusicCode || song.Score != UserControl.WeeklyBestScoreMusicScore)
            UserControl.SetStatistics(StatisticsInfoType.WeeklyBestScoreMusic, song.MusicID.ToString(CultureInfo.InvariantCulture), song.Score, null);
        if (Page.BestCard?.ToCardJSON() is { } card && (card != Json.Write(UserControl.WeeklyLumoraCard) || song.Score != UserControl.WeeklyLumoraScore))
            UserControl.SetStatistics(StatisticsInfoType.WeeklyLumora, card, song.Score, null);
    }
}

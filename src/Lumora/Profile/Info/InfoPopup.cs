/*
 * Adds to the common player page what the player can do on their own: search for others, share
 * pictures and edit. Each button starts a task that opens a further popup through StepAside and
 * waits for it. After search and edit the answer decides whether this page closes by MoveOn, which
 * also tells its opener, or stays.
 */
using System.Collections;

namespace Lumora;

/// <summary>The player's own page.</summary>
public sealed class InfoPopup : PlayerPagePopup
{
    /// <summary>What a shared picture shows besides the card.</summary>
    public SceneObject captureAreaStatistics = null!;

    public void OnEdit() => StartTask(Edit());

    public override void OnCardBook()
    {
        // Book and mark are set before the base method, because that closes the page and leaves
        // for the card book.
        CardBookControl.ShareOwn();
        InfoAssist.SavedInfoPopup = true;
        base.OnCardBook();
    }

    // Called by the layout.

    private void OnSearch() => StartTask(Search());

    private void OnShare() => StartTask(Share());

    private IEnumerator Search()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<bool> search = Flow.Of<bool>(InfoUserSearchAssist.Open);
        yield return StepAside(search);
        // True when the search has already led to another scene; this page then has to go as well.
        if (search.Answer)
            MoveOn();
    }

    private IEnumerator Share()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Both pictures are taken while the buttons are hidden; they come back before the share
        // popup opens.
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
                // The page is closed first. The store is given the way to the lobby as a callback.
                StoreAssist.Open(StorePopup.TYPE.BGStore, static () => GoTo(SceneControl.SCENE_TYPE.Lobby), null, PaymentCategory.MAX, -1);
                break;
            case EditPopup.WAY.Inventory:
                MoveOn();
                GoTo(SceneControl.SCENE_TYPE.Inventory);
                break;
            default:
                // Asks for the page anew, so that what was edited shows at once.
                Refresh();
                break;
        }
    }

    private static void GoTo(SceneControl.SCENE_TYPE scene)
    {
        // Leaving for the scene that is already running is skipped; closing the page is enough
        // there.
        if (SceneControl.SceneId != scene)
            SceneControl.SceneInstance?.LeaveFor(scene);
    }
}

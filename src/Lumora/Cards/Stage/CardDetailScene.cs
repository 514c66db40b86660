/*
 * Opens the stage for the card chosen in InventoryControl.SelectedSpecialTypeCard and has
 * CardDetailView load it behind the loading indicator; a card without a stage, or with pictures
 * missing, brings a message and then the way back.
 */
namespace Lumora;

/// <summary>Drives the scene in which a card of a special set is seen on a stage of its own.</summary>
public class CardDetailScene : Scene
{
    private const int CannotBeShown = 2067;

    private bool isBackSound = true;

    public override void OnOpen()
    {
        Fade.Close();
        CardDetailView view = (CardDetailView)SceneViewComponent!;
        InventoryControl.SpecialTypeCard chosen = InventoryControl.SelectedSpecialTypeCard;
        if (CardControl.Find(chosen.Code) is not { Theme.IsSpecialType: true } card)
        {
            Fail();
            return;
        }
        Flow<bool> loading = new(isThere =>
        {
            if (!isThere)
                Fail();
        });
        view.Show(card, chosen.Grade, loading.End);
        LoadingIndicator.While(loading);
    }

    public override void OnBack()
    {
        if (isBackSound)
            SoundFx.Play(AssetControl.SOUND_CLOSE);
        LeaveFor(SceneControl.PrevSceneId);
    }

    private void Fail() => ViewControl.OpenLocalePopup(CannotBeShown, _ =>
    {
        // Has to come before OnBack, which would otherwise play the closing sound after the
        // message.
        isBackSound = false;
        OnBack();
    });
}

/*
 * Frames the offers view as a popup: building it opens the view, closing it resets the filters and
 * broadcasts a refresh. Both buttons go through Lead, which steps aside for what they open.
 */
namespace Lumora;

/// <summary>The shop for backgrounds of the lobby.</summary>
public sealed class MyLobbyStorePopup : Popup
{
    public MyLobbyOffersView offers = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        offers.Open();
    }

    protected override void OnClose() => MyLobbyOffersView.Leave();

    // Called by the layout.

    private void OnBalance(StorePopup.TYPE page) => Lead(done => StoreAssist.Open(page, done, null, PaymentCategory.MAX, -1));

    /// <summary>
    /// The callback of the opened popup calls done, which reports back to StepAside.
    /// </summary>
    private void OnEdit() => Lead(done => ViewControl.OpenPopup("Custom/Popup_MyLobby_Config", new(), (_, _) => done()));

    private void Lead(Action<Action> open)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(open);
    }
}

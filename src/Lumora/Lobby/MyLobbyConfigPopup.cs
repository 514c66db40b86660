/*
 * Loads three saved lobby choices into toggle groups when the popup is built, and writes them back
 * only if it is answered with OK. A broadcast then lets whoever listens for the live theme card
 * refresh.
 */
namespace Lumora;

/// <summary>What the lobby shows beside its picture. Nothing changes before the player confirms.</summary>
public sealed class MyLobbyConfigPopup : Popup
{
    /// <summary>In each of them the first choice is number 0.</summary>
    public ToggleGroup liveThemeToggles = null!, emblemToggles = null!, lobbyTypeToggles = null!;

    public SceneObject liveThemeItemObj = null!, noLiveThemeText = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        // Decides only between the toggles and the text in their place, so exactly one of the two
        // is switched on; the item itself depends on IsLiveThemeOpen.
        bool hasThemes = LiveThemeControl.FindToLiveThemeItem(LiveThemeControl.LiveThemeLeaderCode) is not null;
        liveThemeItemObj.SetActive(LiveThemeControl.IsLiveThemeOpen);
        liveThemeToggles.Object.SetActive(hasThemes);
        noLiveThemeText.SetActive(!hasThemes);
        liveThemeToggles.ChosenIndex = GameControl.MyLobbyLiveThemeState;
        emblemToggles.ChosenIndex = GameControl.MyLobbyEmblemState;
        lobbyTypeToggles.ChosenIndex = GameControl.MyLobbyTypeState;
        // Attached after the saved choices are set, so loading them cannot play the sound.
        foreach (ToggleGroup choice in new[] { liveThemeToggles, emblemToggles, lobbyTypeToggles })
            choice.Changed += static _ => SoundFx.Play(AssetControl.SOUND_SELECT);
    }

    protected override void OnAnswer()
    {
        if (!IsOK)
            return;
        GameControl.MyLobbyLiveThemeState = liveThemeToggles.ChosenIndex;
        GameControl.MyLobbyEmblemState = emblemToggles.ChosenIndex;
        GameControl.MyLobbyTypeState = lobbyTypeToggles.ChosenIndex;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.livethemecard.refresh", null);
    }
}

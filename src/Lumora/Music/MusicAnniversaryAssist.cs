namespace Lumora;

/// <summary>Tells why a song earns more these days.</summary>
public static class MusicAnniversaryAssist
{
    /// <param name="musicCode">The song; nothing is shown for one that nobody knows.</param>
    /// <param name="callback">Runs when the player has read it.</param>
    public static void Open(short musicCode, Action<bool>? callback = null)
    {
        if (MusicControl.GetData(musicCode) is { } music)
            ViewControl.OpenPopup("Custom/Popup_Anniversary", new MusicAnniversaryPopup.Params { music = music }, (_, _) => callback?.Invoke(true));
        else
            callback?.Invoke(true);
    }
}

using System.Collections;

namespace Lumora;

/// <summary>Shows what would stand behind the songs of a group, before the player decides for the card.</summary>
public static class LiveThemeBackgroundAssist
{
    /// <summary>Of the card that was touched last in the book.</summary>
    /// <param name="callback">Told once, when it has gone; at once if there is no such card.</param>
    public static Flow<bool> Open(Action? callback = null) => Flow.Run<bool>(_ => Steps(), _ => callback?.Invoke());

    private static IEnumerator Steps()
    {
        if (LiveThemeCardDataControl.Find(LiveThemeControl.SelectedLiveThemeCardCode) is not { } card)
            yield break;
        WWWFile.Result? picture = null;
        Flow<bool> loading = Flow.Of<bool>(done => picture = WWWManaged.GetCdnTexture(card.ArtistBgImage, (isThere, _) => done(isThere)));
        yield return LoadingIndicator.While(loading);
        yield return ViewControl.Ask("Custom/Popup_LiveTheme_MusicPlayBG", new LiveThemeBackgroundPopup.Params { card = card });
        picture?.Close();
    }
}

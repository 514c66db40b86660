namespace Lumora;

/// <summary>The cards of the live theme that leads, in the lobby of those who want to see them there.</summary>
public sealed class LobbyCardAreaView : Component
{
    public Text themeName = null!;

    /// <summary>The first; others are made like it.</summary>
    public LiveThemeHolder holder = null!;

    private readonly List<LiveThemeHolder> holders = [];

    public void Refresh()
    {
        LiveThemeControl.LiveThemeItem? theme = LiveThemeControl.IsLiveThemeOpen && GameControl.MyLobbyLiveThemeState == 0
            ? LiveThemeControl.FindToLiveThemeItem(LiveThemeControl.LiveThemeLeaderCode)
            : null;
        Object.SetActive(theme is not null);
        if (theme is null)
            return;
        themeName.Value = theme.LiveTheme.LocaleName;
        holder.ShowAll(holders, theme.ThemeCardItemList);
    }
}

using System.Globalization;

namespace Lumora;

/// <summary>The arena, which the best players of the weekly league may enter. Only its names are here yet.</summary>
public static partial class ArenaControl
{
    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;

    public static void Close() => IsOpened = false;

    public static string GetArenaName(LeagueWeeklyClass entryLeague)
        => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(43003012), GetArenaClassName(ArenaWeeklyClass.CLASS_M));

    public static string GetArenaClassName(ArenaWeeklyClass? arena) => LocaleControl.GetString(43000001);

    /// <summary>Fetches where the player stands.</summary>
    public static void GetRank(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}

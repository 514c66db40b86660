namespace Lumora;

/// <summary>Grants what the server gives and shows it. Nothing is given yet.</summary>
public static class ProvideControl
{
    /// <summary>One thing that was given.</summary>
    public sealed class Data;

    /// <summary>The texts of the popups that show it.</summary>
    public sealed class Param
    {
        public string? icon, title, message, btnOkText;
    }

    /// <summary>Backgrounds and pictures that were given to a player who had them already.</summary>
    public static List<int> DuplicateBgCodes { get; } = [];

    public static List<int> DuplicateProfileCodes { get; } = [];

    public static void Open() { }

    public static void Close()
    {
        DuplicateBgCodes.Clear();
        DuplicateProfileCodes.Clear();
    }

    /// <summary>Forgets what was added and not shown.</summary>
    public static void Clear() { }

    /// <param name="dataList">What was given.</param>
    /// <param name="tag">Takes only what bears it; empty takes all.</param>
    /// <param name="storeType">Has no effect.</param>
    public static void AddRewards(List<Data> dataList, string tag, int storeType) { }

    /// <summary>Shows what was added, one popup for each kind.</summary>
    /// <param name="p">The texts.</param>
    /// <param name="callback">Runs after the last popup.</param>
    /// <param name="tag">Shows only what bears it.</param>
    public static void Open(Param p, Action? callback, string tag) => callback?.Invoke();
}

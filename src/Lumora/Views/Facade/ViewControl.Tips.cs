namespace com.vexmoor.project.app.control;

// Tips to read while something loads, in an order that repeats none before all were shown.
public static partial class ViewControl
{
    private const string TermKey = "tip_Term";
    private const int FirstTip = 170103001, FirstTipLum = 171103017;

    public static int LoadingTipCount { get; set; } = 16;

    /// <summary>Tips of their own for the league of the day.</summary>
    public static int LoadingTipLumCount { get; set; } = 4;

    public static int LoadingTipIndex { get; private set; }

    public static int[]? LoadingTipSuffle { get; private set; }

    /// <summary>Seconds that a tip stays.</summary>
    public static float LoadingTipTerm
    {
        get => Prefs.GetFloat(TermKey, 5);
        set
        {
            Prefs.SetFloat(TermKey, value);
            Prefs.Save();
        }
    }

    public static string GetLoadingTip()
        => GameControl.IsLumoraLeague ? NextTip(FirstTipLum, LoadingTipLumCount) : NextTip(FirstTip, LoadingTipCount);

    /// <summary>One of the first tips.</summary>
    public static string GetLoadingTip(int count) => NextTip(FirstTip, Math.Min(count, LoadingTipCount));

    /// <summary>The numbers below a count, in any order.</summary>
    private static int[] GenerateLoadingTip(int count)
    {
        int[] order = [.. Enumerable.Range(0, Math.Max(count, 0))];
        Engine.Random.Shuffle(order);
        return order;
    }

    private static string NextTip(int first, int count)
    {
        if (LoadingTipSuffle is null || LoadingTipSuffle.Length != Math.Max(count, 0) || LoadingTipIndex >= LoadingTipSuffle.Length)
        {
            LoadingTipSuffle = GenerateLoadingTip(count);
            LoadingTipIndex = 0;
        }
        return LoadingTipSuffle.Length == 0 ? "" : LocaleControl.GetString(first + LoadingTipSuffle[LoadingTipIndex++]);
    }
}

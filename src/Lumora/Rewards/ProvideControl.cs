namespace Lumora;

/// <summary>
/// The one place where what the server gives becomes the player's, and is shown. Features go this way by
/// <see cref="RewardRoad"/>.
/// </summary>
public static partial class ProvideControl
{
    /// <summary>Rewards of all tags are kept under this one.</summary>
    private const string AllTags = "all";

    /// <summary>What was given on this road, by tag.</summary>
    public static Dictionary<string, Provide> ProvideList { get; private set; } = [];

    /// <summary>What is still to be shown.</summary>
    public static Queue<Param> ViewQueue { get; private set; } = [];

    public static bool IsOpened { get; private set; }

    /// <summary>Backgrounds and pictures that were given to a player who had them already.</summary>
    public static List<int> DuplicateBgCodes { get; } = [];

    public static List<int> DuplicateProfileCodes { get; } = [];

    /// <summary>Their names, and the diamonds that came in their place.</summary>
    public static List<string> DuplicateRewardString { get; } = [];

    public static int DuplicateRewardQuantity { get; set; }

    public static void Open()
    {
        Clear();
        IsOpened = true;
    }

    public static void Close()
    {
        Clear();
        ForgetDuplicates();
        IsOpened = isUsing = false;
        Callback = null;
    }

    /// <summary>Begins another road. One that still shows its popups keeps what it has.</summary>
    public static void Clear() => (ProvideList, ViewQueue) = ([], []);

    /// <summary>Null for null.</summary>
    public static List<Data>? CreateList(IEnumerable<RecentProvide>? list) => list?.Select(static it => new Data(it)).ToList();

    /// <summary>Only what comes out of the mailbox.</summary>
    public static List<Data>? CreateMeaageList(IEnumerable<RecentProvide>? list)
        => CreateList(list?.Where(static it => it.tag is { } tag && (tag.Contains("takeAttachment") || tag.Contains(DuplicateTag))));

    /// <summary>What was given under this very tag.</summary>
    public static Provide? FindProvide(string tag) => ProvideList.GetValueOrDefault(tag);

    /// <summary>Has a bonus of a play shown together with the rhythm points that it belongs to.</summary>
    /// <returns>The free rhythm points of the bonus.</returns>
    public static int AddResultRhythmPoint(string srcTag, string dstTag)
    {
        if (FindProvide(srcTag) is not { } source || FindProvide(dstTag) is not { } destination)
            return 0;
        int bonus = source.Data.Quantity;
        switch (srcTag)
        {
            case "burningTime":
                destination.BurningTimeBonusRhythmPoint += bonus;
                break;
            case "combackBonus":
                destination.ComebackBonusRhythmPoint += bonus;
                break;
            case "gift":
                destination.GiftRhythmPoint += bonus;
                break;
            case "leagueBonus":
                destination.LeagueBonusRhythmPoint += bonus;
                break;
        }
        return source.FreeRhythmPoint;
    }

    private static void ForgetDuplicates()
    {
        DuplicateBgCodes.Clear();
        DuplicateProfileCodes.Clear();
        DuplicateRewardString.Clear();
        DuplicateRewardQuantity = 0;
    }

    private static string KeyOf(string? tag) => string.IsNullOrEmpty(tag) ? AllTags : tag;
}

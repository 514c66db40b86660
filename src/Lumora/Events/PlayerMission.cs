using System.Globalization;

namespace Lumora;

/// <summary>A mission of any kind, and how far the player is. All lists of missions show such.</summary>
/// <param name="info">Replaced whenever the server tells of it.</param>
/// <param name="row">What its table says.</param>
public sealed class PlayerMission(MissionInfo info, MissionRow row)
{
    private const int Difficulties = 70003004, OpensLater = 70003012;

    public MissionInfo info { get; set; } = info;

    public MissionRow assetData => row;

    public MissionType Type => row.detailData?.Type ?? MissionType.NONE;

    public MISSION_RESULT_TPYE Status => info.status;

    public string Description => string.Format(CultureInfo.CurrentCulture, row.Description, Words);

    /// <summary>The day on which it opens, for one that is locked; empty for those that are not given day by day.</summary>
    public string LockReason =>
        info.groupCode == 0 ? "" : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(OpensLater), info.groupCode);

    /// <summary>Where it can be done; null for nowhere.</summary>
    public Uri? Link => row.UriString is { Length: > 0 } uri
        && Uri.TryCreate(string.Format(CultureInfo.InvariantCulture, uri, Condition("music") ?? Condition("group"), Condition("difficult")), UriKind.Absolute,
            out Uri? link) ? link : null;

    /// <summary>The song, the group and the difficulty that it asks for, or how often it has to be done.</summary>
    private object?[] Words
    {
        get
        {
            string difficulty = Condition("difficult") is { } level ? LocaleControl.GetString(Difficulties + level) : "";
            return Condition("music") is { } code && MusicControl.Find((short)code) is { } song ? [song.Group?.Name, song.MusicName, difficulty]
                : Condition("group") is { } group ? [GroupControl.Find(group)?.Name, difficulty]
                : [row.CompleteCount, difficulty];
        }
    }

    /// <summary>Its own conditions go before those of the table, which other missions share.</summary>
    private int? Condition(string key) =>
        info.conditionScript is { } own ? own.TryGetProperty(key, out var value) ? value.GetInt32() : null
        : row.detailData?.Conditions.TryGetValue(key, out int known) == true ? known : null;
}

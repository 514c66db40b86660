namespace Lumora;

/// <summary>A place in a list of the best. It can be empty.</summary>
public class Ranking
{
    public Ranking() { }

    public Ranking(User user) => UpdateUser(user);

    public Person? User { get; private set; }

    /// <summary>0 for the first place.</summary>
    public int Rank { get; set; }

    public int Score { get; set; }

    /// <summary>1 for the first place, and 0 for who has no score yet.</summary>
    public int Place => Score > 0 ? Rank + 1 : 0;

    /// <summary>When the score was reached, in the server's milliseconds; -1 when it is unknown.</summary>
    public long UpdatedTimeMs { get; init; } = -1;

    /// <summary>The player is in the arena as well.</summary>
    public bool IsArena { get; init; }

    /// <summary>The songs that make up the score, the best first; places without a song come last.</summary>
    public IReadOnlyList<RecordInfo> RecordList
    {
        get;
        init => field = [.. value.OrderByDescending(static it => it.Score).ThenBy(static it => it.MusicID == RecordInfo.None.MusicID)
            .ThenBy(static it => it.MusicID)];
    } = [];

    public RecordInfo? TopRecord => RecordList.FirstOrDefault();

    public bool IsMe => LoginControl.IsLogined && User is { } person && person.ObjectID == UserControl.ObjectID && person.Name == UserControl.Nickname;

    /// <summary>-1 for an empty place.</summary>
    public long ObjectID => User?.ObjectID ?? -1;

    public string Name => User?.Name ?? "";

    public short SpecialUserCode => User?.SpecialUserCode ?? 0;

    public int ProfileCode => User?.ProfileCode ?? -1;

    public InventoryControl.CardItem? CardItem => User?.CardItem;

    public int GetEmblemGroupCode() => User?.EmblemGroupCode ?? -1;

    /// <summary>-1 for a place that has no record.</summary>
    public int GetRecordScore(int index) => RecordList.ElementAtOrDefault(index)?.Score ?? -1;

    public int GetRecordMusic(int index) => RecordList.ElementAtOrDefault(index)?.MusicID ?? -1;

    public void UpdateUser(User user)
    {
        if (User is { } person)
            person.SetData(user);
        else
            User = new(user);
    }

    /// <summary>The order of weekly lists: the best first, and among equals who was there last. Without a score newcomers stand behind.</summary>
    public static int Compare(Ranking l, Ranking r) => OrderOf(r).CompareTo(OrderOf(l));

    private static (int, long, long) OrderOf(Ranking it) =>
        it.Score > 0 ? (it.Score, it.UpdatedTimeMs, it.ObjectID) : (0, -it.UpdatedTimeMs, -it.ObjectID);
}

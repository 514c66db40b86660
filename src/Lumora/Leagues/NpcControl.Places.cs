namespace Lumora;

// Who they are stays the same for a week; what they have reached is drawn with each look.
public abstract partial class NpcControl
{
    private const string IsDue = "npc_create_weekly", Code = "npc_code_weekly_";

    /// <summary>At least this part of what the player above has.</summary>
    private const float LeastPart = 0.95f;

    /// <summary>How a score is parted among songs.</summary>
    private static readonly float[] RatioList = [1.2f, 1.1f, 1, 0.9f, 0.8f];

    /// <summary>The next week has others.</summary>
    public static void Renew() => UserControl.Prefs.SetInt(IsDue, 1);

    /// <param name="group">The players that there are, the best first.</param>
    /// <param name="count">So many there should be.</param>
    public static List<Ranking> Fill(List<Ranking> group, int count)
    {
        if (group.Count >= count || group is not [.., var last] || Map.Count == 0)
            return group;
        if (UserControl.Prefs.GetInt(IsDue, 1) == 1)
            Draw(count);
        InventoryControl.CardItem? card = group.FindLast(static it => it.CardItem is not null)?.CardItem;
        int songs = last.RecordList.Count(static it => it.MusicID != RecordInfo.None.MusicID);
        List<Ranking> all = [.. group];
        for (int i = 0; all.Count < count; i++)
        {
            int above = all[^1].Score, score = Engine.Random.Next(Math.Clamp((int)(above * LeastPart), 0, above), above);
            RecordInfo[] records = DrawSongs(songs, last.RecordList.Count, score);
            Data? person = Find((short)UserControl.Prefs.GetInt(Code + i, 0));
            User user = new() { objectID = -1, nickname = person?.Nickname ?? "", profileCode = person?.ProfileCode, leaderCard = DrawCard(card, records) };
            all.Add(new(user) { Rank = all.Count, Score = score, RecordList = records });
        }
        return all;
    }

    /// <summary>When there are too few of them some come twice.</summary>
    private static void Draw(int count)
    {
        short[] codes = [.. Map.Keys];
        Engine.Random.Shuffle(codes);
        for (int i = 0; i < count; i++)
            UserControl.Prefs.SetInt(Code + i, codes[i % codes.Length]);
        UserControl.Prefs.SetInt(IsDue, 0);
    }

    /// <summary>About as many songs as the last player has, each of another group.</summary>
    private static RecordInfo[] DrawSongs(int songs, int places, int total)
    {
        if (songs <= 0 || total <= 0)
            return [];
        MusicControl.Data[] known = [.. MusicControl.GetCodeList().Select(static it => MusicControl.GetData(it)!)];
        Engine.Random.Shuffle(known);
        int count = Math.Clamp(Engine.Random.Next(songs - 1, songs + 2), 1, Math.Min(places, RatioList.Length));
        MusicControl.Data[] drawn =
        [
            .. known.Where(static it => !it.IsHidden && it.GroupCode != InventoryControl.NotAvailableGroupCode)
                .DistinctBy(static it => it.GroupCode).Take(count),
        ];
        float sum = RatioList.Take(drawn.Length).Sum();
        int[] scores = [.. drawn.Select((_, i) => (int)((float)Math.Round(RatioList[i] / sum, 2) * total))];
        if (scores.Length > 0)
            scores[0] += Math.Max(total - scores.Sum(), 0);
        return [.. drawn.Zip(scores, static (song, score) => new RecordInfo(song.Code, score)), .. Enumerable.Repeat(RecordInfo.None, places - drawn.Length)];
    }

    /// <summary>A card of the group whose song went best, as good as those of the others.</summary>
    private static LeaderCard? DrawCard(InventoryControl.CardItem? like, RecordInfo[] records)
    {
        if (like is null || records is not [var best, ..] || MusicControl.GetData(best.MusicID) is not { } song
            || CardControl.FindToCardList(song.GroupCode) is not { Count: > 0 } cards)
            return null;
        int levels = like.IsRCard ? like.Level + 1 : InventoryControl.MaxCardLevel;
        return new() { cardID = cards[Engine.Random.Next(cards.Count)].Code, grade = like.Grade, level = (short)Engine.Random.Next(1, Math.Max(levels, 2)) };
    }
}

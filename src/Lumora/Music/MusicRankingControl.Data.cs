namespace Lumora;

public static partial class MusicRankingControl
{
    /// <summary>A place in the ranking of a song.</summary>
    public sealed class MusicRanking(User user) : Ranking(user)
    {
        /// <summary>Its place in the file; -1 for one that is in no list.</summary>
        public int RawIndex { get; init; } = -1;

        /// <summary>The deck that reached the score.</summary>
        public IReadOnlyList<LeaderCard> cards { get; init; } = [];
    }

    /// <summary>The ranking of one song.</summary>
    public sealed class Data
    {
        /// <summary>Behind all that have a place of their own.</summary>
        private const int NoRank = 100;

        public Data(short code, MusicRank raw)
        {
            (Code, Raw) = (code, raw);
            List = [.. raw.ranking.Select(static (item, place) =>
                new MusicRanking(item) { RawIndex = place, Rank = place, Score = item.highscore, UpdatedTimeMs = item.updatedAt, cards = item.cards })];
            MyRanking = List.FindLast(static row => row.ObjectID == UserControl.ObjectID);
        }

        public short Code { get; }

        public MusicRank Raw { get; }

        /// <summary>The best first.</summary>
        public List<MusicRanking> List { get; private set; }

        /// <summary>The player's own place; null for none.</summary>
        public MusicRanking? MyRanking { get; private set; }

        public MusicControl.Data? Music => MusicControl.GetData(Code);

        /// <summary>Null when nobody is on the list.</summary>
        public MusicRanking? WorldRanker => List.FirstOrDefault();

        /// <summary>The best one also when the player has just become it, which the file cannot know yet.</summary>
        public MusicRanking? CalcWorldRanker(User user, Record? record)
        {
            if (record is null || WorldRanker is not { } best || best.ObjectID == user.objectID || !IsOfSeason(record))
                return WorldRanker;
            (int, long, long) Order(int score, long time, long id) => (-score, time, id);
            return Order(best.Score, best.UpdatedTimeMs, best.ObjectID)
                .CompareTo(Order(record.worldRecordHighscore ?? 0, record.worldrecordUpdatedAt ?? 0, user.objectID)) <= 0 ? best : RowOf(user, record, -1);
        }

        /// <summary>The player's own record is newer than the file.</summary>
        internal void Merge(User user, Record record)
        {
            MyRanking?.UpdateUser(user);
            if (IsOfSeason(record))
            {
                if (MyRanking is null)
                    List.Add(MyRanking = RowOf(user, record, List.Count));
                MyRanking.Score = Math.Max(MyRanking.Score, record.worldRecordHighscore ?? 0);
            }
            List = [.. List.OrderByDescending(static row => row.Score).ThenBy(static row => row.Rank).Take(DisplayCount)];
            foreach ((int place, MusicRanking row) in List.Index())
                row.Rank = place;
        }

        private static bool IsOfSeason(Record record) =>
            WorldRecordControl.GetCurrentWorldRecordSeasonCode() is var season and not -1 && record.seasonCode == season;

        private static MusicRanking RowOf(User user, Record record, int index) =>
            new(user) { RawIndex = index, Rank = NoRank, Score = record.worldRecordHighscore ?? 0, UpdatedTimeMs = record.worldrecordUpdatedAt ?? 0 };
    }
}

namespace Lumora;

public static partial class LumoraLeagueControl
{
    /// <summary>Where everybody stands.</summary>
    public sealed class RankData
    {
        private readonly LumoraLeagueRank model;
        private readonly DateTime day = Today;

        public RankData(LumoraLeagueRank model)
        {
            this.model = model;
            IsLumoraLeague = model.rankList.Length > 1;
            int me = Array.FindIndex(model.rankList, static it => it.objectID == UserControl.ObjectID);
            // Who is alone or was left out gets a row without a place.
            if (!IsLumoraLeague || me < 0)
            {
                model.rankList = [.. model.rankList, UserControl.Me!.Name(new LumoraLeagueRank.RankInfo { rank = -1 })];
                me = model.rankList.Length - 1;
            }
            SlotMe = IsLumoraLeague ? me - 1 : model.rankList.Length - 1;

            Ranking[] all = Array.ConvertAll(model.rankList, ToRanking);
            Rank1st = Array.Find(all, static it => it.Rank == 0) ?? all[0];
            RankingList = [.. all.Where(it => it.Rank != 0 && !(Rank1st.Rank == 0 && Rank1st.IsMe && it.IsMe))];
        }

        /// <summary>There is somebody to compete with.</summary>
        public bool IsLumoraLeague { get; }

        /// <summary>0 for the first place, -1 for none.</summary>
        public long Rank => model.rank;

        public double TotalScore => model.totalScore;

        /// <summary>The part of all players that stands as high, in percent.</summary>
        public double Rate => model.rate;

        /// <summary>A reward waits to be taken, whatever the name says.</summary>
        public bool IsReceivedReward { get => model.isReceived; set => model.isReceived = value; }

        public Ranking Rank1st { get; }

        /// <summary>All but the first place.</summary>
        public IReadOnlyList<Ranking> RankingList { get; }

        /// <summary>Where the player stands in that list; -1 for the first place.</summary>
        public int SlotMe { get; }

        /// <summary>Another day has begun since it was fetched.</summary>
        public bool IsExpired => day != Today;

        public Ranking GetMyRanking() => ToRanking(model.rankList[IsLumoraLeague ? SlotMe + 1 : SlotMe]);

        private static Ranking ToRanking(LumoraLeagueRank.RankInfo row) => new(row) { Rank = (int)row.rank, Score = (int)row.totalScore };
    }
}

namespace Lumora;

public static partial class GameControl
{
    /// <summary>What came of one play.</summary>
    public sealed class Results
    {
        public bool IsStageClear;
        public bool IsNewRecord;

        /// <summary>Reached the monthly goal of the song for the first time.</summary>
        public bool IsMonthlyAchievement;

        /// <summary>Cleared the challenge mission.</summary>
        public bool IsChallengeMode;
        public bool IsAllSuperPerfect;
        public int MissCount, GoodCount, PerfectCount, SPerfectCount;

        /// <summary>Notes without a judgement.</summary>
        public int NoneCount;

        /// <summary>Parts of long notes that were closed with their note.</summary>
        public int LongExceptCount;

        /// <summary>Misses of a rehearsal, shown in place of the others.</summary>
        public int RehearsalMiss;
        public int NoteCount;
        public int TotalScore;
        public int MaxCombo;

        /// <summary>The same for the special notes of the league of the day.</summary>
        public int LumMissCount, LumGoodCount, LumPerfectCount, LumSPerfectCount;

        /// <summary>A collection event ran, and so much of it was gained.</summary>
        public bool IsCollectEvent;
        public int CollectCount;

        /// <summary>The members in the order of the group, by score, and only those with a card.</summary>
        public List<CardScore> CardScoresWithOrderIndex = [], CardScoresWithScore = [], CardScoresWithExistsCard = [];
        public InventoryControl.CardItem? LeaderCard;

        /// <summary>0 to 3.</summary>
        public int StarCount;

        /// <summary>Rhythm points that the play is worth, and the part of them that comes on top.</summary>
        public int GameMoney, GameMoneyLevelBonus;

        /// <summary>Percentage, and the score that it has added.</summary>
        public double AnniversaryBonusValue;
        public int AnniversaryBonusScore;
    }

    /// <summary>The play that runs, or ended last.</summary>
    public static Results? ResultsInstance { get; set; }

    public static Results OpenResults() => ResultsInstance = new();

    public static void CloseResults() => ResultsInstance = null;
}

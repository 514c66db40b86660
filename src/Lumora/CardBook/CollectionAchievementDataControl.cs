namespace Lumora;

/// <summary>The two ladders of the card book, and how far the player has climbed them.</summary>
public abstract class CollectionAchievementDataControl : Catalogue<short, CollectionAchievementData, CollectionAchievementDataControl.Data>
{
    public enum TYPE
    {
        /// <summary>Cards in the book.</summary>
        CARD,

        /// <summary>Points of sets.</summary>
        THEME,
    }

    public sealed class Data(CollectionAchievementData model) : IEntry<CollectionAchievementData, Data>
    {
        public static Data Of(CollectionAchievementData row) => new(row);

        public short Code => model.code;

        public TYPE CollectionPointType => (TYPE)model.collectionPointType;

        public short Level => model.level;

        /// <summary>What has to be reached.</summary>
        public int PointValue => model.pointValue;

        /// <summary>The task; {0} is what has to be reached.</summary>
        public string MissionLocale => LocaleControl.GetString(model.missionLocale);

        public Goods? Reward => model.reward;
    }

    /// <summary>The rung that comes next; past the end when all are done.</summary>
    private static readonly int[] current = [0, 0];

    /// <summary>Some rung has been reached and not been claimed.</summary>
    public static bool HasReward => IsReached(TYPE.CARD) || IsReached(TYPE.THEME);

    public static new void Close()
    {
        Catalogue<short, CollectionAchievementData, Data>.Close();
        Array.Clear(current);
    }

    /// <summary>The rung that comes next, or the last one; null on an empty ladder.</summary>
    public static Data? CurrentLevel(TYPE type) => Ladder(type) is { Length: > 0 } ladder ? ladder[Math.Min(current[(int)type], ladder.Length - 1)] : null;

    public static bool IsAllClear(TYPE type) => current[(int)type] >= Ladder(type).Length;

    /// <summary>The rung that comes next can be claimed.</summary>
    public static bool IsReached(TYPE type) => !IsAllClear(type) && Progress(type) >= CurrentLevel(type)?.PointValue;

    /// <summary>What the player has of that which a ladder counts.</summary>
    public static int Progress(TYPE type) => type == TYPE.CARD ? CardBookControl.MyInfo?.Count ?? 0 : CardBookControl.GetThemePoint();

    /// <summary>Takes the rungs that the server names; one that is not there stands for the end of the ladder.</summary>
    public static void SetAchievement(short cardCode, short themeCode)
    {
        foreach ((TYPE type, short code) in ((TYPE, short)[])[(TYPE.CARD, cardCode), (TYPE.THEME, themeCode)])
        {
            Data[] ladder = Ladder(type);
            int index = Array.FindIndex(ladder, it => it.Code == code);
            current[(int)type] = index < 0 ? ladder.Length : index;
        }
    }

    /// <summary>A rung has been claimed.</summary>
    public static void SetNextLevel(TYPE type)
    {
        current[(int)type]++;
        CardBookControl.CheckNewMarks();
        BroadcastTunnel<string, bool>.Notify("com.vexmoor.cardbook.collection", true);
    }

    private static Data[] Ladder(TYPE type) => [.. Map.Values.Where(it => it.CollectionPointType == type).OrderBy(static it => it.Level)];
}

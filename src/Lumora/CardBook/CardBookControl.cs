using System.Globalization;

namespace Lumora;

/// <summary>The card books: which cards somebody has ever owned, and what they are worth together.</summary>
public static partial class CardBookControl
{
    /// <summary>The newest set of cards.</summary>
    public static int UpdateNotice { get; set; } = 803;

    /// <summary>Where its badges lead.</summary>
    public static string BadgeGo
    {
        get;
        set => (field, BadgeGoList) = (value, Json.Read<List<short>>(value) ?? []);
    } = "[901,902]";

    /// <summary>The badges that lead to the shop.</summary>
    public static List<short> BadgeGoList { get; private set; } = [901, 902];

    /// <summary>Cards of limited sets count too.</summary>
    public static bool IsAddLimitedThemePoint { get; set; }

    /// <summary>The player's own; null before the login.</summary>
    public static Info? MyInfo { get; private set; }

    /// <summary>The book that the scene shows.</summary>
    public static Info? SharedInfo { get; set; }

    /// <summary>A goal has been reached and not been claimed.</summary>
    public static bool IsCollectionNewMark { get; private set; }

    /// <summary>Some group has cards at which the player has not looked.</summary>
    public static bool IsGroupNewMark { get; private set; }

    /// <summary>The book has something to show or to give.</summary>
    public static bool HasNewMark => IsCollectionNewMark || IsGroupNewMark;

    /// <summary>One of the favourite groups has.</summary>
    public static bool IsFavoriteNewMark { get; private set; }

    // Where the scene was left for the stage of a card; it opens there again.
    public static GroupItem? LastOpenGroup { get; set; }

    public static CardItem? LastOpenCard { get; set; }

    public static float LastScrollPosition { get; set; }

    public static bool IsCardbookTapGroup { get; set; }

    public static int GroupPageValue { get; set; }

    public static void Open(Info info)
    {
        Close();
        SharedInfo = MyInfo = info;
        CheckNewMarks();
        LoadFavoriteList();
    }

    public static void Close()
    {
        MyInfo = SharedInfo = null;
        IsCollectionNewMark = IsGroupNewMark = IsFavoriteNewMark = false;
        ForgetPlace();
        savedFavorites = "";
    }

    /// <summary>The scene will show the player's own book from its beginning, whatever it showed last.</summary>
    public static void ShareOwn()
    {
        SharedInfo = MyInfo;
        ForgetPlace();
    }

    /// <summary>The same with the book of somebody else.</summary>
    public static void ShareOther(Info book)
    {
        SharedInfo = book;
        ForgetPlace();
    }

    private static void ForgetPlace()
    {
        (LastOpenGroup, LastOpenCard, LastScrollPosition) = (null, null, 0);
        (IsCardbookTapGroup, GroupPageValue) = (false, 0);
    }

    /// <summary>Forgets grades and marks of the own book.</summary>
    public static void Clear()
    {
        foreach (GroupItem group in MyInfo?.Groups ?? [])
            group.Clear();
    }

    /// <summary>Fetches the book of a player.</summary>
    /// <param name="isMe">It becomes the own one.</param>
    /// <param name="targetUserObjectID">Whose it is; -1 for nobody's.</param>
    /// <param name="callback">Gets 1000 and the book, or why there is none.</param>
    public static void GetList(bool isMe, long targetUserObjectID, Action<int, Info?>? callback)
    {
        if (targetUserObjectID == -1)
        {
            callback?.Invoke(GameControl.Succeeded, null);
            return;
        }
        NetworkHandler call = CardBook.getList((handle, answer) =>
        {
            if (answer is null)
            {
                callback?.Invoke(handle.code, null);
                return;
            }
            Info book = new(isMe, answer.cardList);
            book.TakePoints(answer.themePointList);
            if (isMe)
            {
                CollectionAchievementDataControl.SetAchievement(answer.cardRewardCode, answer.themeRewardCode);
                Open(book);
            }
            callback?.Invoke(GameControl.Succeeded, book);
        }, targetUserObjectID);
        if (!isMe)
            call.setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
    }

    /// <summary>Points that the sets of the own book have earned, or could earn.</summary>
    public static int GetThemePoint(bool getTotal = false) => MyInfo?.GetThemePoint(getTotal) ?? 0;

    /// <summary>The same for one group.</summary>
    public static int GetThemePoint(GroupItem group, bool getTotal) => group.ThemeList.Where(static it => it.HasPoints)
        .Sum(it => getTotal ? CollectionPointDataControl.ThemeTotalPoint : it.ThemeGradePoint);

    /// <summary>How many there are of how many.</summary>
    internal static string CountOf(int count, int max, int text = 180501001)
        => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), count.ToCommaSeparatedStringI(), max.ToCommaSeparatedStringI());

    public static void CheckNewMarks()
    {
        IsGroupNewMark = MyInfo?.Groups.Any(static it => it.IsNew) ?? false;
        if (UserControl.CardFavoriteGroupList is { Count: > 0 } favorites)
            IsFavoriteNewMark = favorites.Exists(static code => MyInfo?.FindGroup(code) is { IsNew: true });
        IsCollectionNewMark = CollectionAchievementDataControl.HasReward;
    }

    /// <summary>Claims the rung of a ladder that the player has reached.</summary>
    public static void GetReward(CollectionAchievementDataControl.TYPE type)
    {
        if (CollectionAchievementDataControl.CurrentLevel(type) is not { } rung)
            return;
        LoadingIndicator.While(CardBook.getReward((_, given) =>
        {
            if (given is not null)
                RewardRoad.Show(given, _ => CollectionAchievementDataControl.SetNextLevel(type));
        }, rung.Code, (short)type));
    }
}

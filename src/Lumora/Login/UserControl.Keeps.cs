using System.Globalization;

namespace Lumora;

// What is remembered of the player on this device.
public static partial class UserControl
{
    private const string FavoriteGroupsKey = "zkemqnrFList", FavoriteGroupsSavedKey = "IszkemqnrFList";
    private const string MyStoreKey = "akdltmxhdjwlsgodwndzhem", MyStoreTimeKey = "skaksdmltkdwjarodtlstlrks";
    private const string MembershipKey = "aapjqltfqtkxmx";

    private static List<int>? cardFavoriteGroupList;

    /// <summary>Remembers that something was done today.</summary>
    public static void SaveDayCheck(string name) => Prefs.SetString(name, Text(TimeControl.CurrentDay));

    public static bool SameDayCheck(string name)
    {
        long day = Number(Prefs.GetString(name, ""));
        if (day == 0)
            return false;
        if (day == TimeControl.CurrentDay)
            return true;
        Prefs.SetString(name, "");
        return false;
    }

    /// <summary>The favourite groups of the card book in the player's order; null when none was ever chosen.</summary>
    public static List<int>? CardFavoriteGroupList
    {
        get
        {
            if (cardFavoriteGroupList is null && Prefs.HasKey(FavoriteGroupsKey))
                cardFavoriteGroupList = [.. Prefs.GetString(FavoriteGroupsKey, "").Split(',', StringSplitOptions.RemoveEmptyEntries)
                    .Select(static it => (int)Number(it))];
            return cardFavoriteGroupList;
        }
        set
        {
            string text = GetSerializedString(value);
            if (cardFavoriteGroupList is not null && text == Prefs.GetString(FavoriteGroupsKey, ""))
                return;
            cardFavoriteGroupList = value;
            Prefs.SetString(FavoriteGroupsKey, text, forceSave: true);
            IsCardBookGroupFavoriteServerSave = false;
        }
    }

    /// <summary>The server holds the same list of favourite groups.</summary>
    public static bool IsCardBookGroupFavoriteServerSave
    {
        get => Prefs.GetString(FavoriteGroupsSavedKey, "") == bool.TrueString;
        set => Prefs.SetString(FavoriteGroupsSavedKey, value.ToString());
    }

    /// <summary>Takes a favourite group out, or adds it at the end.</summary>
    public static void CardFavoriteGroupList_ChangeCode(int code)
    {
        List<int> changed = [.. CardFavoriteGroupList ?? []];
        if (!changed.Remove(code))
            changed.Add(code);
        CardFavoriteGroupList = changed;
    }

    public static string GetSerializedString(List<int>? list) => string.Join(',', list ?? []);

    /// <summary>The personal offer that runs, -1 for none.</summary>
    public static int ProgressMyStoreCode
    {
        get => Prefs.GetInt(MyStoreKey, -1);
        set => Prefs.SetInt(MyStoreKey, value);
    }

    /// <summary>When the personal shop offers something new.</summary>
    public static DateTime MyStoreRefreshTime
    {
        get => DateTime.TryParse(Prefs.GetString(MyStoreTimeKey, ""), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime time)
            ? time : DateTime.MinValue;
        set => Prefs.SetString(MyStoreTimeKey, value.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>When the lobby last told of a membership, in ticks; 0 for never.</summary>
    public static long GetLastTimeMembership(string product) => Number(Prefs.GetString(MembershipKey + product, "0"));

    public static void SetLastTimeMembership(string product, long ticks) => Prefs.SetString(MembershipKey + product, Text(ticks));

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    private static long Number(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;
}

using System.Globalization;

namespace Lumora;

// Which cards the player has not looked at yet: those that came since the inventory was left.
public static partial class InventoryControl
{
    private const string CountPref = "card_count";

    /// <summary>Marks the first card that is new here; on a new machine all are.</summary>
    public static void CardListCompare()
    {
        int count = UserControl.Prefs.GetInt(CountPref, 0);
        if (count <= 0)
        {
            CardListSaveForClient();
            foreach (CardItem card in CardMap.Values)
                card.IsNew = true;
            return;
        }
        HashSet<string> known = [.. Enumerable.Range(0, count).Select(static i => UserControl.Prefs.GetString(CardPref(i), ""))];
        CardMap.Values.FirstOrDefault(card => !known.Contains(ToText(card.ObjectID)))?.IsNew = true;
    }

    public static void CardListSaveForClient()
    {
        int before = UserControl.Prefs.GetInt(CountPref, 0);
        foreach ((int i, long card) in CardMap.Keys.Index())
            UserControl.Prefs.SetString(CardPref(i), ToText(card));
        for (int i = CardMap.Count; i < before; i++)
            UserControl.Prefs.DeleteKey(CardPref(i));
        UserControl.Prefs.SetInt(CountPref, CardMap.Count);
    }

    /// <summary>The player has seen all of them.</summary>
    public static void HideNewMark()
    {
        CardListSaveForClient();
        foreach (CardItem card in CardMap.Values)
            card.IsNew = false;
    }

    private static string CardPref(int index) => $"card_{index}";

    private static string ToText(long card) => card.ToString(CultureInfo.InvariantCulture);
}

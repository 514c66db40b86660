using System.Globalization;

namespace Lumora;

/// <summary>The cards that the player has seen on this machine, kept in settings of these names.</summary>
internal sealed class SeenCards(string countPref, string cardPref)
{
    /// <summary>The first card that came since; all of them on a new machine, which knows them then.</summary>
    public IEnumerable<K> FindNew<K>(IReadOnlyCollection<K> owned) where K : IFormattable
    {
        int count = UserControl.Prefs.GetInt(countPref, 0);
        if (count <= 0)
        {
            Save(owned);
            return owned;
        }
        HashSet<string> known = [.. Enumerable.Range(0, count).Select(i => UserControl.Prefs.GetString(cardPref + i, ""))];
        return owned.Where(card => !known.Contains(ToText(card))).Take(1);
    }

    public void Save<K>(IReadOnlyCollection<K> owned) where K : IFormattable
    {
        int before = UserControl.Prefs.GetInt(countPref, 0);
        foreach ((int i, K card) in owned.Index())
            UserControl.Prefs.SetString(cardPref + i, ToText(card));
        for (int i = owned.Count; i < before; i++)
            UserControl.Prefs.DeleteKey(cardPref + i);
        UserControl.Prefs.SetInt(countPref, owned.Count);
    }

    private static string ToText<K>(K card) where K : IFormattable => card.ToString(null, CultureInfo.InvariantCulture);
}

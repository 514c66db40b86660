namespace Lumora;

/// <summary>A line of a pack's preview: the heading of a group or of a set, or some cards.</summary>
public sealed record CardPackRow(GroupControl.Data? Group = null, ThemeControl.Data? Set = null, CardControl.Data[]? Cards = null)
{
    /// <param name="cards">In the order of their groups and sets.</param>
    /// <param name="columns">Cards side by side.</param>
    public static IEnumerable<CardPackRow> Of(IEnumerable<CardControl.Data> cards, int columns)
    {
        foreach (IGrouping<int, CardControl.Data> group in cards.GroupBy(static it => it.GroupCode))
        {
            yield return new(Group: group.First().Group);
            foreach (IGrouping<int, CardControl.Data> set in group.GroupBy(static it => it.ThemeCode))
            {
                yield return new(Set: set.First().Theme);
                foreach (CardControl.Data[] line in set.Chunk(columns))
                    yield return new(Cards: line);
            }
        }
    }
}

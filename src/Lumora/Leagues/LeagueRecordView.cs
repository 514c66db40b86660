namespace Lumora;

/// <summary>The songs that make up a score in a league. <code>view.Show(ranking.RecordList)</code></summary>
public sealed class LeagueRecordView : Component
{
    public LeagueRecordSlot[] slots = [];

    /// <summary>A press leads to the song.</summary>
    public bool CanGo = true;

    /// <param name="records">One for each place, in their order; places without one stay empty.</param>
    public void Show(IReadOnlyList<RecordInfo> records)
    {
        for (int i = 0; i < slots.Length; i++)
            slots[i].Show(records.ElementAtOrDefault(i) ?? RecordInfo.None, CanGo);
    }
}

namespace Lumora;

/// <summary>A long note: the chain of notes that one finger holds. All members share this record.</summary>
public sealed class LongNoteInfo
{
    private static readonly List<Note> SameTick = new(16);

    private LongNoteInfo(Note start)
    {
        Start = Last = start;
        start.LongInfo = this;
    }

    public Note Start { get; }
    public Note Last { get; private set; }

    /// <summary>The member that was judged last: the one being held.</summary>
    public Note? Current { get; set; }

    /// <summary>Time held that has not made a whole hold tick yet.</summary>
    public float ComboDuration { get; set; }

    public bool IsMiss { get; set; }
    public bool IsMissEvenOnce { get; set; }

    /// <summary>The finger let go and the chain waits for another one.</summary>
    public bool IsReleased { get; private set; }

    public bool IsReleasedEvenOnce { get; private set; }

    /// <summary>The finger that holds the chain.</summary>
    public IngameTouch? Touch { get; set; }

    /// <summary>Joins the members that follow a start. Call it for each start in list order, once all notes exist.</summary>
    public static void Create(Note start, FastArray<Note> notes)
    {
        if (start.LongInfo is not null)
            return;
        LongNoteInfo chain = new(start);

        // A slide may begin with members that the file lists before the start.
        SameTick.Clear();
        for (int i = start.Id - 1; i >= 0 && notes[i].Tick == start.Tick; i--)
            if (chain.CanTake(notes[i]))
                SameTick.Add(notes[i]);
        chain.LinkSameTick();

        for (int i = start.Id + 1; i < notes.Count; i++)
        {
            Note note = notes[i];
            if (chain.IsNextStart(note))
                break;
            if (!chain.CanTake(note))
                continue;
            // What shares its tick with the next start belongs to that one.
            bool isOver = false;
            SameTick.Clear();
            for (int k = i + 1; k < notes.Count && notes[k].Tick == note.Tick; k++)
                if (chain.IsNextStart(notes[k]))
                    isOver = true;
                else if (chain.CanTake(notes[k]))
                    SameTick.Add(notes[k]);
            if (isOver)
                break;
            SameTick.Add(note);
            chain.LinkSameTick();
        }

        for (Note note = start; note.LongNext is { } next; note = next)
            if (note.Tick == next.Tick)
                note.IsLongSlide = next.IsLongSlide = true;
    }

    /// <summary>Back to a chain that nobody has touched.</summary>
    public void Clear()
    {
        Current = null;
        Touch = null;
        ComboDuration = 0f;
        IsMiss = IsMissEvenOnce = IsReleased = IsReleasedEvenOnce = false;
    }

    /// <summary>The finger is gone. It must not stay: the same record stands for another finger soon.</summary>
    public void Release()
    {
        IsReleased = IsReleasedEvenOnce = true;
        Touch = null;
    }

    public void Retake() => IsReleased = false;

    public override string ToString() =>
        $"{{s:{Start.Id}, l:{Last.Id}, c:{Current?.Id}, comboDur:{ComboDuration}, "
            + $"miss:{IsMiss}, missEvenOnce:{IsMissEvenOnce}, released:{IsReleased}, relEvenOnce:{IsReleasedEvenOnce}}}";

    private bool IsNextStart(Note note) => note.IsLongStart && note.Property == Start.Property;

    private bool CanTake(Note note) =>
        note.IsLongMiddle && note.LongInfo is null && (Start.Property == 11 ? note.Property <= 20 : note.Property >= 20);

    /// <summary>By property; equal ones stay as they were found.</summary>
    private void LinkSameTick()
    {
        foreach (Note note in SameTick.OrderBy(static it => it.Property))
            Link(note);
        SameTick.Clear();
    }

    private void Link(Note note)
    {
        Last.LongNext = note;
        note.LongPrev = Last;
        note.LongInfo = this;
        Last = note;
    }
}

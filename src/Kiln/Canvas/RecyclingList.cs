namespace Kiln;

/// <summary>A scroll view whose rows are clones of one cell, made only for what is in sight.</summary>
public sealed class RecyclingList : ScrollView
{
    /// <summary>The cell that is cloned; the content's first child unless the layout names another.</summary>
    public SceneObject? Template;

    /// <summary>Room between two cells.</summary>
    public float Gap;

    /// <summary>Room before the first and after the last cell.</summary>
    public float Padding;

    /// <summary>Comes to rest with a cell in the middle, one page at a time.</summary>
    public bool Paging;

    /// <summary>After the last cell comes the first again.</summary>
    public bool Loop;

    /// <summary>Fills a cell with the data of an index.</summary>
    public Action<SceneObject, int>? Bind { get; set; }

    /// <summary>Length of the cell of an index along the list; the template's own without it.</summary>
    public Func<int, float>? CellSize { get; set; }

    public int Count { get; private set; }

    /// <summary>Index of the first cell in sight, -1 in an empty list.</summary>
    public int FirstIndex { get; private set; } = -1;

    /// <summary>Sets the number of cells and binds those in sight anew.</summary>
    public void SetCount(int count, bool toStart = false) => Count = count;

    /// <summary>Binds the cells in sight again.</summary>
    public void Refresh() { }

    /// <param name="index">The cell to bring to the list's start, or to its middle when it pages.</param>
    /// <param name="seconds">Time of the way there; 0 jumps.</param>
    public void JumpTo(int index, float seconds = 0) { }

    /// <summary>The cell that shows an index, or null while that is out of sight.</summary>
    public SceneObject? CellAt(int index) => null;
}

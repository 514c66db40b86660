namespace Lumora;

// What one place in the row is.
public static partial class SelectMusicControl
{
    /// <param name="Category">Where it belongs.</param>
    /// <param name="Type">A folder or a song.</param>
    /// <param name="Data">What it shows.</param>
    public sealed record Slot(CATEGORY Category, TYPE Type, Data Data)
    {
        /// <summary>Null for a folder.</summary>
        public MusicControl.Data? Music => (Data as MusicData)?.Music;

        /// <summary>Null for a song.</summary>
        public FoldableData? Folder => Data as FoldableData;

        /// <summary>The deck of a group's folder.</summary>
        public InventoryControl.GroupItem? GroupItem => (Data as FoldableGroupData)?.GroupItem;
    }

    public abstract class Data
    {
        /// <summary>The folder that a song is in; null without one.</summary>
        public virtual Slot? Parent => null;
    }

    public sealed class MusicData(Slot? parent, MusicControl.Data music) : Data
    {
        public override Slot? Parent => parent;

        public MusicControl.Data Music => music;
    }

    public class FoldableData : Data
    {
        public int FolderTag { get; init; }

        public bool IsOpened { get; init; }

        /// <summary>Songs in it, also while it is closed.</summary>
        public int SubSlotCount { get; init; }

        /// <summary>Stars that were earned at the difficulty.</summary>
        public int StarCurrent { get; init; }

        public int StarMax => 3 * SubSlotCount;

        /// <summary>Songs that were played with nothing but super perfects.</summary>
        public int AllSuperPerfectStarCount { get; init; }
    }

    public sealed class FoldableGroupData(InventoryControl.GroupItem groupItem) : FoldableData
    {
        public InventoryControl.GroupItem GroupItem => groupItem;
    }
}

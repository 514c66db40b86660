namespace Lumora;

/// <summary>The cards that a player has ever owned. No book is kept yet.</summary>
public static class CardBookControl
{
    /// <summary>The book of one player.</summary>
    public sealed class Info
    {
        /// <summary>Puts the artist groups in the order of their table.</summary>
        public void Sort() { }
    }

    public static Info MyInfo { get; } = new();

    /// <summary>The book that the scene shows.</summary>
    public static Info SharedInfo { get; set; } = MyInfo;
}

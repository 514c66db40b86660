namespace Lumora.Server;

/// <summary>What a player has in the festival of now.</summary>
public sealed class FestivalState
{
    public Period<Visit> Running = new();

    public sealed class Visit
    {
        public int Items;

        /// <summary>When a box was last opened; null before the first.</summary>
        public long? General, Premium;
        public Period<Boxes> Today = new();
    }

    public sealed class Boxes
    {
        public int Premium;
    }
}

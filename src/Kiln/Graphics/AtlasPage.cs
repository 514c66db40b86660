namespace Kiln;

/// <summary>One texture of the atlas, filled in shelves: rows of places of about the same height.</summary>
internal sealed class AtlasPage
{
    /// <summary>Free pixels round every place, filled with the picture's own edge.</summary>
    public const int Margin = 1;

    private const int WhiteSize = 4;

    private readonly record struct Shelf(int Y, int Height, int Used);

    private readonly List<Shelf> shelves = [];
    private int filledTo;

    public AtlasPage(int size)
    {
        Texture = new("Atlas", size, size) { WhitePixel = new(WhiteSize / 2f / size) };
        Clear();
    }

    public Texture Texture { get; }

    public void Clear()
    {
        shelves.Clear();
        filledTo = 0;
        if (!TryTake(WhiteSize, WhiteSize, out int x, out int y))
            throw new InvalidOperationException("An atlas page without room for its white pixel");
        for (int row = y; row < y + WhiteSize; row++)
            Texture.Pixels.AsSpan((row * Texture.Width + x) * 4, WhiteSize * 4).Fill(255);
        Texture.MarkChanged(y, y + WhiteSize);
    }

    /// <summary>Finds room and gives its upper left corner.</summary>
    public bool TryTake(int width, int height, out int x, out int y)
    {
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
        {
            Shelf shelf = shelves[i];
            bool fits = shelf.Height >= height && shelf.Used + width <= Texture.Width;
            // A low picture on a high shelf wastes what is above it.
            if (fits && shelf.Height <= height + height / 4 + 4 && (best < 0 || shelf.Height < shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            int shelfHeight = Math.Min((height + 3) & ~3, Texture.Height - filledTo);
            if (shelfHeight < height || width > Texture.Width)
            {
                x = y = 0;
                return false;
            }
            best = shelves.Count;
            shelves.Add(new(filledTo, shelfHeight, 0));
            filledTo += shelfHeight;
        }
        (x, y) = (shelves[best].Used, shelves[best].Y);
        shelves[best] = shelves[best] with { Used = x + width };
        return true;
    }
}

namespace Lumora;

/// <summary>The rounded edge of a card, in steps so short that nobody sees how straight they are.</summary>
internal sealed class CardOutline
{
    private const int StepsOfCorner = 8, StepsOfSide = 6;

    public const int Steps = 4 * (StepsOfCorner + StepsOfSide);

    /// <summary>Counted from the middle of the card, against the clock.</summary>
    public readonly Vector2[] Places = new Vector2[Steps];

    /// <summary>From each of them away from the card, one unit long.</summary>
    public readonly Vector2[] Ways = new Vector2[Steps];

    private (Vector2 Size, float Radius) laidOut;

    public void Lay(Vector2 size, float radius)
    {
        if (laidOut == (size, radius))
            return;
        laidOut = (size, radius);
        Vector2 room = size / 2 - new Vector2(radius);
        for (int corner = 0, i = 0; corner < 4; corner++)
        {
            Vector2 middle = room * new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            for (int step = 0; step < StepsOfCorner; step++)
            {
                (float sin, float cos) = MathF.SinCos((corner + step / (StepsOfCorner - 1f)) * MathF.PI / 2);
                Ways[i] = new(cos, sin);
                Places[i] = middle + radius * Ways[i++];
            }
            // The side that follows.
            Vector2 from = Places[i - 1],
                way = corner switch { 0 => new(-2 * room.X, 0), 1 => new(0, -2 * room.Y), 2 => new(2 * room.X, 0), _ => new(0, 2 * room.Y) };
            for (int step = 1; step <= StepsOfSide; step++)
            {
                Ways[i] = Ways[i - 1];
                Places[i++] = from + way * (step / (StepsOfSide + 1f));
            }
        }
    }
}

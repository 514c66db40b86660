using System.Runtime.InteropServices;

namespace Lumora;

/// <summary>Grains in the surface of a card; each throws its light at the eye at an angle of its own.</summary>
public sealed class CardGlitter : Graphic
{
    public Sprite Sprite = null!;

    public int Count = 34;

    public Vector2 Size = new(8, 30);

    /// <summary>Flashes of each in a full turn, and how short they are.</summary>
    public float Flashes = 7, Sharpness = 14;

    /// <param name="Place">As a share of the card, from its middle.</param>
    /// <param name="Phase">Of a full turn.</param>
    private readonly record struct Grain(Vector2 Place, float Size, float Phase);

    private readonly List<Grain> grains = [];
    private Turn? turn;

    protected override void Awake()
    {
        Random random = new(5);
        for (int i = 0; i < Count; i++)
        {
            Vector2 place = new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
            // The large ones keep away from the face.
            float large = MathF.Pow(random.NextSingle(), 2) * MathF.Pow(Math.Min(2 * place.Length(), 1), 3);
            grains.Add(new(place, Size.X + (Size.Y - Size.X) * large, random.NextSingle()));
        }
    }

    protected override void Draw(Painter painter, Color tint)
    {
        turn ??= Object.GetInParents<Turn>()!;
        Rect area = CanvasNode!.Rect;
        Sprite shown = Sprite.At(new(Size.Y));
        foreach (ref readonly Grain it in CollectionsMarshal.AsSpan(grains))
        {
            float light = MathF.Pow(0.5f + 0.5f * MathF.Cos((turn.Angle / 360 * Flashes + it.Phase) * 2 * MathF.PI), Sharpness), size = it.Size * light;
            if (light < 0.05f)
                continue;
            Vector2 corner = area.Center + it.Place * area.Size - new Vector2(size / 2);
            painter.Quad(shown.Texture, new(corner.X, corner.Y, size, size), shown.Uv, tint.WithAlpha(tint.A * light), CanvasNode.LocalToWorld);
        }
    }
}

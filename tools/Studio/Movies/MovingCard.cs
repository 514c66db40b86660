using Lumora.Art;
using SkiaSharp;
using Svg.Skia;

namespace Lumora.Studio;

/// <summary>A card that moves: its artist sways to the beat, and the light behind goes another way.</summary>
public sealed class MovingCard : IMoving
{
    private const float Width = 200, Height = 284;
    private const int Beats = 16, Points = 26;

    /// <summary>The artist's picture is so much larger than the card: what lies beside it comes into sight.</summary>
    private const float Wider = 1.2f;

    private static readonly SKPoint Light = new(112, 118), Foot = new(100, 300);

    private readonly SKPicture backdrop, artist;
    private readonly double tempo;

    /// <param name="artist">The code of the artist.</param>
    /// <param name="picture">Which card of that artist.</param>
    /// <param name="tempo">Beats a minute.</param>
    public MovingCard(int artist, int picture, double tempo)
    {
        this.tempo = tempo;
        ArtistLook look = ArtistLook.Of(artist, picture);
        backdrop = Read(ArtistPicture.Backdrop(look));
        this.artist = Read(ArtistPicture.CutOut(look, Wider));
    }

    public SKSize Size => new(Width, Height);

    public float Seconds => (float)(Beats * 60 / tempo);

    public void Draw(SKCanvas canvas, float turn)
    {
        float beat = MathF.Pow(1 - Beats * turn % 1, 3);
        Put(canvas, backdrop, 1.12f + .02f * beat, 3 * Wave(turn), Light, new(-4 * Wave(turn), 3 * Wave(turn + .25f)));
        using SKPaint light = new()
        {
            BlendMode = SKBlendMode.Plus,
            Shader = SKShader.CreateRadialGradient(Light, 130, [SKColors.White.WithAlpha((byte)(36 + 40 * beat)), SKColors.White.WithAlpha(0)],
                SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, Width, Height, light);
        DrawPoints(canvas, turn, isNear: false);
        Put(canvas, artist, .98f + .008f * Wave(2 * turn), 1.6f * Wave(2 * turn), Foot, new(2 * Wave(turn), 0), Wider);
        DrawPoints(canvas, turn, isNear: true);
    }

    private static SKPicture Read(string svg) => SKSvg.CreateFromSvg(svg).Picture ?? throw new InvalidDataException("The drawing is empty");

    /// <summary>A sine over whole turns.</summary>
    private static float Wave(float turns) => MathF.Sin(2 * MathF.PI * turns);

    private static void Put(SKCanvas canvas, SKPicture layer, float size, float degrees, SKPoint about, SKPoint way, float wider = 1)
    {
        canvas.Save();
        canvas.Translate(way);
        canvas.RotateDegrees(degrees, about.X, about.Y);
        canvas.Scale(size, size, about.X, about.Y);
        canvas.DrawPicture(layer, (1 - wider) / 2 * Width, (1 - wider) / 2 * Height);
        canvas.Restore();
    }

    /// <summary>Light that rises, once in the movie; some of it before the artist.</summary>
    private static void DrawPoints(SKCanvas canvas, float turn, bool isNear)
    {
        using SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        Random random = new(isNear ? 3 : 5);
        for (int i = 0; i < (isNear ? Points / 3 : Points); i++)
        {
            float x = Width * (float)random.NextDouble(), y = Height * (.3f + .8f * (float)random.NextDouble());
            float life = (turn + (float)random.NextDouble()) % 1, shine = MathF.Sin(MathF.PI * life);
            paint.Color = SKColors.White.WithAlpha((byte)((isNear ? 110 : 190) * shine * shine));
            canvas.DrawCircle(x + 6 * Wave(life), y - 90 * life, isNear ? 2.6f : 1.1f, paint);
        }
    }
}

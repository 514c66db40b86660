using Lumora.Art;
using SkiaSharp;
using Svg.Skia;

namespace Lumora;

/// <summary>The pictures of the cards of one play: "c00" for the first member of the group, "c01" for the second …</summary>
public class CardAtlas : UIAtlas
{
    public const int CardWidth = 85 * Scale, CardHeight = 120 * Scale;

    /// <summary>Pixels for one unit of the play field: the front card is shown larger than the others.</summary>
    private const int Scale = 3;
    private const int CornerRadius = 7 * Scale;
    private const int MostMembers = 15, InRow = 5;

    /// <summary>Free room round each picture: scaled drawing mixes neighbours.</summary>
    private const int Gap = 2;

    private bool isOpen;

    public static string SpriteName(int member) => $"c{member:00}";

    /// <summary>The picture of a card of that artist; callable from any thread.</summary>
    public static unsafe Texture Draw(in ArtistLook look)
    {
        Texture texture = new("card", CardWidth, CardHeight);
        using SKSvg svg = SKSvg.CreateFromSvg(ArtistPicture.Card(look));
        fixed (byte* pixels = texture.Pixels)
        {
            using SKSurface surface =
                SKSurface.Create(new SKImageInfo(CardWidth, CardHeight, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels, CardWidth * 4);
            SKRect bounds = svg.Picture!.CullRect;
            using SKRoundRect corners = new(new(0, 0, CardWidth, CardHeight), CornerRadius);
            surface.Canvas.ClipRoundRect(corners, antialias: true);
            surface.Canvas.Scale(CardWidth / bounds.Width, CardHeight / bounds.Height);
            surface.Canvas.DrawPicture(svg.Picture);
            surface.Flush();
        }
        return texture;
    }

    protected override void Open()
    {
        if (isOpen)
            return;
        isOpen = true;
        for (int member = 0; member < MostMembers; member++)
        {
            Rect place = new(Gap + member % InRow * (CardWidth + Gap), Gap + member / InRow * (CardHeight + Gap), CardWidth, CardHeight);
            spriteList.Add(new() { name = SpriteName(member), outer = place, inner = place });
        }
        Texture texture = new(Name, Gap + InRow * (CardWidth + Gap), Gap + MostMembers / InRow * (CardHeight + Gap));
        spriteMaterial = new(UIDrawCall.STR_tc) { Name = Name, MainTexture = texture };
    }
}

/*
 * Turns a path such as "card/18000/3" into a PNG and keeps it on disk. Get looks for a kept file
 * first; when there is none, Draw picks the art by the path's words and returns SVG text with a
 * size, Paint turns that into pixels, and the bytes are stored under a name made from Version and
 * a hash of the path. Ship runs the same way ahead of time for the paths of a build, while
 * ShippedUrl only looks whether a file is there and draws nothing. Kept files are returned
 * unchecked, so a changed drawing shows only once Version is raised or the files are gone.
 */
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;
using Lumora.Art;

namespace Lumora.Server;

/// <summary>
/// Draws every picture that tables name, and keeps it on disk: what every game shows with the build, the rest when
/// somebody asks for it. A picture's path says all about it: "card/18000/3" is the third card of an artist.
/// </summary>
/// <param name="folder">Where pictures are kept.</param>
public sealed class PictureBook(string folder)
{
    /// <summary>Below the content that ships with the game.</summary>
    private const string ShippedFolder = "picture";

    /// <summary>Stands there until the machine has a font, for the next build.</summary>
    private const string WithoutLetters = "without-letters";

    /// <summary>Raised when pictures are drawn differently: every game fetches them anew.</summary>
    public const string Version = "11";

    /// <summary>Kinds that do not ship: large ones, of which a player sees few.</summary>
    private static readonly string[] Rare = ["backdrop", "card-large", "figure", "figure-large", "frame-large", "name-large", "photo", "set-large", "space",
        "theme-stage"];

    /// <summary>The widths of cards: in lists, alone, on the whole screen, and in the card book.</summary>
    private const int Small = 213, Large = 360, Zoomed = 720, InBook = 156;

    /// <summary>Whoever draws a picture keeps the others who want it waiting.</summary>
    private readonly Lock[] turns = [.. Enumerable.Range(0, 64).Select(static _ => new Lock())];

    /// <summary>Draws with the build what every game shows.</summary>
    public static void Ship(IEnumerable<string> paths)
    {
        string folder = Path.Combine(AppFolders.StreamingAssets, ShippedFolder);
        string withoutLetters = Path.Combine(folder, WithoutLetters);
        // The mark means that the last build drew letters without a matching font. Get would
        // return those pictures as they are, so the whole folder goes, the current version and the
        // mark included.
        if (File.Exists(withoutLetters))
            Directory.Delete(folder, recursive: true);
        PictureBook book = new(folder);
        // Also creates the folder when it is missing, which the mark written at the end needs even
        // if no picture was drawn.
        book.DropEarlier();
        // The first word of a path is its kind, so "card-large/18000/3" is skipped and
        // "card/18000/3" is drawn. Paths may repeat: the lock in Get lets the second find the file
        // of the first. A path that means no picture gives null, which is dropped here.
        Parallel.ForEach(paths.Where(static path => !Rare.Contains(path.Split('/')[0])), path => book.Get(path));
        // Lettering falls back to another typeface in this case, so the pictures exist but may
        // show the wrong letters. The mark makes the next build start over.
        if (Fonts.Match("ja", SKFontStyle.Normal) is null)
            File.WriteAllText(withoutLetters, "");
    }

    /// <summary>Drops pictures of earlier versions. Where that fails, they only take room.</summary>
    public void DropEarlier()
    {
        try
        {
            // Each version has a subfolder of its own, named by Version alone. The mark is a file
            // directly in the folder, so this loop does not touch it.
            foreach (DirectoryInfo earlier in Directory.CreateDirectory(folder).GetDirectories().Where(static it => it.Name != Version))
                earlier.Delete(recursive: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The first failure ends the loop, and what is left waits for the next call. Nothing
            // reads those folders, as every name begins with the current Version.
            Log.Warning(fault.Message);
        }
    }

    /// <summary>The address of a picture that ships with the game; null for any other.</summary>
    public static string? ShippedUrl(string path) =>
        $"{ShippedFolder}/{NameOf(path)}" is var url && File.Exists(Path.Combine(AppFolders.StreamingAssets, url)) ? $"{url}?v={Version}" : null;

    /// <summary>Null for a path that means no picture.</summary>
    public byte[]? Get(string path)
    {
        string file = FileOf(path);
        // The cast to uint keeps the index from being negative, as hash codes can be. Different
        // paths may share one of the 64 locks; that costs only waiting. The same path gets the
        // same lock within this object, but the locks do not reach other processes.
        lock (turns[(uint)path.GetHashCode() % turns.Length])
        {
            // Asked only inside the lock, so that whoever waited finds the finished file instead
            // of drawing it again.
            if (File.Exists(file))
                return File.ReadAllBytes(file);
            // Nothing is stored for a path without a picture, so each request for it comes this
            // far again.
            if (Draw(path.Split('/')) is not { } drawing)
                return null;
            byte[] picture = Paint(drawing);
            // Written beside its final place and then renamed, so that a broken-off write does not
            // leave half a picture under the name that Get and ShippedUrl look for. A leftover of
            // this name is simply overwritten next time.
            string unfinished = file + ".tmp";
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(unfinished, picture);
            File.Move(unfinished, file, overwrite: true);
            return picture;
        }
    }

    private string FileOf(string path) => Path.Combine(folder, NameOf(path));

    /// <summary>
    /// Twelve bytes of the hash give 24 hex digits, whatever characters or length the path has.
    /// Paths are hashed as spelled: "card/1/3" and "card/1/03" draw the same card but are kept
    /// twice. The slash is part of the address in ShippedUrl too, so both must go on using this
    /// method.
    /// </summary>
    private static string NameOf(string path) => $"{Version}/{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(path)).AsSpan(..12))}.png";

    /// <summary>Null for a path that means no picture.</summary>
    internal static Drawing? Draw(string[] path) => path switch
    {
        ["card", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Photo(artist, card, Large),
        ["card-small", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Photo(artist, card, Small),
        ["card-large", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Photo(artist, card, Zoomed),
        ["figure", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Figure(artist, card, Large, wider: 1.2f),
        ["figure-large", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Figure(artist, card, Zoomed),
        ["backdrop", .. var which] when Numbers(which) is [int artist, int card] => CardArt.Of(ArtistPicture.Backdrop(ArtistLook.Of(artist, card)), Large),
        ["empty", .. var which] when Numbers(which) is [int artist] => CardArt.Empty(artist, Large),
        ["empty-small", .. var which] when Numbers(which) is [int artist] => CardArt.Empty(artist, Small),
        ["material", var grade] => CardArt.Material(grade, Large),
        ["material-small", var grade] => CardArt.Material(grade, Small),
        ["frame", .. var which] when Numbers(which) is [int type, int grade] => CardFrame.Draw(type, (CardGrade)grade, Large),
        ["frame-small", .. var which] when Numbers(which) is [int type, int grade] => CardFrame.Draw(type, (CardGrade)grade, Small),
        ["frame-large", .. var which] when Numbers(which) is [int type, int grade] => CardFrame.Draw(type, (CardGrade)grade, Zoomed),
        ["frame-book", .. var which] when Numbers(which) is [int type, int grade] => CardFrame.Draw(type, (CardGrade)grade, InBook),
        ["card-light", .. var which] when Numbers(which) is [int moment] => CardLight.Draw(moment, Large),
        ["face", .. var which] when Numbers(which) is [int artist, int picture] => new(ArtistPicture.Face(ArtistLook.Of(artist, picture)), 256, 256),
        ["photo", .. var which] when Numbers(which) is [int artist, int picture] => CardArt.Of(ArtistPicture.Card(ArtistLook.Of(artist, picture)), Zoomed),
        ["photo-small", .. var which] when Numbers(which) is [int artist, int picture] => CardArt.Preview(artist, picture, Large),
        ["cover", var song] => ArtFile.Draw("covers", song, 512),
        ["emblem", var emblem] => ArtFile.Draw("emblems", emblem, 224),
        ["unit", var first, var second] => GroupArt.Unit(first, second),
        ["group", .. var which] when Numbers(which) is [int first, int count] => GroupArt.Portrait(first, count),
        ["icon", var icon, var pixels] when Numbers([pixels]) is [> 0 and < 1000 and int side] => ArtFile.Draw("icons", icon, side),
        ["badge", var icon, var colour] => BadgeArt.Draw(icon, colour),
        ["tile", var ground] => BadgeArt.Tile(ground),
        ["tile-wide", var ground] => BadgeArt.WideTile(ground),
        ["heap", .. var things] => ShopArt.Heap(things),
        ["festival", var name] => ArtFile.Draw("festival", name, 960, 520),
        ["box", var colour] => ShopArt.Box(colour),
        ["places"] => ShopArt.Places(),
        ["reward", var name] => ShopArt.Reward(name),
        ["pack", var foil, .. var inner, var cards] when Numbers([cards]) is [int count] => PackArt.Draw(foil, inner, count),
        ["ticket", var icon, .. var which] when Numbers(which) is [int grade] => BadgeArt.Ticket(icon, (CardGrade)grade),
        ["background", .. var which] when Numbers(which) is [int artist, int picture] => SceneArt.Draw(artist, picture, 1704, isCutOut: true),
        ["background-small", .. var which] when Numbers(which) is [int artist, int picture] => SceneArt.Draw(artist, picture, 432),
        ["theme-stage", var colour, .. var which] when SKColor.TryParse(colour, out SKColor light) && Numbers(which) is [int artist, int picture] =>
            ThemeStageArt.Draw(artist, picture, light, 1704),
        ["space", .. var which] when Numbers(which) is [int light] => SceneArt.Space(light),
        ["news", .. var words] => BannerArt.News(words),
        ["event", .. var words] => BannerArt.Event(words),
        ["sale", .. var words] => BannerArt.Sale(words),
        ["header", .. var picture] => BannerArt.Head(picture),
        ["closing", .. var picture] => BannerArt.Page(picture, 864, 488),
        ["page", .. var picture] => BannerArt.Page(picture, 864, 312),
        ["letter", .. var picture] => BannerArt.Page(picture, 576, 264),
        ["voice", var side, .. var which] when Numbers(which) is [int artist, int picture] =>
            new(VoicePicture.Draw(ArtistLook.Of(artist, picture) with { FacesLeft = side == "left", HasHeadphones = false }), VoicePicture.Width * 3 / 2,
                VoicePicture.Height * 3 / 2),
        ["signature", var name, .. var which] when Numbers(which) is [int artist, int number] =>
            new(SignatureArt.Write(name, artist, number), SignatureArt.Width * 2, SignatureArt.Height * 2),
        ["voice-alone", var name, .. var which] when Numbers(which) is [int artist, int picture] =>
            new(VoicePicture.Alone(ArtistLook.Of(artist, picture) with { FacesLeft = false, HasHeadphones = false },
                name == "unsigned" ? "" : ArtFile.Part(SignatureArt.Write(name, artist, 0), 66, 156, 172)), VoicePicture.Side * 2, VoicePicture.Side * 2),
        ["name", var name] => Lettering.Draw(name, 64),
        ["name-large", var name] => Lettering.Draw(name, 128),
        ["set", var name] => Lettering.Draw(name, 48),
        ["set-small", var name] => Lettering.Draw(name, 32),
        ["set-large", var name] => Lettering.Draw(name, 96),
        _ => null,
    };

    /// <summary>
    /// Digits only: "18000", "3" gives [18000, 3], while "-1", " 3", an empty word or a number too
    /// large for an int makes the whole result null. No words give an empty array, which fits none
    /// of the patterns in Draw.
    /// </summary>
    private static int[]? Numbers(string[] words) =>
        Array.TrueForAll(words, static word => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            ? Array.ConvertAll(words, int.Parse) : null;

    private static byte[] Paint(Drawing drawing)
    {
        using SKSvg svg = SKSvg.CreateFromSvg(drawing.Svg);
        // The exception leaves Get before anything is written, so the next request tries again.
        SKPicture picture = svg.Picture ?? throw new InvalidDataException("The drawing is empty");
        using SKBitmap bitmap = new(drawing.Width, drawing.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKCanvas canvas = new(bitmap);
        SKRect bounds = picture.CullRect;
        // Each axis has its own factor, because heights are rounded down to whole pixels. For
        // bounds of 200 x 284 and a width of 360, the height is 511 instead of 511.2: 1.8 across
        // and about 1.799 down, which fills the bitmap to its edges.
        canvas.Scale(drawing.Width / bounds.Width, drawing.Height / bounds.Height);
        // Called after Scale but applied to the points before it, so the offset is in the
        // drawing's own units and its upper left corner lands on pixel 0, 0.
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPicture(picture);
        canvas.Flush();
        using SKPixmap pixels = bitmap.PeekPixels();
        using SKData png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 3))
            ?? throw new InvalidDataException("The picture cannot be written");
        // Copies the bytes into managed memory before the native data is disposed on return.
        return png.ToArray();
    }
}

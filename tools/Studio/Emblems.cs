using SkiaSharp;
using Svg.Skia;

namespace Lumora.Studio;

/// <summary>The emblems of all groups as pictures, with their list: the game shows them before it knows a server.</summary>
internal static class Emblems
{
    private const int Side = 288, Header = 3;
    private const string Place = "zr/image/emblem";

    /// <summary>Hidden groups have no emblem of their own.</summary>
    /// <param name="art">The folder of the emblems as they were drawn.</param>
    /// <param name="folder">Where the pictures go.</param>
    public static void Make(string art, ProductFolder folder)
    {
        List<string> list = ["The emblems that the game shows while it starts.", "Made with every build.", "id,code,index,url"];
        foreach (SourceRow row in SourceTable.Read("groups").Where(static row => !row.Has("hidden")))
        {
            string file = $"{Place}/{row.Text("code")}.i.bytes";
            folder.Write(file, Draw(Path.Combine(art, row.Text("emblem") + ".svg")));
            list.Add($"{row.Text("emblem")},{row.Text("code")},{list.Count - Header},{file}");
        }
        folder.Write($"{Place}/loading.csv", string.Join('\n', list) + "\n");
    }

    public static SKPicture Read(string file) => SKSvg.CreateFromFile(file).Picture ?? throw new SourceException(file, 1, "it is no picture");

    private static byte[] Draw(string file)
    {
        using SKPicture picture = Read(file);
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Side, Side));
        surface.Canvas.Scale(Side / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        using SKData png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}

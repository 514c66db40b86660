using System.Globalization;
using System.Xml.Linq;

namespace Lumora;

/// <summary>
/// All drawings of a folder below "assets/art", each under the name of its file and as large as the file says, in
/// logical pixels. Drawings of the class "light" add their light to what lies behind them; "data-border" is the width
/// that stays when a drawing is stretched.
/// </summary>
public sealed class ArtAtlas : DrawnAtlas
{
    /// <summary>Notes pulse in so many steps.</summary>
    public const int FramesOfBeat = 12;

    /// <summary>Stands in drawings that pulse; they come as "name 0" to "name 11".</summary>
    private const string Swell = "{swell}";

    public string Folder = "";

    /// <summary>How much larger that part of a drawing is on the beat; it falls off until the next.</summary>
    public float SwellOnBeat;

    protected override string SharedName => Folder;

    protected override void Start() => _ = texture;

    protected override void AddPictures()
    {
        foreach (string file in Directory.GetFiles(Path.Combine(AppFolders.Assets, "art", Folder), "*.svg").Order())
        {
            string name = Path.GetFileNameWithoutExtension(file), svg = File.ReadAllText(file);
            if (svg.Contains(Swell))
                for (int frame = 0; frame < FramesOfBeat; frame++)
                {
                    float rest = 1f - (float)frame / FramesOfBeat;
                    Add($"{name} {frame}", svg.Replace(Swell, (1f + SwellOnBeat * rest * rest).ToString(CultureInfo.InvariantCulture)));
                }
            else
                Add(name, svg);
        }
    }

    private void Add(string name, string svg)
    {
        XElement root = XElement.Parse(svg);
        AddSvg(name, Units("width"), Units("height"), svg, Units("data-border"), (string?)root.Attribute("class") == "light");

        float Units(string attribute) => ((float?)root.Attribute(attribute) ?? 0f) * TESSELPosition.ManualH / ScreenInfo.Height;
    }
}

using System.Globalization;
using System.Text.Json;

namespace Lumora.Art;

/// <summary>The shapes and colours from which every artist is put together, read from "art/artists.json".</summary>
internal sealed class ArtistShapes
{
    public sealed record HairStyle(string Mass, string Crown, bool InFront, string[] Strands);

    public sealed record ColourSet(string[] Hair, string[] Skin, string[] Coat, string Rim, string Strand, string[] Sky);

    private static readonly JsonSerializerOptions Written = new(JsonSerializerOptions.Web) { IncludeFields = true };

    private static readonly Lazy<ArtistShapes> Loaded = new(static () => Read<ArtistShapes>("artists"));

    public static ArtistShapes Instance => Loaded.Value;

    public required string Face { get; init; }
    public required string Neck { get; init; }
    public required string Torso { get; init; }
    public required string Jacket { get; init; }
    public required Dictionary<string, string> Crowns { get; init; }
    public required Dictionary<string, HairStyle> Hair { get; init; }
    public required Dictionary<string, string[]> Fringes { get; init; }
    public required Dictionary<string, ColourSet> Colours { get; init; }

    /// <summary>Reads shapes that lie below "assets/art".</summary>
    public static T Read<T>(string name) => JsonSerializer.Deserialize<T>(File.ReadAllText(Path.Combine(AppFolders.Assets, "art", name + ".json")), Written)!;

    /// <summary>Reads points such as "40,-176 104,-170"; a single number becomes the x of the last one.</summary>
    public static Vector2[] Points(string text) => [.. text.Split(' ').Select(static point =>
    {
        string[] parts = point.Split(',');
        return new Vector2(float.Parse(parts[0], CultureInfo.InvariantCulture), parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    })];

    /// <summary>Reads a lock of hair: its four points and its width.</summary>
    public static (Vector2[] Points, float Width) Lock(string text) => Points(text) is [.. { Length: 4 } points, var width]
        ? (points, width.X) : throw new InvalidDataException($"\"{text}\" is no lock of four points and a width");
}

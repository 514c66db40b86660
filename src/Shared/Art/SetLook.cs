namespace Lumora.Art;

/// <summary>What the cards of a set or of a live theme share, as its line below "assets/world" says.</summary>
public sealed record SetLook(Pose Pose, string Motif)
{
    private static readonly Lazy<Dictionary<(int Group, int Picture), SetLook>> All = new(static () =>
        Read("sets", static code => (code / 100, code % 100))
            .Concat(Read("themes", static code => (code / LiveThemeData.CodesOfGroup, LiveThemeData.PictureOf(code)))).ToDictionary());

    /// <summary>The groups, and which of their pictures stand on cards.</summary>
    public static IReadOnlyCollection<(int Group, int Picture)> Pictures => All.Value.Keys;

    /// <summary>Null for a picture that stands on no card.</summary>
    public static SetLook? Find(int group, int picture) => All.Value.GetValueOrDefault((group, picture));

    private static IEnumerable<((int, int), SetLook)> Read(string source, Func<int, (int, int)> place) => SourceTable.Read(source).Select(row =>
        (place(row.Number<int>("code")), Art.Motif.Exists(row.Text("motif"))
            ? new SetLook(row.Choice<Pose>("pose"), row.Text("motif")) : throw row.Wrong("motif", "no motif of assets/art/motifs.json")));
}

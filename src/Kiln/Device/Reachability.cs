namespace Kiln;

/// <summary>
/// The one answer to the question whether the machine is online. The game's server runs beside the game, so it always is,
/// cards and cables or not; who wants to see what happens otherwise says so.
/// </summary>
public static class Reachability
{
    public static NetworkKind? Pretended { get; set; }

    public static NetworkKind Network => Pretended ?? NetworkKind.Local;

    internal static void Reset() => Pretended = null;
}

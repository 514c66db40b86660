namespace Lumora;

public static class AppConfig
{
    public const string Version = "3.4.4";

    /// <summary>The version as one number that grows: 30404.</summary>
    public static int VersionCode { get; } = VersionParser.Parse(Version).Aggregate(0, static (code, part) => code * 100 + part);
}

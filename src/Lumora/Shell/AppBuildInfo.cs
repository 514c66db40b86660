namespace Lumora;

/// <summary>The stamp of a build; one that was made by hand has none.</summary>
public static class AppBuildInfo
{
    public const string Date = "UNKNOWN";
    public const int Serial = 0;
    public const string Hash = "deadbeef";
}

namespace Lumora;

/// <summary>
/// Tools that only developers may use. A link from outside can ask for them, so they need a build for developers and a
/// setting that is switched on.
/// </summary>
public static class DeveloperTools
{
#if DEBUG
    public static bool AreOn => AppSettings.Switch("developerTools");
#else
    public static bool AreOn => false;
#endif
}

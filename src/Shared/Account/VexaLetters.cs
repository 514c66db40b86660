namespace Lumora;

/// <summary>Where the account service puts its letters.</summary>
public static class VexaLetters
{
    public static string Folder => Path.Combine(AppFolders.Persistent, "letters");
}

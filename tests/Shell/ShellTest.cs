namespace Lumora.Tests.Shell;

/// <summary>Writes into the player's folder before the game reads it.</summary>
public abstract class ShellTest : EngineTest
{
    protected static void WriteHome(string name, string text)
    {
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText(Path.Combine(AppFolders.Persistent, name), text);
        AppSettings.Reset();
    }
}

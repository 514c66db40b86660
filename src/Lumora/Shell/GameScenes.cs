namespace Lumora;

/// <summary>The scenes as the engine knows them: each is a layout file of its name.</summary>
public static class GameScenes
{
    /// <summary>Reads what the first scenes need, beside the opening of the window.</summary>
    public static void Prepare() => Parallel.Invoke(SystemControl.Prepare, static () =>
    {
        Layouts.Prepare("Scenes/Game");
        Layouts.Prepare("Scenes/EntryScene");
    });

    /// <summary>Loads the boot scene, from which everything else starts.</summary>
    /// <param name="link">A link that the game was opened with.</param>
    public static void Boot(string? link = null)
    {
        LayoutWatch.Start();
        Scenes.Register("Game", BuildRoot);
        Scenes.Register("NextScene", static () => new SceneObject("NextScene"));
        Scenes.BuildDefault = static name => Layouts.Create($"Scenes/{name}", null);
        // It outlives every restart, so that a link that comes meanwhile is not lost.
        new SceneObject("URLSchemeReceiver").Add<URLSchemeReceiver>();
        DeepLinkControl.StartLink = link;
        Scenes.Load(0);
    }

    private static SceneObject? BuildRoot()
    {
        SceneObject? root = Layouts.Create("Scenes/Game", null);
        root?.Add<DeepLinkControl>();
        return root;
    }
}

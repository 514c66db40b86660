namespace Lumora;

/// <summary>Shows layouts as they are, without the game around them.</summary>
public static class Gallery
{
    /// <summary>Shows one layout over a quiet stage.</summary>
    public static void Show(string path)
    {
        LayoutWatch.Start();
        SceneObject stage = new("Gallery", onCanvas: true);
        stage.Add<Canvas>();
        Layouts.Create("Show/Stage", stage.Node);
        Layouts.Create(path, stage.Node);
    }
}

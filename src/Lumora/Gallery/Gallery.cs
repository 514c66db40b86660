namespace Lumora;

/// <summary>Shows layouts without the game around them: one of them, or page by page with the arrow keys.</summary>
public sealed class Gallery : Component
{
    public Text Caption = null!;
    public Node Stage = null!;

    private string[] paths = [];
    private int index;

    /// <param name="path">The layout to show; without one the gallery begins with the first.</param>
    public static void Open(string? path = null)
    {
        LayoutWatch.Start();
        LocaleControl.Open();
        Gallery gallery = Layouts.Create("Show/Gallery", null)!.Get<Gallery>()!;
        gallery.paths = path is null ? [.. Pages] : [path];
        gallery.Caption.Object.SetActive(path is null);
        gallery.Turn(0);
    }

    /// <summary>The layouts that can be seen without the game: other parts are empty by themselves, and a scene that wakes starts it.</summary>
    public static IEnumerable<string> Pages
        => Layouts.All.Where(static path => path != "Show/Gallery" && path.Split('/')[0] is "Custom" or "Overlays" or "Show" or "Stage" or "System")
            .Union(Samples.Layouts);

    protected override void Update()
    {
        WWWFile.Update();
        if (DeviceInput.WasTyped(Key.Right))
            Turn(1);
        else if (DeviceInput.WasTyped(Key.Left))
            Turn(-1);
        else if (DeviceInput.WentDown(Key.Escape))
            Engine.Quit();
        else if (Stage.ChildCount == 0)
            Turn(0); // A popup that was answered comes again.
    }

    private void Turn(int by)
    {
        if (paths.Length == 0)
            return;
        index = (index + by + paths.Length) % paths.Length;
        Caption.Value = $"{paths[index]}   {index + 1} / {paths.Length}";
        while (Stage.ChildCount > 0)
            Stage.Children[0].Object.DestroyNow();
        if (Layouts.Create(paths[index], Stage) is { } shown)
            Samples.Fill(paths[index], shown);
    }
}

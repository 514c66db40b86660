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
        Gallery gallery = Layouts.Create("Show/Gallery", null)!.Get<Gallery>()!;
        gallery.paths = path is null ? [.. Layouts.All.Where(IsPage)] : [path];
        gallery.Caption.Object.SetActive(path is null);
        gallery.Turn(0);
    }

    /// <summary>Parts are empty by themselves and stand in the pages of "Show"; a scene that wakes starts the game.</summary>
    private static bool IsPage(string path) => path != "Show/Gallery" && path.Split('/')[0] is not ("Controls" or "Frames" or "Scenes");

    protected override void Update()
    {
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
        if (Layouts.Create(paths[index], Stage)?.Get<Popup>() is { } popup)
            popup.Open(SampleFor(popup, hasCancel: !paths[index].Contains("1Btn")), null, null, null, false);
    }

    /// <summary>Popups with contents of their own have a record of their own, a class "Params" within theirs.</summary>
    private static Popup.Params SampleFor(Popup popup, bool hasCancel)
    {
        Type? record = null;
        for (Type? at = popup.GetType(); record is null; at = at!.BaseType)
            record = at!.GetNestedType(nameof(Popup.Params));
        Popup.Params sample = (Popup.Params)Activator.CreateInstance(record)!;
        (sample.icon, sample.title, sample.message) = ("お知らせ", "新しい曲が届きました", "3曲が新しく加わりました。\n楽曲選択から、すぐに遊べます。");
        (sample.btnOkText, sample.btnCancelText, sample.recycle) = ("OK", hasCancel ? "キャンセル" : null, false);
        return sample;
    }
}

using Lumora.Bench;

namespace Lumora;

internal static class PictureBench
{
    private const int Count = 120, Side = 512, Columns = 6, Cell = 200, Speed = 24;

    /// <summary>About fifty pictures a second are read from the disk, decoded and shown.</summary>
    [BenchCase("a list of 512 x 512 pictures that scrolls", WarmUp = 60, Steps = 300, RestMs = 16)]
    private static Action ScrollingPictures()
    {
        WWWFile.DownloadPath[] paths = WritePictures();
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        SceneObject view = new("List", screen.Node, active: false);
        view.CanvasNode!.Stretch();
        RecyclingList list = view.Add<RecyclingList>();
        CanvasNode row = new SceneObject("Row", new SceneObject("Content", view.Node).Node).CanvasNode!;
        row.SetSize(new(Columns * Cell, Cell));
        for (int column = 0; column < Columns; column++)
        {
            CanvasNode picture = new SceneObject("Picture", row).CanvasNode!;
            picture.SetSize(new(Cell, Cell));
            picture.AnchoredPosition = new((column - Columns / 2) * Cell, 0);
            picture.Object.Add<RawImage>().Radius = Cell;
        }
        list.Content = row.Parent as CanvasNode;
        list.Bind = (cell, index) =>
        {
            for (int column = 0; column < Columns; column++)
                DeliveredPicture.On(cell.Node.Children[column].Object.Get<RawImage>()!).Show(paths[(index * Columns + column) % Count]);
        };
        view.SetActive(true);
        list.SetCount(1000);
        return () =>
        {
            list.Offset += new Vector2(0, Speed);
            WWWFile.Update();
            Engine.Step();
        };
    }

    private static WWWFile.DownloadPath[] WritePictures()
    {
        string folder = Path.Combine(AppFolders.TemporaryCache, "bench");
        Directory.CreateDirectory(folder);
        Texture picture = new("picture", Side, Side);
        Engine.Random.NextBytes(picture.Pixels.AsSpan(0, picture.Pixels.Length / 8));
        byte[] file = Pictures.ToPng(picture);
        WWWFile.DownloadPath[] paths = [.. Enumerable.Range(0, Count)
            .Select(i => new WWWFile.DownloadPath(WWWFile.TYPE.Texture, $"none://{i}", $"{folder}/{i}", "v=1", shared: false))];
        foreach (WWWFile.DownloadPath path in paths)
        {
            File.WriteAllBytes(path.FilePath!, file);
            File.WriteAllText(WWWFile.MakeVersionPath(path.FilePath!), path.Version);
        }
        return paths;
    }
}

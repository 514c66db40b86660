namespace Lumora;

/// <summary>Keeps pictures of the game for the player.</summary>
public static class VexaShareControl
{
    /// <summary>What is seen of an element now, with all that lies before and behind it.</summary>
    public static Texture Capture(SceneObject area)
    {
        Rect place = area.CanvasNode!.WorldRect;
        return Renderer.Capture(new(place.XMin + ScreenInfo.Width / 2f, place.YMin + ScreenInfo.Height / 2f, place.Width, place.Height));
    }

    /// <summary>Writes a picture into the player's folder of pictures, and never over another one.</summary>
    /// <param name="image">Must stay until it is written.</param>
    /// <param name="name">Of the file, without its ending.</param>
    /// <returns>Whether it is there.</returns>
    public static BackgroundWork<bool> SaveImage(Texture image, string name) => Background.Run(() =>
    {
        string file = Path.Combine(AppFolders.Pictures, $"{name}.png");
        for (int number = 2; File.Exists(file); number++)
            file = Path.Combine(AppFolders.Pictures, $"{name}_{number}.png");
        return Pictures.Save(image, file);
    });
}

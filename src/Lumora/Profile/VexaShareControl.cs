namespace Lumora;

/// <summary>Keeps pictures of the game for the player.</summary>
public static class VexaShareControl
{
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

namespace Lumora.Server;

/// <summary>What the game fetches: tables, pictures, rankings.</summary>
/// <param name="url">Of the server; ends with a slash.</param>
/// <param name="time">Decides which day it is.</param>
/// <param name="folder">Where the server keeps its files.</param>
public sealed class GameWorld(string url, ServerTime time, string folder)
{
    /// <summary>Names every data table with its address and version.</summary>
    public object Manifest => new { version = 1, context = new Dictionary<string, object> { ["CdnAddress"] = new { file = url + "cdn/", version = 1 } } };

    public void Map(WebApplication app) => app.MapGet("/cdn/folder", () => $"{folder} {time.Now}");
}

using System.Net;

namespace Lumora.Server;

/// <summary>
/// Pages to read in the browser. Each is a text below "assets/pages": its title, then paragraphs with empty lines between
/// them.
/// </summary>
public static class PageBook
{
    private const string Head = """
        <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
        <style>body{background:#15103A;color:#fff;font:18px/1.8 sans-serif;max-width:40em;margin:3em auto;padding:0 1em}h1{font-size:1.6em}</style>
        """;

    private static string Folder => Path.Combine(AppFolders.Assets, "pages");

    public static IResult Get(string name)
    {
        // The name comes from outside, and is only compared.
        if (Array.Find(Directory.GetFiles(Folder), file => Path.GetFileNameWithoutExtension(file) == name) is not { } page)
            return Results.NotFound();
        string[] parts = WebUtility.HtmlEncode(File.ReadAllText(page)).Split("\n\n", StringSplitOptions.TrimEntries);
        return Results.Content($"{Head}<title>{parts[0]}</title><h1>{parts[0]}</h1>{string.Concat(parts[1..].Select(static it => $"<p>{it}</p>"))}", "text/html; charset=utf-8");
    }
}

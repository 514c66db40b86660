using System.Net;
using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>
/// Pages to read in the browser. Each is a text below "assets/pages" for each language: its title, then paragraphs with empty
/// lines between them. {NORMAL:S} stands for the chance of an S in packs of that kind, as in "assets/world/packs.csv".
/// </summary>
public static partial class PageBook
{
    private const string Head = """
        <meta charset="utf-8"><meta name="viewport" content="width=device-width">
        <style>body{background:#15103A;color:#fff;font:18px/1.8 sans-serif;max-width:40em;margin:3em auto;padding:0 1em}h1{font-size:1.6em}
        p{white-space:pre-line}.wrong{color:#FF8A9C}form{max-width:24em}label,small{display:block}
        small{color:#C9C4EA;text-wrap:balance;word-break:auto-phrase;margin:.4em 0 1.6em}input,button{font:inherit;color:#fff;padding:.6em 1em}
        input{box-sizing:border-box;width:100%;border-radius:.8em;border:2px solid #8E87B8;background:#0A0820}input:focus{outline:0;border-color:#35E0FF}
        button{margin:2em 0;padding:.6em 2em;border-radius:2em;border:0;background:linear-gradient(90deg,#FF4F9A,#8B5CFF)}
        </style>
        """;

    private const string FirstLanguage = "ja";

    private static string Folder => Path.Combine(AppFolders.Assets, "pages");

    /// <param name="name">"rates.ko", or "rates" for the page in the language that the browser asks for.</param>
    /// <param name="http">The browser's question.</param>
    public static IResult Get(string name, HttpContext http)
    {
        // The name comes from outside, and is only compared.
        string[] pages = Directory.GetFiles(Folder);
        if ((Find(name) ?? Find($"{name}.{LanguageOf(http)}") ?? Find($"{name}.{FirstLanguage}")) is not { } page)
            return Results.NotFound();
        List<SourceRow> packs = SourceTable.Read("packs");
        string text = Chance().Replace(File.ReadAllText(page),
            it => packs.Single(row => row.Text("kind") == it.Groups[1].Value).Text(it.Groups[2].Value) is { Length: > 0 } chance ? chance : "0");
        string[] parts = WebUtility.HtmlEncode(text).Split("\n\n", StringSplitOptions.TrimEntries);
        return Page(Path.GetFileNameWithoutExtension(page)[^2..], parts[0], string.Concat(parts[1..].Select(static it => $"<p>{it}</p>")));

        string? Find(string name) => Array.Find(pages, file => Path.GetFileNameWithoutExtension(file) == name);
    }

    /// <summary>What the browser asks for first, such as "ja".</summary>
    public static string LanguageOf(HttpContext http) =>
        http.Request.Headers.AcceptLanguage.ToString() is { Length: >= 2 } wanted ? wanted[..2] : FirstLanguage;

    /// <summary>A page in the look of all; both texts are HTML. Chinese signs differ from Japanese ones by its language alone, such as "zh".</summary>
    public static IResult Page(string language, string title, string body)
        => Results.Content($"<!doctype html><html lang=\"{(language == "zh" ? "zh-TW" : language)}\">{Head}<title>{title}</title><h1>{title}</h1>{body}",
            "text/html; charset=utf-8");

    [GeneratedRegex(@"\{(\w*):(\w+)\}")]
    private static partial Regex Chance();
}

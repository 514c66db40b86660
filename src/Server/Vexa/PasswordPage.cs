using System.Net;

namespace Lumora.Server;

/// <summary>Where the owner of an address chooses another password, with the key out of a letter.</summary>
public sealed class PasswordPage(GameEndpoint game, GameWorld world)
{
    public const string Address = "account/password";

    private const int Title = 111302001, New = 111303002, Again = 111303003, Change = 111304001;
    private const int NotAlike = 111703006, TooSimple = 111703007, Done = 111403001, Over = 200206104;

    public void Map(WebApplication app)
    {
        app.MapGet($"/{Address}", (HttpContext http, string? key) => Show(http, key ?? "", 0));
        app.MapPost($"/{Address}", async (HttpContext http) =>
        {
            IFormCollection form = await http.Request.ReadFormAsync();
            string key = form["key"].ToString(), password = form["password"].ToString();
            return password != form["again"].ToString() ? Show(http, key, NotAlike)
                : game.Change(call => new PasswordKeys(call).Use(key, password)) ? Say(http, Done)
                : Show(http, key, TooSimple);
        });
    }

    private IResult Show(HttpContext http, string key, int fault)
        => game.Look(call => new PasswordKeys(call).IsGood(key)) ? Page(http, text => Form(text, key, fault)) : Say(http, Over);

    private static string Form(Func<int, string> text, string key, int fault) => $"""
        <p>{(fault == 0 ? "" : text(fault))}</p>
        <form method="post" action="/{Address}"><input type="hidden" name="key" value="{WebUtility.HtmlEncode(key)}">
        <label>{text(New)}<input type="password" name="password" maxlength="20" autofocus required></label>
        <label>{text(Again)}<input type="password" name="again" maxlength="20" required></label>
        <button>{text(Change)}</button></form>
        """;

    private IResult Say(HttpContext http, int words) => Page(http, text => $"<p>{text(words)}</p>");

    private IResult Page(HttpContext http, Func<Func<int, string>, string> body)
    {
        Language language = PageBook.LanguageOf(http) switch { "zh" => Language.zhTW, "ko" => Language.koKR, _ => Language.jaJP };
        // The key must not get into other places by a link.
        http.Response.Headers["Referrer-Policy"] = "no-referrer";
        return PageBook.Page(Text(Title), body(Text));

        string Text(int code) => WebUtility.HtmlEncode(world.Find<LocaleData>(code)!.In((int)language)!);
    }
}

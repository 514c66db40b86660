using System.Net;

namespace Lumora.Server;

/// <summary>Where the owner of an address chooses another password, with the key out of a letter and in the letter's language.</summary>
public sealed class PasswordPage(GameEndpoint game, GameWorld world)
{
    public const string Address = "account/password";

    private const int Title = 111302001, New = 111303002, Again = 111303003, Change = 111304001;
    private const int NotAlike = 111703006, TooSimple = 91009301, Done = 111403001, Over = 200206104;

    public void Map(WebApplication app)
    {
        app.MapGet($"/{Address}", (HttpContext http, string? key, string? region) => Ask(http, key ?? "", region));
        app.MapPost($"/{Address}", async (HttpContext http) =>
        {
            IFormCollection form = await Read(http);
            string key = form["key"].ToString(), region = form["region"].ToString(), chosen = form["password"].ToString();
            // Any site can send this form: only a key is worth the work on a password.
            if (chosen != form["again"].ToString() || game.Look(call => new PasswordKeys(call).RuleOf(key)) is null)
                return Ask(http, key, region, NotAlike);
            SentPassword password = await SentPassword.Read(chosen);
            return game.Change(call => new PasswordKeys(call).Use(key, password)) ? Say(http, region, Done) : Ask(http, key, region, TooSimple);
        });
    }

    /// <summary>Empty when what was sent is no form.</summary>
    private static async Task<IFormCollection> Read(HttpContext http)
    {
        try
        {
            return http.Request.HasFormContentType ? await http.Request.ReadFormAsync() : FormCollection.Empty;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            return FormCollection.Empty;
        }
    }

    /// <param name="http">The browser's question.</param>
    /// <param name="key">Out of the letter.</param>
    /// <param name="region">The letter's.</param>
    /// <param name="fault">What is wrong with the last choice.</param>
    private IResult Ask(HttpContext http, string key, string? region, int fault = 0)
        => game.Look(call => new PasswordKeys(call).RuleOf(key)) is { } rule ? Page(http, region, text => $"""
            {(fault == 0 ? "" : $"<p class=\"wrong\">{text(fault)}</p>")}
            <form method="post" action="/{Address}">
            <input type="hidden" name="key" value="{WebUtility.HtmlEncode(key)}"><input type="hidden" name="region" value="{WebUtility.HtmlEncode(region)}">
            <label>{text(New)}<input type="password" name="password" maxlength="20" autocomplete="new-password" autofocus required></label>
            <small>{text(rule)}</small>
            <label>{text(Again)}<input type="password" name="again" maxlength="20" autocomplete="new-password" required></label>
            <button>{text(Change)}</button></form>
            """) : Say(http, region, Over);

    private IResult Say(HttpContext http, string? region, int words) => Page(http, region, text => $"<p>{text(words)}</p>");

    private IResult Page(HttpContext http, string? region, Func<Func<int, string>, string> body)
    {
        // The key must not get into other places by a link.
        http.Response.Headers["Referrer-Policy"] = "no-referrer";
        Language language = MailFolder.LanguageOf(region);
        return PageBook.Page($"{language}"[..2], Text(Title), body(Text));

        string Text(int code) => WebUtility.HtmlEncode(string.Format(CultureInfo.InvariantCulture, world.Find<LocaleData>(code)!.In((int)language)!,
            world.Value(GameConfig.MIN_PASSWORD_COUNT), world.Value(GameConfig.MAX_PASSWORD_COUNT)));
    }
}

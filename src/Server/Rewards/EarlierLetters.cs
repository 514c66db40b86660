namespace Lumora.Server;

/// <summary>
/// Renews letters that name what the world doesn't have: their line in the sources was changed, or an earlier version gave pictures other numbers.
/// They read as the line does now, which is known by the words that both share.
/// </summary>
internal static class EarlierLetters
{
    public static void Renew(Message letter, GameWorld world)
    {
        MailTables.Illustrated body = Read(letter);
        if (!IsLost(letter.subject, world) && !IsLost(body.text, world) && !(long.TryParse(body.image, out long picture) && world.Find<URLs>(picture) is null))
            return;
        Message? line = world.Rows<MailTables.Letter>().Select(static it => it.Message)
            .FirstOrDefault(it => (it.subject == letter.subject && it.subject != Message.GIFT) || Read(it).text == body.text);
        if (line is not null)
            (letter.subject, letter.description) = (line.subject, line.description);
    }

    /// <summary>Texts of the game itself are always there.</summary>
    private static bool IsLost(string text, GameWorld world) => text.StartsWith(Message.CODE, StringComparison.Ordinal)
        && int.TryParse(text.AsSpan(Message.CODE.Length), CultureInfo.InvariantCulture, out int code)
        && code >= TextBook.First && world.Find<LocaleData>(code) is null;

    /// <summary>Only the makers of the game begin a text with a bracket.</summary>
    private static MailTables.Illustrated Read(Message letter) =>
        letter.description.StartsWith('{') ? Json.Read<MailTables.Illustrated>(letter.description)! : new("", "", letter.description);
}

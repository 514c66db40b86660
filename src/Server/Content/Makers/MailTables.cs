namespace Lumora.Server;

/// <summary>The messages that the makers of the game send. The game has no table of them: they come one by one.</summary>
public static class MailTables
{
    public const string First = "first", Following = "following", Daily = "daily", Membership = "membership", Account = "account", Thanks = "thanks",
        Link = "zr://";

    /// <summary>A message as it is sent again and again; its texts are codes.</summary>
    /// <param name="Number">By which the mailbox knows a following one; 0 for others.</param>
    /// <param name="Code">Which thing of its kind comes with it.</param>
    /// <param name="When">It comes to new players, in their first days, on some day, with each day of a membership, for an account at the account service, for
    /// a present to an invented player, or with the link that stands here.</param>
    /// <param name="IsFromPlayer">An invented player sends it.</param>
    /// <param name="Minutes">How long it can be taken; 0 for ever.</param>
    public sealed record Letter(Message Message, int Number, int Code, string When, bool IsFromPlayer, int Minutes);

    /// <summary>The words of a message with a picture.</summary>
    public sealed record Illustrated(string image, string href, string text);

    public static void Make(WorldDraft world)
    {
        foreach (SourceRow row in SourceTable.Read("mails"))
            world.Add(ToLetter(world, row));
    }

    private static Letter ToLetter(WorldDraft world, SourceRow row)
    {
        string text = Code(world, row.Text("text"));
        Goods? gift = row.Has("gift") ? row.Goods("gift") : null;
        (PaymentCategory? item, int code) = (gift?.Kind, gift?.Code ?? 0);
        string when = row.Text("when");
        int number = when == Following ? row.Number<int>("code") : 0;
        if (number > 0 && world.Rows<Letter>().Any(it => it.Number == number))
            throw row.Wrong("code", "as in a line above");
        if (!Exists(world, item, code))
            throw row.Wrong("gift", "which there is not");
        return new(new()
        {
            type = row.Choice<MessageType>("type"),
            subject = row.Has("subject") ? Code(world, row.Text("subject")) : Message.GIFT,
            description = row.Has("picture")
                ? Json.Write(new Illustrated(world.Addresses.Picture($"letter/{row.Text("picture")}"), row.Text("link"), text)) : text,
            provideItem = item,
            quantity = gift?.Quantity,
            provideItemSub = row.Has("grade") ? $"{row.Choice<CardGrade>("grade")}"
                : item == PaymentCategory.EVENT_SELECT_CARD ? $"{Message.CODE}{world.Find<EventSelectCardData>(code)!.name}" : null,
        }, number, code, when.StartsWith(Link, StringComparison.Ordinal) ? when : row.OneOf("when", First, Following, Daily, Membership, Account, Thanks),
            row.OneOf("from", "", "player") == "player", row.Number("lasts", 0));
    }

    private static bool Exists(WorldDraft world, PaymentCategory? item, int code) => item switch
    {
        PaymentCategory.PROFILE => world.Find<ProfileData>(code) is not null,
        PaymentCategory.MYLOBBY_BG => world.Find<LobbyBgData>(code) is not null,
        PaymentCategory.LIVE_THEME_CARD => world.Find<LiveThemeCardData>(code) is not null,
        PaymentCategory.SOUND => world.Find<LiveThemeSoundData>(code) is not null,
        PaymentCategory.VIDEO => world.Find<LiveThemeGifData>(code) is not null,
        PaymentCategory.ARTIST_PACK => world.Find<ArtistPackData>(code) is not null,
        PaymentCategory.EVENT_SELECT_CARD => world.Find<EventSelectCardData>(code) is not null,
        PaymentCategory.LIMITED_CARD_SELECT => world.Find<PointRewardData>(code) is { Offer: not null },
        _ => true,
    };

    private static string Code(WorldDraft world, string text) => $"{Message.CODE}{world.Texts.Add(text)}";
}

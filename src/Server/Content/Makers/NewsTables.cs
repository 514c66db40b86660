namespace Lumora.Server;

/// <summary>The news, once for each language. They are no table: the game asks for them anew and again.</summary>
public static class NewsTables
{
    private static readonly string[] Places = ["notice", "event", "lobby"], Badges = ["", "new", "popular", "deadline"];

    public static void Make(WorldDraft world)
    {
        foreach ((int place, SourceRow row) in SourceTable.Read("news").Index())
            foreach (Language language in Enum.GetValues<Language>())
                world.Add(ToNews(world, row, place, language));
    }

    private static News ToNews(WorldDraft world, SourceRow row, int index, Language language)
    {
        string place = row.OneOf("place", Places), badge = row.OneOf("badge", Badges);
        bool isInLobby = place == "lobby";
        string Words(string column) => row.Text(column).Split('|')[row.Text(column).Contains('|') ? (int)language : 0].Trim();
        long? end = row.Time("until", world.Today);
        return new()
        {
            ObjectID = index * 10 + (int)language + 1,
            targetLanguage = language,
            image = world.Addresses.Picture(isInLobby ? $"news/{row.Text("picture")}/{Words("tag")}/{Words("title")}/{Words("line")}" : $"event/{row.Text("picture")}/{Words("title")}"),
            uri = row.Text("link"),
            index = (short)index,
            textColor = row.Text("colour"),
            bannerLocate = (short)(isInLobby ? 1 : 0),
            bannerPosition = (short)(place == "event" ? 1 : 0),
            endAtuse = end is not null,
            newIconUse = badge == "new",
            popularIconUse = badge == "popular",
            deadlineIconUse = badge == "deadline",
            timeStartAt = row.Time("from", world.Today),
            timeEndAt = end,
        };
    }
}

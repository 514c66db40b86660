namespace Lumora.Server;

/// <summary>What the game itself brings along: its settings and texts, and the ready popups made of them.</summary>
public static class GameTables
{
    /// <summary>The texts of a ready popup lie at 90,000,000 + 1,000 times its number, each part for itself.</summary>
    private const int PopupTexts = 90_000_000, PopupRoom = 1000, MostPopups = 10_000, Icon = 101, Title = 201, Messages = 301, Buttons = 401;

    public static void Make(WorldDraft world)
    {
        world.Add(SourceTable.ReadData("language_builtin").Select(static row => new LanguageData { code = row.Number<short>("code"), value = row.Text("value") }));
        world.Add(SourceTable.ReadData("game_config_builtin").Select(static row => new GameConfigData
        {
            code32 = row.Number<int>("code"),
            stringValue = row.Has("stringValue") ? row.Text("stringValue") : null,
            integerValue = row.Has("integerValue") ? row.Number<int>("integerValue") : null,
            floatValue = row.Has("floatValue") ? row.Number<float>("floatValue") : null,
            booleanValue = row.Has("booleanValue") ? row.Text("booleanValue") == "true" : null,
        }));
        foreach (SourceRow row in SourceTable.ReadData("locale_builtin"))
            world.Texts.Add(row.Number<int>("code"), new LocaleData { jaJP = Unescape(row.Text("jaJP")), zhTW = Unescape(row.Text("zhTW")), koKR = Unescape(row.Text("koKR")) });
        world.Add(Popups(world.Texts));
    }

    private static IEnumerable<LocalePopupData> Popups(TextBook texts) =>
        from number in Enumerable.Range(0, MostPopups)
        let first = PopupTexts + number * PopupRoom
        where texts.Has(first + Title)
        select new LocalePopupData
        {
            code32 = number,
            icon = first + Icon,
            title = first + Title,
            messages = [.. Enumerable.Range(first + Messages, Buttons - Messages).TakeWhile(texts.Has)],
            buttons = [.. Enumerable.Range(first + Buttons, Buttons - Messages).TakeWhile(texts.Has)],
        };

    private static string Unescape(string text) => text.Replace("\\n", "\n").Replace("\\\"", "\"");
}

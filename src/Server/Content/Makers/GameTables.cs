namespace Lumora.Server;

/// <summary>What the game itself brings along: its settings and texts, and the ready popups made of them.</summary>
public static class GameTables
{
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
        world.Add(Enumerable.Range(0, LocalePopupData.MostBuiltIn).Select(number => LocalePopupData.OfTexts(number, world.Texts.Has)).OfType<LocalePopupData>());
    }

    private static string Unescape(string text) => text.Replace("\\n", "\n").Replace("\\\"", "\"");
}

namespace Lumora.Server;

/// <summary>What the game itself brings along: its settings and texts, and the ready popups made of them.</summary>
public static class GameTables
{
    public static void Make(WorldDraft world)
    {
        world.Add(BuiltInTables.Languages);
        GameConfigData[] settings = BuiltInTables.Settings;
        // The first of April comes every year.
        foreach (GameConfigData it in settings)
            if ((GameConfig)it.code32 is GameConfig.APRIL_FOOL_START_PERIOD or GameConfig.APRIL_FOOL_END_PERIOD)
                it.stringValue = $"{world.Today.Year}-{it.stringValue}";
        world.Add(settings);
        foreach (LocaleData text in BuiltInTables.Texts)
            world.Texts.Add(text.code32, text);
        foreach (LocaleData picture in BuiltInTables.Texts.Where(static it => it.jaJP is ['/', _, ..]))
            world.Texts.Add(picture.code32, world.Addresses.Picture(picture.jaJP![1..]));
        world.Add(Enumerable.Range(0, LocalePopupData.MostBuiltIn).Select(number => LocalePopupData.OfTexts(number, world.Texts.Has))
            .OfType<LocalePopupData>());
    }
}

namespace Lumora.Server;

/// <summary>What the game itself brings along: its settings and texts, and the ready popups made of them.</summary>
public static class GameTables
{
    public static void Make(WorldDraft world)
    {
        world.Add(BuiltInTables.Languages);
        world.Add(BuiltInTables.Settings);
        foreach (LocaleData text in BuiltInTables.Texts)
            world.Texts.Add(text.code32, text);
        foreach (LocaleData picture in BuiltInTables.Texts.Where(static it => it.jaJP is ['/', _, ..]))
            world.Texts.Add(picture.code32, world.Addresses.Picture(picture.jaJP![1..]));
        world.Add(Enumerable.Range(0, LocalePopupData.MostBuiltIn).Select(number => LocalePopupData.OfTexts(number, world.Texts.Has))
            .OfType<LocalePopupData>());
    }
}

namespace Lumora;

/// <summary>All cards that there are.</summary>
public abstract partial class CardControl : Catalogue<int, CardData, CardControl.Data>
{
    /// <summary>The cards that play in rehearsals, by their groups.</summary>
    public static Dictionary<int, List<int>> RehearsalMAP { get; private set; } = [];

    /// <summary>Groups, artists and sets must be open.</summary>
    public static new void Open()
    {
        Catalogue<int, CardData, Data>.Open();
        RehearsalMAP = Map.Values.Where(static card => card.Theme is { RehearsalTheme: true })
            .GroupBy(static card => card.GroupCode, static card => card.Code)
            .ToDictionary(static it => it.Key, static it => it.ToList());
    }

    public static new void Close()
    {
        Catalogue<int, CardData, Data>.Close();
        RehearsalMAP = [];
    }

    /// <summary>Null for 0 too: it stands for no card.</summary>
    public static new Data? Find(int code) => code == 0 ? null : Map.GetValueOrDefault(code);

    public static List<Data> FindToCardList(int groupCode) => [.. Map.Values.Where(card => card.GroupCode == groupCode)];

    public static List<Data> FindThemeToCardList(int themeCode) => [.. Map.Values.Where(card => card.ThemeCode == themeCode)];
}

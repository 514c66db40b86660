namespace Lumora;

/// <summary>The catalogue of artist groups: those that come with the program until the table of the login takes their place.</summary>
public abstract partial class GroupControl : Catalogue<int, GroupData, GroupControl.Data>
{
    /// <summary>How many emblems there are: groups of one major group share theirs.</summary>
    public static int GroupCount { get; private set; }

    /// <summary>The group of <see cref="ArtistControl.SpecialArtistCode"/>.</summary>
    public static int SpecialArtistGroupCode { get; set; }

    public static void SetBuiltIn()
    {
        Close();
        BuiltInData.Open<int, GroupData>(static () => BuiltInTables.FirstGroups, static row => row.code32);
        Storage<int, GroupData>.AddArray([.. BandInfo.ReadAll().Select(static band => new GroupData
        {
            code32 = band.Code,
            localeName = TextCodes.GroupNames + band.Code,
            cardLocaleName = TextCodes.GroupNames + band.Code,
            profileGroupName = TextCodes.GroupNames + band.Code,
            name = band.Name,
        })], static row => row.code32);
    }

    /// <summary>The artists must be open: the groups gather their members from them.</summary>
    internal static void OpenBuiltIn()
    {
        foreach (GroupData row in Storage<int, GroupData>.Values)
            row.memberCount = (short)ArtistControl.Map.Values.Count(artist => artist.GroupCode == row.code32);
        Catalogue<int, GroupData, Data>.Open();
    }

    /// <summary>The artists and the major groups must be open.</summary>
    public static new void Open()
    {
        Catalogue<int, GroupData, Data>.Open();
        foreach (Data group in Map.Values)
            AssetControl.AddDownloadPath(group.EmblemImagePath);
        GroupCount = Map.Values
            .Where(static group => group.EmblemIndex is not null && (group.MajorGroupCode < 1 || MajorGroupControl.Find(group.MajorGroupCode) is not null))
            .DistinctBy(static group => group.MajorGroupCode < 1 ? (0, group.Code) : (group.MajorGroupCode, 0))
            .Count();
        SortNames();
    }

    /// <summary>Finds each group's place by its name in the player's language; the table knows that of one language.</summary>
    public static void SortNames()
    {
        foreach ((int place, Data group) in Map.Values.OrderBy(static group => group.Name, LocaleControl.NameOrder)
            .ThenBy(static group => group.OrderIndexAlphabet).Index())
            group.OrderIndexAlphabet = (short)place;
    }

    public static new void Close()
    {
        Catalogue<int, GroupData, Data>.Close();
        GroupCount = SpecialArtistGroupCode = 0;
    }

    /// <summary>0 while there are none.</summary>
    public static int GetFirstGroupCode() => Map.Keys.FirstOrDefault();
}

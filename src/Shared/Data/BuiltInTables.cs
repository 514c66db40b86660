/*
 * Turns the tables that come with the program into arrays of the row classes. Each property hands
 * Read the name of a table and a function that makes one row of it, and Read runs that function
 * over what SourceTable.ReadData returns. No result is kept here: every access calls ReadData
 * again and makes new rows, so a change to a returned row does not show in the next access.
 */
namespace Lumora;

/// <summary>The tables below "assets/data": the game begins with them, and its server passes them on.</summary>
public static class BuiltInTables
{
    public static LocaleData[] Texts => Read("locale_builtin", static row => new LocaleData
    {
        code32 = row.Number<int>("code"),
        jaJP = Unescape(row.Text("jaJP")),
        zhTW = Unescape(row.Text("zhTW")),
        koKR = Unescape(row.Text("koKR")),
    });

    public static LanguageData[] Languages =>
        Read("language_builtin", static row => new LanguageData { code = row.Number<short>("code"), value = row.Text("value") });

    /// <summary>
    /// A value that the row does not have stays null, which keeps it apart from a real 0 or false.
    /// A boolean that is there counts as true only when it reads exactly "true".
    /// </summary>
    public static GameConfigData[] Settings => Read("game_config_builtin", static row => new GameConfigData
    {
        code32 = row.Number<int>("code"),
        stringValue = row.Has("stringValue") ? row.Text("stringValue") : null,
        integerValue = row.Has("integerValue") ? row.Number<int>("integerValue") : null,
        floatValue = row.Has("floatValue") ? row.Number<float>("floatValue") : null,
        booleanValue = row.Has("booleanValue") ? row.Text("booleanValue") == "true" : null,
    });

    /// <summary>The songs of the calibration and of a new player's first play, which no list shows.</summary>
    public static MusicData[] FirstSongs => Read("tutorial_music_builtin", static row => new MusicData
    {
        code = row.Number<short>("code"),
        isHidden = true,
        localeName = row.Number<int>("localeName"),
        localeDisplayGroupName = row.Number<int>("localeDisplayGroupName"),
        image = row.Text("image"),
        sound = row.Text("sound"),
        previewSound = row.Text("previewSound"),
        seqEasy = row.Text("seqEasy"),
        seqNormal = row.Text("seqNormal"),
        seqHard = row.Text("seqHard"),
    });

    /// <summary>Who plays them.</summary>
    public static GroupData[] FirstGroups =>
        Read("tutorial_group_builtin", static row => new GroupData { code32 = row.Number<int>("code"), localeName = row.Number<int>("localeName") });

    /// <summary>
    /// Group and place are both cut out of the code: 12003 gives group 12 and index 3. The
    /// remainder stays below 1000, so the cast to short loses nothing.
    /// </summary>
    public static ArtistData[] FirstArtists => Read("tutorial_artist_builtin", static row => new ArtistData
    {
        code32 = row.Number<int>("code"),
        group = row.Number<int>("code") / ArtistData.CodesOfGroup,
        index = (short)(row.Number<int>("code") % ArtistData.CodesOfGroup),
        emptyImageSmall = row.Text("emptyImageSmall"),
    });

    private static T[] Read<T>(string name, Func<SourceRow, T> make) => [.. SourceTable.ReadData(name).ConvertAll(row => make(row))];

    /// <summary>
    /// Texts write a line break as a backslash and n, and a quote as a backslash and a quote; other
    /// backslashes stay as they are.
    /// </summary>
    private static string Unescape(string text) => text.Replace("\\n", "\n").Replace("\\\"", "\"");
}

using System.Collections.Frozen;

namespace Lumora;

/// <summary>
/// The folders of the cache do not tell what they hold; those of the program's own content do. Pairs their names, and
/// converts paths and folders from one form to the other.
/// </summary>
public sealed class ChangeFolderName
{
    /// <summary>The folder that holds all others, in both forms.</summary>
    private const string Root = "zr", ChaosRoot = "asiudgasg";

    private static readonly FrozenDictionary<string, string> ToChaos = new Dictionary<string, string>
    {
        [Root] = ChaosRoot,
        ["data"] = "sdisgkdc",
        ["image"] = "asodhsg",
        ["seq"] = "aweid",
        ["sound"] = "dslkjfsdalhh",
        ["video"] = "soidhskd",
        ["soundfx"] = "aweoihsg",
        ["bgm"] = "yhiujhtghuhyth",

        ["preview"] = "asdlkasdqoweirypqwier",
        ["voice"] = "uhtngvh",
        ["voice_preview"] = "hidhhz",
        ["livetheme"] = "uhvyxz",
        ["livetheme_background"] = "piouypioiu",
        ["live"] = "zxczvxcvewg",
        ["photo"] = "awegawe",
        ["card"] = "wadceg",
        ["musiccontent"] = "6d738d1350",

        ["album"] = "woeiurty",
        ["artist_empty"] = "sdhgauwehdnu",
        ["artist_name"] = "vhydigygvd",
        ["artist_profile"] = "xcvzbnsdosi",
        ["bestcard"] = "foewghkc",
        ["cash_purchase_event"] = "iuhfdsxckjcxn",
        ["desc"] = "iuygbcoq",
        ["emblem"] = "aweoijs",
        ["event_mission"] = "tgnbf",
        ["extra_news"] = "hjhewydsuhds",
        ["extra_resource"] = "qywuqhquh",
        ["guide"] = "lkjoiulkj",
        ["help"] = "peacheeih",
        ["help_full"] = "rtrttyyuuio",
        ["hidden"] = "zxhbxzbh",
        ["icon"] = "bhfbfhbf",
        ["league_tip"] = "pithhdusf",
        ["lobby"] = "weoihxd",
        ["locale"] = "sdhsodcmxkdlsa",
        ["message"] = "sdoshdijxzb",
        ["music"] = "hcxjx",
        ["news"] = "jcbcbxufa",
        ["premiumpass"] = "eoijsl",
        ["product"] = "yhntgb",
        ["profile"] = "halwuiefjs",
        ["select_card"] = "plqaplqdkqpk",
        ["select_eventcard"] = "dlqpsxmplqaplqdkqpk",
        ["signature"] = "holkjb",
        ["starpass"] = "wehnshdk",
        ["sync"] = "ehdhxnm",
        ["theme_name"] = "agewfcbxhaa",
        ["title"] = "kswoks",
        ["update_notice"] = "pzoxicubyb",

        ["theme_type"] = "aoeiwhslc",
        ["grade"] = "uhex",
        ["special_grade"] = "hhhjn",
        ["background"] = "ygcyxha",
        ["background_anim"] = "shdisd",
        ["special_theme"] = "nyumy",
        ["space"] = "jmjmjg",
        ["collect_event"] = "ehhxhxhxhaha",
        ["item"] = "dhxaz",

        ["store"] = "wehgswoi",
        ["banner"] = "hufevcz",
        ["card_inven_expand"] = "mnmcnxmnmnjfh",
        ["card_pack"] = "ygfehccv",
        ["cardstore"] = "jklfds",
        ["coin"] = "uybhjsdhsvb",
        ["diamond"] = "zjhxcvasd",
        ["headphone"] = "hnu",
        ["menu"] = "oihweg",
        ["mystore"] = "nvbcn",
        ["purchase_event"] = "uhtguhg",
        ["recommend"] = "tyhjnvftyg",
        ["rhythm_point"] = "ewsxvccewfd",
        ["special"] = "trfvgytrf",
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, string> ToOrigin = ToChaos.ToFrozenDictionary(static pair => pair.Value, static pair => pair.Key);

    /// <summary>The cache lies directly below that folder under its readable name or, with <paramref name="forced"/>, under the other.</summary>
    public bool CheckRootFolderName(string rootPath, bool forced) =>
        Directory.Exists(Path.Combine(rootPath, Root)) || (forced && Directory.Exists(Path.Combine(rootPath, ChaosRoot)));

    /// <summary>Renames the cache directly below that folder, and all folders in it. Others may bear such names too and are none of ours.</summary>
    public void RecursiveChangeFolderName(string rootPath, bool isChangeChaos)
    {
        foreach (string name in (ReadOnlySpan<string>)[Root, ChaosRoot])
            if (Path.Combine(rootPath, name) is var cache && Directory.Exists(cache))
                Rename(cache, isChangeChaos ? ToChaos : ToOrigin);
    }

    /// <summary>The path with each of its names in the other form, beginning with a slash.</summary>
    public string Conversion(string path, bool originToChaos)
    {
        FrozenDictionary<string, string> names = originToChaos ? ToChaos : ToOrigin;
        return string.Concat(path.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Select(name => '/' + names.GetValueOrDefault(name, name)));
    }

    private static void Rename(string folder, FrozenDictionary<string, string> names)
    {
        foreach (string inner in Directory.GetDirectories(folder))
            Rename(inner, names);
        if (!names.TryGetValue(Path.GetFileName(folder), out string? changed))
            return;
        try
        {
            Directory.Move(folder, Path.Combine(Path.GetDirectoryName(folder)!, changed));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The other name is taken or the folder in use: it keeps the one it has.
        }
    }
}

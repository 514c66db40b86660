/*
 * Follows the way from a number in the address table to a full address, version, size and local
 * file, then checks two helpers for file addresses and folder names. Tests that need the table
 * call OpenTable, which fills the storage before opening the control. The folder test works on
 * real directories below the persistent folder.
 */
namespace Lumora.Tests.Data;

public sealed class AddressTablesTest : EngineTest
{
    /// <summary>
    /// Rows 1 and 2 share one address, so a lookup by address meets a duplicate; row 3 has neither
    /// a version nor isExist.
    /// </summary>
    private static void OpenTable()
    {
        Storage<long, URLs>.Open(
        [
            new() { code64 = 1, url = "http://h/a.png?v=1", version = "v=1", size = 100, isExist = true },
            new() { code64 = 2, url = "http://h/a.png?v=1", version = "v=1", size = 100, isExist = true },
            new() { code64 = 3, url = "http://h/c.png", size = 70 },
        ], static row => row.code64);
        URLsControl.Open();
    }

    [Fact]
    public void Numbers_stand_for_addresses_and_sizes()
    {
        Assert.Equal("", URLsControl.FindUrl("1"));
        OpenTable();
        // A known number becomes its address and an unknown one empty text, while text that is no
        // number, and null, pass through unchanged.
        Assert.Equal(["http://h/a.png?v=1", "", "x", null], new[] { "1", "9", "x", null }.Select(URLsControl.FindUrl));

        WWWFile.DownloadPath byCode = new(WWWFile.TYPE.Bytes, "1"), byUrl = new(WWWFile.TYPE.Bytes, "http://h/a.png?v=1");
        // The same file named by number and by address counts once, so the sum is 100. Null, the
        // unknown address and row 3, despite its size of 70, add nothing.
        Assert.Equal(100, URLsControl.GetFileSize([byCode, byUrl, byCode, null, new(WWWFile.TYPE.Bytes, "3"), new(WWWFile.TYPE.Bytes, "http://other")]));
        // Resolve rewrites the path object in place.
        URLsControl.Resolve(byCode);
        Assert.Equal(("http://h/a.png?v=1", "v=1", false), (byCode.Url, byCode.Version, byCode.Locations[0].noSave));
    }

    [Fact]
    public void An_address_tells_version_and_place_of_its_file()
    {
        OpenTable();
        string folder = AssetPathControl.PATH_FOLDER_IMAGE_CARD;
        WWWFile.DownloadPath card = AssetPathControl.ToImageReversePath("1", folder, "12", "_x");
        Assert.Equal((WWWFile.TYPE.ReverseTexture, folder + "12_x.i.bytes", "v=1"), (card.Type, card.FilePath, card.Version));
        Assert.EndsWith("/12v.mp4", AssetPathControl.ToVideoPath("http://h/v", folder, "12").FilePath);
        WWWFile.DownloadPath unnamed = AssetPathControl.ToImagePath("http://h/b?v=2", folder, "");
        // Without a name there is no file to write to, so the path has no version and is marked as
        // not to be saved.
        Assert.Equal((null, null, true), (unnamed.FilePath, unnamed.Version, unnamed.Locations[0].noSave));
        // An unknown number yields a placeholder address, not null.
        Assert.Equal("none://nowhere/unknwon/data.i.bytes", AssetPathControl.ToImagePath("9", folder, "9").Url);

        // The suffix goes before the extension, and the query stays at the end.
        Assert.Equal("http://h/a_koKR.png?v=1", AssetPathControl.ConvertImageURL("1", "koKR"));
        Assert.Equal("https://h/a_s.jpg", AssetPathControl.ConvertImageURL("https://h/a.jpg", "s"));
        Assert.Single(Errors);
    }

    /// <summary>
    /// The third slash is added only on request and only to file addresses; a bare path also gains
    /// the scheme, and other schemes stay as they are.
    /// </summary>
    [Theory]
    [InlineData("file://data/x", true, "file:///data/x")]
    [InlineData("file://data/x", false, "file://data/x")]
    [InlineData("file://", true, "file:///")]
    [InlineData("jar:x", true, "jar:x")]
    [InlineData("C:/a/b", true, "file:///C:/a/b")]
    public void Players_get_file_addresses_with_a_root(string text, bool isRootSlash, string expected) =>
        Assert.Equal(expected, MakeFileUrl.Rebuild(text, isRootSlash));

    [Fact]
    public void Only_our_own_folders_change_their_names()
    {
        ChangeFolderName names = new();
        // Slashes of both kinds are merged into single ones, one is put in front and the trailing
        // one dropped. Known folder names are replaced piece by piece, but the file name is not.
        Assert.Equal("/asiudgasg/asodhsg/aweoijs/loading.csv", names.Conversion(@"zr//image\emblem/loading.csv/", originToChaos: true));
        Assert.Equal("", names.Conversion("", originToChaos: false));

        string root = Path.Combine(AppFolders.Persistent, "image");
        foreach (string folder in (ReadOnlySpan<string>)["zr/image/card", "zr/video", "zr/soidhskd", "video"])
            Directory.CreateDirectory(Path.Combine(root, folder));
        Assert.True(names.CheckRootFolderName(root, forced: false));
        names.RecursiveChangeFolderName(root, isChangeChaos: true);
        // Names without a counterpart, such as video and soidhskd, stay even below a renamed
        // folder. Sorting is needed because the file system promises no order.
        Assert.Equal(["asiudgasg", "asiudgasg/asodhsg", "asiudgasg/asodhsg/wadceg", "asiudgasg/soidhskd", "asiudgasg/video", "video"],
            Directory.GetDirectories(root, "*", SearchOption.AllDirectories).Select(it => Path.GetRelativePath(root, it)).Order(StringComparer.Ordinal));
        // Once renamed, the root needs no further change unless the check is forced.
        Assert.False(names.CheckRootFolderName(root, forced: false));
        Assert.True(names.CheckRootFolderName(root, forced: true));
    }
}

/*
 * Tests the way from the manifest of the server to open tables and controls. The manifest names
 * each table with an address and a version; AssetControl fetches what is new, opens the storages
 * and then the controls that read them. Serve writes a packed table into a temporary folder and
 * enters it in the manifest, so it has to be called before Open. Open steps the engine until the
 * state is Done or Except.
 */
using System.Security.Cryptography;
using Lumora.Tests.Net;
using Lumora.Tests.Views;
using STATE = Lumora.AssetControl.STATE;

namespace Lumora.Tests.Data;

/// <summary>The road that opens the static data of a login.</summary>
public sealed class OpeningTest : ViewsTest
{
    private readonly StandInServer server = new();
    private readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;
    /// <summary>
    /// The constructor registers this one object and the tests change it afterwards, so what a
    /// login receives is its content at that time. The address of the CDN is an entry like those of
    /// the tables, under a key of its own.
    /// </summary>
    private readonly AssetContext manifest = new() { version = 5, context = new() { [AssetContext.CdnAddress] = new("http://cdn/", 1) } };

    public OpeningTest() => server.On("Platform.checkAssetBundle", manifest);

    public override void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>Puts a table on the server.</summary>
    private void Serve(string name, string rows, int version = 1)
    {
        using Aes aes = PayloadAes.Create(CipherMode.ECB, AppSettings.PayloadKey);
        ServeFile(name, TableFile.Pack(rows, aes.CreateEncryptor()), version);
    }

    /// <summary>
    /// Takes any bytes, so that a test can also serve a file that is no proper table. Serving a
    /// name again replaces its entry.
    /// </summary>
    private void ServeFile(string name, byte[] content, int version = 1)
    {
        string path = Path.Combine(folder, name);
        File.WriteAllBytes(path, content);
        manifest.context![name] = new("file://" + path, version);
    }

    private static void Open(bool requireTryDownload = false)
    {
        // With requireTryDownload set, this wait ends only if nothing has to be downloaded, since
        // TryDownload is not called here.
        AssetControl.Open(requireTryDownload);
        StepUntil(static () => AssetControl.State is STATE.Done or STATE.Except);
    }

    [Fact]
    public void Tables_come_once_and_every_control_reads_them()
    {
        // Holds one value that cannot be read, "[5,x]", among good ones. It may cost a line in the
        // log but must not stop the opening.
        Serve(nameof(GameConfigData),
            """[{"code":10101,"integerValue":7}, {"code":15802,"integerValue":30}, {"code":40002,"stringValue":"[5,x]"}, {"code":40001,"integerValue":101}]""");
        Serve(nameof(ArtistData), """[{"code":101,"group":18,"position":2,"orderIndex":1}]""");
        Serve(nameof(GroupData), """[{"code":18,"equipableSlot":2}]""");
        Serve(nameof(CardData), """[{"code":1},{"code":2}]""");
        // A table that the program does not know is passed over without an error.
        Serve("TableOfAnotherVersion", "[]");
        Open();

        Assert.Equal((STATE.Done, 1f, true), (AssetControl.State, AssetControl.Progress, AssetControl.IsDownloading));
        Assert.Equal(("http://cdn/", 5, 5), (AssetControl.CdnAddress, AssetControl.Bundle!.version, Client.assetVersion));
        // 7 comes from the row 10101; no row sets the other level, so it has its default.
        Assert.Equal((7, 99), (InventoryControl.MaxCardLevel, InventoryControl.MaxRCardLevel));
        Assert.Equal([0, 30, 0], InventoryControl.ThemeAbilityValues);
        Assert.Equal((24, 18, 2), (InventoryControl.GradeThemeBonusMap.Count, GroupControl.SpecialArtistGroupCode, CardControl.Map.Count));
        // The group has two slots, and orderIndex 1 puts the artist into the second; the first
        // stays null.
        Assert.Equal([null, 101], GroupControl.Find(18)!.ArtistList.Select(static artist => artist?.Code));
        // Only the wrong setting is worth a line.
        Assert.Contains(nameof(GameConfig.SPECIAL_GROUP_NEW_THEME), Assert.Single(Errors));

        // The server has nothing new to say, and its files are gone.
        server.On("Platform.checkAssetBundle", (object?)null);
        // Without the files, the second opening can only succeed from the copies that the first
        // one stored.
        Directory.Delete(folder, recursive: true);
        // Dispose deletes this folder and would throw if it were gone.
        Directory.CreateDirectory(folder);
        Open(requireTryDownload: true);
        Assert.Equal((STATE.Done, false, 2), (AssetControl.State, AssetControl.IsDownloading, CardControl.Map.Count));

        AssetControl.Close();
        Assert.Equal((STATE.None, 0f, false, 0), (AssetControl.State, AssetControl.Progress, Storage<int, CardData>.IsOpened, CardControl.Map.Count));
    }

    [Fact]
    public void A_download_waits_for_the_player_and_its_failure_keeps_no_other_table_away()
    {
        Serve(nameof(CardData), """[{"code":1}]""");
        // Opening stops before the download until TryDownload is called. Ten further steps change
        // nothing, and no row is loaded meanwhile.
        AssetControl.Open(requireTryDownload: true);
        StepUntil(static () => AssetControl.IsDownloading);
        Step(10);
        Assert.Equal((STATE.OpenStorage, 0), (AssetControl.State, Storage<int, CardData>.Count));
        AssetControl.TryDownload();
        StepUntil(static () => AssetControl.State == STATE.Done);
        Assert.Equal(1, Storage<int, CardData>.Count);

        // The entry is removed and served again below, so that the table that fails is entered
        // ahead of the good one.
        manifest.context!.Remove(nameof(CardData));
        manifest.context[nameof(ThemeData)] = new("file:///nowhere/theme.bin", 1);
        Serve(nameof(CardData), """[{"code":1},{"code":2}]""", version: 2);
        Open();
        // The new card rows are loaded although the theme failed, but the state is Except and the
        // controls stay closed.
        Assert.Equal((STATE.Except, 2), (AssetControl.State, Storage<int, CardData>.Count));
        Assert.False(CardControl.IsOpened);
    }

    [Fact]
    public void A_damaged_table_is_named_and_fetched_again()
    {
        // Two kinds of damage: bytes that cannot be unpacked leave the table closed, while an
        // object in place of a list of rows leaves it open. Either way the opening itself ends as
        // Done.
        ServeFile(nameof(CardData), [1, 2, 3]);
        ServeFile(nameof(ThemeData), TableFile.Pack("{}", CipherSimple.createEncryptor()));
        Open();
        Assert.Equal((STATE.Done, false, true), (AssetControl.State, Storage<int, CardData>.IsOpened, Storage<int, ThemeData>.IsOpened));
        // Reduces each error to the name of its table. A text that names neither stays whole and
        // shows up in the failed comparison.
        Assert.Equal([nameof(CardData), nameof(ThemeData)],
            Errors.Select(static text => text.Contains(nameof(CardData)) ? nameof(CardData) : text.Contains("TYPE:ThemeData") ? nameof(ThemeData) : text));

        // The version is still 1, so this passes only if the damaged file was not kept as the
        // valid copy.
        Serve(nameof(CardData), """[{"code":1}]""");
        Open();
        Assert.Single(CardControl.Map);
    }

    [Fact]
    public void Without_a_manifest_the_player_has_to_try_again()
    {
        // A version left from before must fall back to 0 when no manifest comes and none is
        // stored.
        Client.assetVersion = 3;
        server.On("Platform.checkAssetBundle", (object?)null);
        Open();
        Assert.Equal((STATE.Except, 0), (AssetControl.State, Client.assetVersion));

        // A manifest without a context is worth no more than none at all.
        server.On("Platform.checkAssetBundle", new AssetContext());
        Open();
        Assert.Equal((STATE.Except, 0), (AssetControl.State, Client.assetVersion));
    }
}

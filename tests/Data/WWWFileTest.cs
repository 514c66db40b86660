/*
 * Loads files from a local test server through WWWFile and checks what ends up on disk, in memory
 * and with the callbacks. Load builds a request for a path under Folder, and Wait steps frames
 * until its data is done. While server.IsHeld is set the answers are kept back, so loads can be
 * cancelled, shared or queued before they end; server.Asked lists the requests that arrived.
 * WWWFile keeps its queue and memory in statics, so the base class has to terminate it after each
 * test.
 */
using System.Text;

namespace Lumora.Tests.Data;

public sealed class WWWFileTest : EngineTest
{
    private static readonly string Folder = Path.Combine(AppFolders.Persistent, "files");
    private static readonly byte[] Picture = Pictures.ToPng(new("small", 3, 2));

    private readonly FileServer server = new();

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Without a version the location is marked noSave, as there would be nothing to compare a kept
    /// file with.
    /// </summary>
    private WWWFile.Result Load(string name, WWWFile.TYPE type = WWWFile.TYPE.Bytes, string? key = null, string? version = "v=1", uint options = 0,
        WWWFile.ORDER order = WWWFile.ORDER.Default, WWWFile.OnResultCallback? callback = null) =>
        WWWFile.Load(type, key, Path.Combine(Folder, name), version, WWWFile.Location.CreateNet(server.Url + name, noSave: version is null), options, order,
            callback);

    private static WWWFile.Data Wait(WWWFile.Result load)
    {
        StepUntil(() => load.Value.IsDone);
        return load.Value;
    }

    [Fact]
    public void A_file_is_fetched_once_for_each_version()
    {
        server.Files["song"] = "one"u8.ToArray();
        // The operands run from left to right: the first load fetches from location 0, the second
        // finds the file on disk with a fitting .ver beside it.
        Assert.Equal((0, "one"), (Wait(Load("song")).SucceedLocation, Wait(Load("song")).Utf8));
        Assert.Equal("v=1", File.ReadAllText(Path.Combine(Folder, "song.ver")));
        Assert.Equal("one", Wait(Load("song", options: WWWFile.OPTION_GET_FILE_SIZE)).Utf8);
        Assert.Single(server.Asked);

        server.Files["song"] = "two!"u8.ToArray();
        // SAVE_ONLY puts the file on disk without handing out its bytes, so Raw is null while
        // FileSize is 4, the length of "two!".
        WWWFile.Data newer = Wait(Load("song", version: "v=2", options: WWWFile.OPTION_SAVE_ONLY | WWWFile.OPTION_GET_FILE_SIZE | WWWFile.OPTION_PROGRESS));
        Assert.Equal((true, null, 4, 1f), (newer.IsSucceed, newer.Raw, newer.FileSize, newer.Progress));
        WWWFile.Result known = Load("song", version: "v=2", options: WWWFile.OPTION_SAVE_ONLY);
        Assert.True(known.Value.IsSucceed, "What is there needs no frame");

        // The server has no such file. A failed load leaves nothing behind that would satisfy the
        // next one, so both of them ask.
        Wait(Load("news", version: null));
        Assert.False(Wait(Load("news")).IsSucceed);
        Assert.Equal(["song", "song", "news", "news"], server.Asked);
    }

    [Fact]
    public void Places_are_tried_in_their_order_until_one_has_the_file()
    {
        (server.Files["b.ver"], server.Files["c.ver"]) = ("v=0"u8.ToArray(), "v=1"u8.ToArray());
        (server.Files["b"], server.Files["c"]) = ("old"u8.ToArray(), "new"u8.ToArray());
        // The first address cannot be loaded, b.ver says v=0 where v=1 is wanted, c fits, and so d
        // is not needed.
        WWWFile.Location[] places = WWWFile.Location.CreateSimple(["none://a", server.Url + "b", server.Url + "c", server.Url + "d"])!;
        WWWFile.Data data = Wait(WWWFile.LoadFrom_File_or_Location(WWWFile.TYPE.Bytes, Path.Combine(Folder, "x"), "v=1", places, 0, WWWFile.ORDER.Solo, null));
        Assert.Equal(("new", server.Url + "c"), (data.Utf8, data.Url));

        data = Wait(Load("gone"));
        Assert.Contains("404", data.Error);
        Assert.Contains(Logged, it => it.Text.Contains("WWWFILE_ERROR_LOCATION:" + server.Url + "gone"));
        // With null for the places the load is done at once: it has not succeeded, yet it carries
        // no error.
        WWWFile.Result nothing = WWWFile.LoadFrom_Location(WWWFile.TYPE.Bytes, null, 0, WWWFile.ORDER.Default, null);
        Assert.Equal((true, false, null), (nothing.Value.IsDone, nothing.Value.IsSucceed, nothing.Value.Error));
    }

    [Fact]
    public void A_file_that_cannot_be_kept_still_serves_who_wants_to_see_it()
    {
        server.Files["full"] = "x"u8.ToArray();
        // A folder at the file's own path makes the saving fail. The load that hands out bytes
        // still has them from the server; the one that only saves has achieved nothing and fails.
        // Each logs the exception, hence two.
        Directory.CreateDirectory(Path.Combine(Folder, "full"));
        Assert.Equal("x", Wait(Load("full")).Utf8);
        Assert.False(Wait(Load("full", options: WWWFile.OPTION_SAVE_ONLY)).IsSucceed);
        Assert.Equal(2, Logged.Count(it => it.Text.Contains("WWWFILE_EXCEPT_LOCATION")));
    }

    /// <summary>
    /// ReverseTexture keeps the picture's bytes back to front on disk, Texture keeps them as they
    /// came. Both must be readable from there, which the second load shows by asking the server
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(WWWFile.TYPE.Texture, false)]
    [InlineData(WWWFile.TYPE.ReverseTexture, true)]
    public void A_damaged_picture_is_fetched_again(WWWFile.TYPE type, bool isReversed)
    {
        server.Files["face"] = Picture;
        Assert.Equal(3, Wait(Load("face", type)).Texture!.Width);
        string file = Path.Combine(Folder, "face");
        Assert.Equal(isReversed ? [.. Picture.Reverse()] : Picture, File.ReadAllBytes(file));
        Assert.Equal(2, Wait(Load("face", type)).Texture!.Height);
        Assert.Single(server.Asked);

        // The version still fits but the content is no picture, so the load has to drop the kept
        // file and fetch again. When the server itself sends no picture, as for v=2, the load
        // fails.
        File.WriteAllText(file, "<html>");
        Assert.True(Wait(Load("face", type)).IsLoaded);
        server.Files["face"] = "<html>"u8.ToArray();
        Assert.False(Wait(Load("face", type, version: "v=2")).IsSucceed);
    }

    [Fact]
    public void Who_asks_for_the_same_address_shares_one_load()
    {
        server.Files["face"] = Picture;
        server.IsHeld = true;
        List<int> heard = [];
        WWWFile.Result first = Load("face", WWWFile.TYPE.Texture, "k", callback: _ => heard.Add(1));
        // The key alone decides who shares: this one asks for Bytes but joins the load of the
        // first and so gets its Texture.
        WWWFile.Result second = Load("face", WWWFile.TYPE.Bytes, "k", callback: _ => heard.Add(2));
        // A callback that throws must not keep the others from being told; it leaves one logged
        // error.
        Load("face", WWWFile.TYPE.Texture, "k", callback: _ => throw new InvalidOperationException("my own fault"));
        // Cancelling silences this caller only. The load goes on, since others still hold the same
        // key.
        first.Cancel(isValueCancel: true);
        server.IsHeld = false;
        Assert.NotNull(Wait(second).Texture);
        // Being done and being told are separate steps: the callbacks wait for the next
        // WWWFile.Update. For a file that is already in memory, as in the load after it, the
        // callback runs within Load itself.
        Assert.Empty(heard);
        WWWFile.Update();
        Assert.Equal([2], heard);
        Load("face", WWWFile.TYPE.Texture, "k", callback: _ => heard.Add(3));
        Assert.Equal([2, 3], heard);
        Assert.Single(server.Asked);
        Assert.Single(Errors);
        // The weight of a picture comes from its size, 3 * 2 * 4 = 24, and counts once for all who
        // share it.
        Assert.Equal(3 * 2 * 4, WWWFile.RamCacheMap!.WeightCurrent);
    }

    [Fact]
    public void Memory_keeps_what_was_given_back_and_forgets_what_was_cancelled_or_failed()
    {
        server.Files["face"] = Picture;
        WWWFile.Result face = Load("face", WWWFile.TYPE.Texture, "face");
        Wait(face);
        // Close gives back the only reference. The count falls to 0, but the entry stays as
        // uncommitted, and the next request from memory gets the very same data object.
        face.Close();
        Assert.Equal((0, 1), (WWWFile.GetRamCacheRefCount("face"), WWWFile.RamCacheMap!.UncommitCount));
        Assert.Same(face.Value, WWWFile.LoadFrom_Ram("face", null).Value);
        Assert.Equal("WWWFILE_RAMCACHE_NOT_FOUND", WWWFile.LoadFrom_Ram("other", null).Value.Except?.Message);

        server.IsHeld = true;
        bool isHeard = false;
        WWWFile.Result slow = Load("slow", key: "slow", callback: _ => isHeard = true);
        // Nobody else holds this key, so the data ends at once as "Canceled" and its entry is
        // gone: -1 means no entry, unlike the 0 above for an entry that nobody uses.
        slow.Cancel(isValueCancel: true);
        Assert.Equal((true, "Canceled", -1), (slow.Value.IsDone, slow.Value.Error, WWWFile.GetRamCacheRefCount("slow")));
        // The server still holds its answer, so the queue can empty only when the cancelled load
        // is dropped.
        StepUntil(() => WWWFile.GetLoadWaitCount() == 0);
        Assert.False(isHeard);
    }

    [Fact]
    public void A_memory_full_of_files_in_use_takes_no_more_and_refuses_nobody()
    {
        // None of the three loads is closed, so no entry can make room for another: two are kept,
        // and the remaining one is served without being kept.
        WWWFile.Capacity = 2;
        foreach (string name in (ReadOnlySpan<string>)["a", "b", "c"])
            server.Files[name] = Encoding.UTF8.GetBytes(name);
        WWWFile.Result[] loads = [Load("a", key: "a"), Load("b", key: "b"), Load("c", key: "c")];
        Assert.Equal("abc", string.Concat(loads.Select(static load => Wait(load).Utf8)));
        Assert.Equal(2, WWWFile.RamCacheMap!.Count);
    }

    [Fact]
    public void Eight_loads_run_at_once_and_the_foremost_come_first()
    {
        server.IsHeld = true;
        // These fill the eight places for running loads, and the held server keeps them there.
        for (int i = 0; i < 8; i++)
            Load($"{i}");
        List<string> ended = [];
        // With no places to try, each of these ends as soon as it gets its turn, so the order of
        // the callbacks is the order of the turns.
        foreach ((string name, WWWFile.ORDER order) in (ReadOnlySpan<(string, WWWFile.ORDER)>)[("a", WWWFile.ORDER.Default), ("b", WWWFile.ORDER.Default),
            ("x", WWWFile.ORDER.Foremost), ("y", WWWFile.ORDER.Foremost), ("solo", WWWFile.ORDER.Solo)])
            WWWFile.LoadFrom_Location(WWWFile.TYPE.Bytes, null, 0, order, _ => ended.Add(name));
        Step(30);
        // 8 held and 5 added make 13; Solo needs no free place among the eight and has already
        // ended, which leaves 12.
        Assert.Equal(12, WWWFile.GetLoadWaitCount());
        Assert.Equal(["solo"], ended);
        server.IsHeld = false;
        StepUntil(() => WWWFile.GetLoadWaitCount() == 0);
        // Foremost goes to the head of the queue, so y, which came later, overtakes x. Default
        // goes to the end, so a stays before b.
        Assert.Equal(["solo", "y", "x", "a", "b"], ended);
    }

    [Fact]
    public void Nobody_hears_of_stopped_loads_and_new_ones_run()
    {
        server.Files["a"] = "a"u8.ToArray();
        bool isHeard = false;
        server.IsHeld = true;
        // Half of them share one key and half have none, so both kinds are stopped before they are
        // done.
        for (int i = 0; i < 12; i++)
            Load("gone", key: i % 2 == 0 ? "gone" : null, callback: _ => isHeard = true);
        WWWFile.StopTasks();
        server.IsHeld = false;
        Assert.Equal("a", Wait(Load("a")).Utf8);
        // Delivers whatever became due in the last frame, so that a late callback could not slip
        // past the check.
        WWWFile.Update();
        Assert.False(isHeard);
    }

    [Fact]
    public void What_ships_with_the_program_is_read_from_there_while_it_is_new_enough()
    {
        WWWFile.Location.BuiltInVersion = 3;
        try
        {
            // The b in the address is compared with BuiltInVersion: 3 is not above 3, so the file
            // is read from the program's own folder, while b=4 below is too new for that.
            WWWFile.DownloadPath sound = AssetPathControl.ToSoundPath("http://host/x?b=3", AssetPathControl.PATH_FOLDER_SOUND, "12", "_s");
            Assert.Equal(AppFolders.Persistent + "/asiudgasg/dslkjfsdalhh/12_s.a.bytes", sound.FilePath);
            Assert.Equal("file://" + AppFolders.StreamingAssets + "/zr/sound/12_s.a.bytes", WWWFile.DownloadPath.GetFileInstalledUri(sound, true));
            Assert.False(WWWFile.DownloadPathExists(sound));
            Assert.False(AssetPathControl.ToSoundPath("http://host/x?b=4", AssetPathControl.PATH_FOLDER_SOUND, "13").IsBuiltIn);
            // A b that is no number counts as not built in.
            Assert.False(WWWFile.Location.IsBuiltIn("b=x"));
            Assert.Single(Logged);
        }
        finally
        {
            // The value is static and would reach into later tests, so it is put back even if an
            // assertion fails.
            WWWFile.Location.BuiltInVersion = 0;
        }
    }

    [Fact]
    public void Rows_with_one_address_share_the_first_ones_file()
    {
        // Both rows are shared and have the same address, so the second is linked to the first and
        // gives up /B/y for /A/x.
        WWWFile.DownloadPath first = new(WWWFile.TYPE.Texture, "http://h/a?v=1", "/A/x", "v=1", shared: true),
        second = new(WWWFile.TYPE.Texture, "http://h/a?v=1", "/B/y", "v=1", shared: true);
        Assert.Equal((false, true, "/A/x"), (first.IsLinked, second.IsLinked, second.FilePath));
        HashSet<string> seen = [];
        // A refused address leaves no mark in seen: the next call with the same set still gets
        // NotInstalled.
        Assert.Equal(WWWFile.DownloadPath.STATUS.InvalidUrl, first.CheckStatus(first.Url, static _ => false, seen));
        Assert.Equal(WWWFile.DownloadPath.STATUS.NotInstalled, first.CheckStatus(first.Url, null, seen));
        Assert.Equal(WWWFile.DownloadPath.STATUS.Linked, second.CheckStatus(first.Url, null, seen));
        // \a\X differs from /A/x only in slashes and case, so it counts as the same file, already
        // in seen. This row is not shared, so it is a duplicate instead of a link.
        Assert.Equal(WWWFile.DownloadPath.STATUS.Duplicated,
            new WWWFile.DownloadPath(WWWFile.TYPE.Bytes, first.Url, @"\a\X", "v=1", shared: false).CheckStatus(first.Url, null, seen));
    }
}

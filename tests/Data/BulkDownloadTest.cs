using Lumora.Tests.Net;
using Lumora.Tests.Views;
using STATE = Lumora.AssetControl.STATE;

namespace Lumora.Tests.Data;

/// <summary>The files that the tables speak of, from their listing to the machine.</summary>
public sealed class BulkDownloadTest : ViewsTest
{
    /// <summary>
    /// The smallest total that brings up the question: 0.1 * 1,048,576 bytes, rounded up. One byte
    /// less downloads without asking.
    /// </summary>
    private const int AskedFrom = 104_858;

    private readonly StandInServer game = new();
    private readonly FileServer files = new();

    public BulkDownloadTest() => LocaleControl.Open();

    public override void Dispose()
    {
        files.Dispose();
        game.Dispose();
        base.Dispose();
    }

    private string Icon(int code) => $"{files.Url}{code}.png?v=1";

    /// <summary>Icons of these sizes; 0 for one that the table of addresses does not know.</summary>
    private void OpenWith(params (int Code, long Size)[] icons)
    {
        // Only icons with a size enter the address table. Their resource row then holds just the
        // number, while an icon of size 0 carries its full address there.
        files.Files["urls"] = TableFile.Pack(Json.Write(icons.Where(static it => it.Size > 0)
            .Select(it => new URLs { code64 = it.Code, url = Icon(it.Code), version = "v=1", size = it.Size, isExist = true })),
                CipherSimple.createEncryptor());
        files.Files["resources"] = TableFile.Pack(Json.Write(icons.Select(it =>
            new ExtraResourceData { code = (short)it.Code, url = it.Size > 0 ? $"{it.Code}" : Icon(it.Code) })), CipherSimple.createEncryptor());
        game.On("Platform.checkAssetBundle", new AssetContext
        {
            version = 7,
            context = new() { [AssetContext.CdnAddress] = new("http://cdn/", 1), [nameof(URLs)] = new(files.Url + "urls", 1),
                [nameof(ExtraResourceData)] = new(files.Url + "resources", 1) },
        });
        AssetControl.Open(requireTryDownload: false);
        StepUntil(static () => AssetControl.State == STATE.Done);
        // The tables were fetched from the same server; clearing the record leaves only icon
        // requests to count.
        files.Asked.Clear();
        // Loading ended in Done, so without this reset a later wait for Done would pass before any
        // download.
        AssetControl.State = STATE.None;
    }

    private void Serve(params int[] codes)
    {
        foreach (int code in codes)
            files.Files[Icon(code)[files.Url.Length..]] = [1];
    }

    [Fact]
    public void What_is_missing_comes_smallest_first_and_only_once()
    {
        Serve(201, 202, 203, 204);
        string known = AssetPathControl.PATH_FOLDER_IMAGE_ICON + "204.i.bytes";
        Directory.CreateDirectory(Path.GetDirectoryName(known)!);
        File.WriteAllText(known, "");
        // A file counts as present through the version noted beside it, which keeps 204 off the
        // list although its content is empty.
        File.WriteAllText(WWWFile.MakeVersionPath(known), "v=1");
        OpenWith((201, 300), (202, 0), (203, 10), (204, 99));
        // The unknown size counts as 0 and comes first, followed by 10 and 300; the total is 310.
        Assert.Equal([Icon(202), Icon(203), Icon(201)], AssetControl.DownloadPathList!.Select(static path => path.Url));
        Assert.Equal(310, AssetControl.DownloadedSize);

        AssetControl.StartResourceDownload();
        StepUntil(static () => AssetControl.State == STATE.Done);
        Assert.Equal((true, 7, 1f), (AssetControl.IsResourceDownloadComplete, AssetControl.InstalledAssetVersion, AssetControl.Progress));
        Assert.Equal(3, files.Asked.Count);
        Assert.Null(Popup.Focused);
    }

    [Fact]
    public void A_large_download_waits_for_the_player_and_can_be_wanted_later()
    {
        Serve(201);
        OpenWith((201, AskedFrom));
        AssetControl.StartResourceDownload();
        Step(2);
        Assert.Contains("0.1", Popup.Focused!.MessageString);
        Popup.Focused.OnBack();
        StepUntil(static () => AssetControl.State == STATE.RejectDownload);
        // Enough steps for a wrongly started request to show up.
        Step(30);
        Assert.Empty(files.Asked);

        // Asks again after the refusal, and this time the answer lets the download go on.
        AssetControl.OnDownloadConfirm();
        Popup.Focused!.OnOk();
        StepUntil(static () => AssetControl.State == STATE.Done);
        Assert.Single(files.Asked);
    }

    [Fact]
    public void One_file_that_fails_ends_it_and_the_next_try_fetches_the_rest()
    {
        Serve(201);
        // The total is 5 + 104,852 = 104,857, one byte below the limit, so no question interrupts
        // the test.
        OpenWith((201, 5), (202, AskedFrom - 6));
        AssetControl.StartResourceDownload();
        StepUntil(static () => AssetControl.State == STATE.Except);
        Assert.False(AssetControl.IsResourceDownloadComplete);
        Assert.Contains(Logged, it => it.Text.Contains("DOWNLOAD_FAILED") && it.Text.Contains("202"));

        Serve(202);
        OpenWith((201, 5), (202, AskedFrom - 6));
        // Icon 201 was stored before the failure, so the rebuilt list holds only 202.
        Assert.Equal(Icon(202), Assert.Single(AssetControl.DownloadPathList!).Url);
        AssetControl.StartResourceDownload();
        // Closing right after the start must stop the run for good: the state is None and stays so
        // over the following steps.
        AssetControl.Close();
        Step(30);
        Assert.Equal(STATE.None, AssetControl.State);
    }

    /// <summary>
    /// The scheme is compared without regard to case, and ftp counts as an address of the web;
    /// local files, plain numbers and null do not.
    /// </summary>
    [Theory]
    [InlineData("HTTPS://x", true)]
    [InlineData("ftp://x", true)]
    [InlineData("file:///x", false)]
    [InlineData("12", false)]
    [InlineData(null, false)]
    public void Only_addresses_of_the_web_are_fetched(string? url, bool isFetched) => Assert.Equal(isFetched, AssetControl.DownloadUrlChecker(url));
}

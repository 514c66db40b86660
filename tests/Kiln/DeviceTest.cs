/*
 * Checks what the engine keeps on disk and fetches over the network: preferences, secrets, the
 * folder they lie in, dates by culture and HTTP requests. The storage tests write, call
 * Engine.Reset to drop what is in memory, and read again, so that the answer must come from the
 * files. Some put a file, a directory or a lock in the way and check that the engine moves to a
 * copy or falls back on a second file. Tests that change AppFolders.Persistent put it back, since
 * it is shared state. The request tests talk to a TestServer and step frames through Finish.
 */
using System.Globalization;
using System.Text;

namespace Lumora.Tests.Kiln;

public class DeviceTest : EngineTest
{
    /// <summary>
    /// Looks up the folder at each call, so after AppFolders has moved to a copy the same name
    /// leads into that copy.
    /// </summary>
    private static string Home(string name) => Path.Combine(AppFolders.Persistent, name);

    [Fact]
    public void Preferences_are_on_disk_at_the_end_of_the_frame()
    {
        Prefs.SetInt("i", 7);
        Prefs.SetFloat("f", 0.25f);
        Prefs.SetText("t", "여름 \"夏\"");
        Prefs.SetInt("gone", 1);
        Prefs.Delete("gone");
        // Nobody calls Save here: the step alone has to write the file.
        Step();

        Engine.Reset();
        Assert.Equal((7, 0.25f, "여름 \"夏\""), (Prefs.GetInt("i"), Prefs.GetFloat("f"), Prefs.GetText("t")));
        Assert.Equal((9, false), (Prefs.GetInt("gone", 9), Prefs.Has("gone")));
        Assert.False(File.Exists(Home("preferences.json.tmp")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_folder_to_write_in_the_game_plays_on_and_keeps_nothing(bool isChosen)
    {
        const string DataHome = "XDG_DATA_HOME";
        string home = AppFolders.Persistent, file = Home("in the way");
        string? dataHome = Environment.GetEnvironmentVariable(DataHome);
        AppFolders.Open();
        Assert.Equal((home, true), (AppFolders.Persistent, AppFolders.IsPersistent));
        // A plain file cannot have folders beneath it, so a home below it cannot be made, whatever
        // rights the user has.
        File.WriteAllText(file, "");
        try
        {
            // Without a choice it is the system that names the folder.
            Environment.SetEnvironmentVariable(DataHome, file);
            AppFolders.Persistent = isChosen ? Path.Combine(file, "home") : null!;
            AppFolders.Open();
            Assert.False(AppFolders.IsPersistent);
            Prefs.SetInt("i", 7);
            Prefs.Save();
            // Noted before Close, which must delete this stand-by folder; until then preferences
            // can still be written there.
            string copy = AppFolders.Persistent;
            Assert.True(File.Exists(Home("preferences.json")));
            AppFolders.Close();
            Assert.False(Directory.Exists(copy));
        }
        finally
        {
            // The variable belongs to the whole process and would send later tests to the blocked
            // folder if it stayed.
            Environment.SetEnvironmentVariable(DataHome, dataHome);
            AppFolders.Persistent = home;
        }
    }

    [Fact]
    public void Of_a_folder_that_can_only_be_read_the_game_has_all_files_that_the_player_needs()
    {
        string home = AppFolders.Persistent;
        // One file lies in a subfolder, so copying only the top level would not pass.
        string[] files = ["preferences.json", Path.Combine("server", "players.db")];
        foreach (string file in files)
            SafeFile.Write(Home(file), "kept"u8);
        // Nothing can be written in its place.
        Directory.CreateDirectory(Home($"{Environment.ProcessId}.tmp"));
        // The directory just made occupies a name that Open needs for writing, which makes the
        // folder count as one that can only be read.
        AppFolders.Open();
        Assert.NotEqual(home, AppFolders.Persistent);
        Assert.All(files, static file => Assert.Equal("kept", File.ReadAllText(Home(file))));
        AppFolders.Close();
        AppFolders.Persistent = home;
    }

    [Fact]
    public void Where_nothing_would_keep_a_second_game_out_the_first_one_plays_in_a_copy()
    {
        string home = AppFolders.Persistent;
        SafeFile.Write(Home("preferences.json"), "kept"u8);
        // It can be neither made nor opened.
        Directory.CreateDirectory(Home("open"));
        // Claim still succeeds, but because its file cannot be opened the game gets a copy of the
        // folder with the preferences in it.
        using (IDisposable? claim = HandOver.Claim(""))
        {
            Assert.NotNull(claim);
            Assert.False(AppFolders.IsPersistent);
            Assert.NotEqual(home, AppFolders.Persistent);
            Assert.Equal("kept", File.ReadAllText(Home("preferences.json")));
        }
        AppFolders.Close();
        AppFolders.Persistent = home;
    }

    [Fact]
    public void What_cannot_be_opened_just_now_is_neither_damaged_nor_written_over()
    {
        // The order matters below: entries 1 and 3 are the copies of entries 0 and 2.
        string[] files = ["preferences.json", "preferences.copy.json", "secrets", "secrets.copy"];
        Prefs.SetInt("i", 7);
        Prefs.Save();
        Secrets.Set("token", "open sesame");
        Engine.Reset();
        // FileShare.None makes other attempts to open these files fail, while their content stays
        // sound.
        FileStream[] others = [.. files.Select(static file => new FileStream(Home(file), FileMode.Open, FileAccess.Read, FileShare.None))];
        Assert.Throws<IOException>(Prefs.Open);
        Assert.Throws<IOException>(Secrets.Open);
        // Preferences accept the change without throwing, but must not save over a file they could
        // not read; the 7 further down proves it. Secrets refuse the change with an exception.
        Prefs.SetInt("i", 1);
        Prefs.Save();
        Assert.Throws<IOException>(static () => Secrets.Set("token", "lost"));

        // With one of the two all is known.
        others[1].Dispose();
        // Now the two copies can be read while the main files are still locked, and that is enough
        // to open both stores.
        others[3].Dispose();
        Prefs.Open();
        Assert.Equal((7, "open sesame"), (Prefs.GetInt("i"), Secrets.Get("token")));
        Array.ForEach(others, static it => it.Dispose());
        Assert.Empty(Directory.GetFiles(AppFolders.Persistent, "*.damaged"));
    }

    /// <summary>Root may read whatever belongs to others, so it is the reader here who is denied.</summary>
    [Theory]
    [InlineData(1, false, "sound", false)]
    [InlineData(1, true, "sound", false)]
    [InlineData(2, false, null, false)]
    [InlineData(2, true, null, true)]
    public void A_file_of_somebody_else_is_put_aside_only_where_it_can_be_replaced(int denials, bool isReplaceable, string? read, bool isAside)
    {
        // The reader throws as many times as denials says. With 1 the second attempt succeeds;
        // with 2 the file stays unreadable and isReplaceable decides.
        File.WriteAllText(Home("file"), "sound");
        Exception? fault = null;
        Assert.Equal(read, SafeFile.Read(Home("file"),
            content => denials-- > 0 ? throw new UnauthorizedAccessException() : Encoding.UTF8.GetString(content), ref fault, isReplaceable));
        // An unreadable file either stays in place and reports a fault, or is renamed to
        // file.damaged without one. A file that was read in the end stays where it is, with no
        // fault.
        Assert.Equal((read is null && !isAside, isAside, !isAside), (fault is not null, File.Exists(Home("file.damaged")), File.Exists(Home("file"))));
    }

    [Theory]
    [InlineData("{\"i\": \"7")]
    [InlineData("{\"i\": null, \"j\": {}}")]
    [InlineData("[]")]
    public void Damaged_preferences_are_put_aside_and_come_back_from_their_copy(string damage)
    {
        // The rows stand for text that breaks off, values of the wrong kind, and a list where an
        // object belongs.
        Prefs.SetInt("i", 7);
        Prefs.Save();
        // Two rounds show that the first recovery leaves the copy usable, although no preference
        // was set in between.
        for (int start = 0; start < 2; start++)
        {
            Engine.Reset();
            File.WriteAllText(Home("preferences.json"), damage);
            // The second time nobody changed anything since the first.
            Assert.Equal(7, Prefs.GetInt("i"));
        }
        // One report for each damaged start.
        Assert.Equal(2, Errors.Count());
        Assert.Equal(damage, File.ReadAllText(Home("preferences.json.damaged")));

        // Nothing is wrong with this one, but the copy has more.
        File.WriteAllText(Home("preferences.json"), "{}");
        Engine.Reset();
        Assert.Equal(7, Prefs.GetInt("i"));
    }

    [Fact]
    public void Secrets_can_only_be_read_by_their_user_on_this_machine()
    {
        Secrets.Set("token", "open sesame");
        Engine.Reset();
        Assert.Equal("open sesame", Secrets.Get("token"));
        // Latin1 turns each byte into one character, so the search covers the whole file even
        // where it is not text.
        Assert.DoesNotContain("sesame", Encoding.Latin1.GetString(File.ReadAllBytes(Home("secrets"))));
        if (!OperatingSystem.IsWindows())
        {
            foreach (string name in new[] { "secrets", "secrets.key", "secrets.copy", "secrets.copy.key" })
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Home(name)));
        }

        // One of them brings back the other.
        foreach (string[] lost in new string[][] { ["secrets.key"], ["secrets.copy.key"], ["secrets"], ["secrets.key", "secrets.copy.key"] })
        {
            // Each round checks the loss of the round before. Get must also restore the lost file:
            // if secrets.key were still missing when the second round deletes secrets.copy.key,
            // nothing could be read any more.
            Assert.Equal("open sesame", Secrets.Get("token"));
            Array.ForEach(lost, name => File.Delete(Home(name)));
            Engine.Reset();
        }
        // The last round deleted both keys, and without a key the secret is gone: the answer is
        // null, not an exception.
        Assert.Null(Secrets.Get("token"));
    }

    [Fact]
    public void Dates_are_written_in_the_languages_of_the_game()
    {
        // This day was a Tuesday, and 15:00 is 3 in the afternoon, so day name and half of the day
        // are both tested.
        DateTime date = new(2023, 3, 7, 15, 0, 0);
        Assert.Equal("3. 7. (화) 오후 3", date.ToString("M. d. (ddd) tt h", new CultureInfo("ko-KR")));
        Assert.Equal(["火", "週二", "Tue"], new[] { "ja-JP", "zh-TW", "en-US" }.Select(name => date.ToString("ddd", new CultureInfo(name))));
    }

    [Fact]
    public void A_request_sends_its_headers_and_body_and_reads_the_answer_of_an_error_too()
    {
        using TestServer server = new("HTTP/1.1 404 Not Found\r\nContent-Length: 7\r\n\r\n{\"a\":1}");
        using HttpRequest request = new(server.Url, "POST") { Body = "body"u8.ToArray(), TimeoutSeconds = 10 };
        request.SetHeader("Content-Type", "application/json");
        request.SetHeader("Accept", "x/y");
        // Names are compared without regard to case: this replaces the first header but keeps its
        // place before Accept.
        request.SetHeader("content-type", "text/plain");
        Finish(request.Send());

        // An answer with an error status is not a success, yet no network error either, and its
        // text can be read.
        Assert.Equal((404, "{\"a\":1}", false, false), (request.Status, request.AnswerText, request.IsSucceeded, request.IsNetworkError));
        Assert.Equal([("content-type", "text/plain"), ("Accept", "x/y")], request.Headers);
        Assert.Contains("Accept: x/y\r\n", server.Received);
        Assert.EndsWith("\r\n\r\nbody", server.Received);
    }

    [Fact]
    public void Time_outs_and_refused_connections_are_told_apart()
    {
        using TestServer silent = new("");
        HttpRequest late = new HttpRequest(silent.Url) { TimeoutSeconds = 1 }.Send();
        Finish(late);
        Assert.Equal((true, true, 0), (late.IsTimeout, late.IsNetworkError, late.Status));

        string closed;
        // The server is disposed before its address is used, so nobody listens there any more.
        using (TestServer gone = new(""))
            closed = gone.Url;
        // An address that cannot be parsed or has the wrong scheme must fail through the request's
        // state like a refused connection, not by an exception from Send.
        foreach (string address in new[] { closed, "not an address", "file:///no/such/file" })
        {
            HttpRequest refused = new HttpRequest(address).Send();
            Finish(refused);
            Assert.Equal((false, true), (refused.IsTimeout, refused.IsNetworkError));
            Assert.NotEmpty(refused.Error);
        }

        HttpRequest aborted = new HttpRequest(silent.Url) { TimeoutSeconds = 30 }.Send();
        // A request disposed under way must still become done, or Finish would wait in vain; it
        // counts as a network error but not as a time-out.
        aborted.Dispose();
        Finish(aborted);
        Assert.Equal((false, true), (aborted.IsTimeout, aborted.IsNetworkError));
    }

    private static void Finish(HttpRequest request) => StepUntil(() => request.IsDone);
}

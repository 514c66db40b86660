/*
 * Checks the layers of configuration: the shipped settings, the player's own file over them, the
 * payload key kept in that file, the bridge that serves values by number, the build data and the
 * stored options. Most tests write a file with WriteHome, which also resets AppSettings, and then
 * read through the normal properties. Damaged input should lead to a default and a single logged
 * error, but a payload key that cannot be relied on throws instead.
 */
using System.Text;

namespace Lumora.Tests.Shell;

public class SettingsTest : ShellTest
{
    [Fact]
    public void Own_settings_stand_over_the_shipped_ones()
    {
        // There is no own file yet, so this is the shipped value.
        Assert.Equal("account", AppSettings.Text("accountSite"));
        // The comment and the comma before the closing brace are both accepted.
        WriteHome("settings.json", "{ \"loginQueue\": \"https://queue\", /* mine */ }");
        Assert.Equal("https://queue/enter/{0}", ProjectInfo.LoginControlInfo.SEQUENTIAL_LOGIN_ENTER);
        Assert.Equal("org.lumora.game", ProjectInfo.ETCInfo.GetPackageName());
        // An unknown name gives an empty text, and a switch that nobody set is off.
        Assert.Equal(("", false), (AppSettings.Text("no such name"), AppSettings.Switch("developerTools")));

        WriteHome("settings.json", "{ broken");
        Assert.Equal("account", AppSettings.Text("accountSite"));
        Assert.Contains("settings.json", Assert.Single(Errors));
        // Plain settings fall back to the shipped ones when the file is broken, but the key does
        // not.
        Assert.Throws<InvalidDataException>(() => AppSettings.PayloadKey);
    }

    [Theory]
    [InlineData("{\n  \"keys4\": \"A S D F\"\n\n  // mine\n  \"keys7\": \"\"\n}", 2, "\"keys4\": \"A S D F\"")]
    [InlineData("{\n  \"keys4\": \"A S D F\",\n  keys7: \"\"\n}", 3, "keys7: \"\"")]
    [InlineData("{\r\n  \"keys4\": \"A S D F,\r\n  \"keys7\": \"\"\r\n}", 2, "\"keys4\": \"A S D F,")]
    [InlineData("{\n  \"server\": \"\"\n", 3, "")]
    [InlineData("\"keys4\": \"A S D F\"", 1, "\"keys4\": \"A S D F\"")]
    [InlineData("{\n  \"payloadKey\": \"short\"\n}", 2, "\"payloadKey\": \"short\"")]
    [InlineData("\uFEFF{\n  // As some editors save it.\n  \"keys4\": \"A S D F\",\n}", 0, "")]
    public void A_slip_in_the_settings_is_found_where_it_was_made(string settings, int line, string text)
    {
        WriteHome("settings.json", settings);
        Assert.Equal(line == 0 ? null : new(line, text), AppSettings.FindSlip());
    }

    /// <summary>
    /// A file that is empty or holds nothing but null characters has no settings to lose, so it is
    /// no slip and a new key may be made.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    public void Settings_of_which_nothing_is_left_hold_nobody_up(string settings)
    {
        WriteHome("settings.json", settings);
        Assert.Null(AppSettings.FindSlip());
        Assert.Equal(32, AppSettings.PayloadKey.Length);
        Assert.Contains("settings.json.damaged", Assert.Single(Errors));
    }

    [Fact]
    public void A_payload_key_is_made_once_and_kept_beside_other_settings()
    {
        // The braces in the leading comment must not be taken for the start of the settings when
        // the key is written in.
        WriteHome("settings.json", "// { mine }\n{\n  \"loginQueue\": \"https://queue\" // stays\n}\n");
        string key = AppSettings.PayloadKey;
        Assert.Equal(32, Encoding.UTF8.GetByteCount(key));
        // Forgetting what was read proves that the second answer comes from the file and not from
        // memory.
        AppSettings.Reset();
        Assert.Equal((key, "https://queue"), (AppSettings.PayloadKey, AppSettings.Text("loginQueue")));
        Assert.Contains("// stays", File.ReadAllText(Path.Combine(AppFolders.Persistent, "settings.json")));

        // A copy of the shipped example has an empty one.
        File.Copy(Path.Combine(AppFolders.Assets, "settings.example.json"), Path.Combine(AppFolders.Persistent, "settings.json"), overwrite: true);
        AppSettings.Reset();
        key = AppSettings.PayloadKey;
        AppSettings.Reset();
        string text = File.ReadAllText(Path.Combine(AppFolders.Persistent, "settings.json"));
        // With the key taken out the text equals the example again, so filling in the empty value
        // changed nothing else.
        Assert.Equal(File.ReadAllText(Path.Combine(AppFolders.Assets, "settings.example.json")), text.Replace(key, ""));
        Assert.Equal(key, AppSettings.PayloadKey);

        // A key that is there but too short is refused and not replaced; the message gives its
        // length in bytes.
        WriteHome("settings.json", "{ \"payloadKey\": \"short\" }");
        Assert.Contains("5 bytes", Assert.Throws<InvalidDataException>(() => AppSettings.PayloadKey).Message);
    }

    [Fact]
    public void The_bridge_serves_the_payload_key_when_it_is_open()
    {
        // A closed bridge gives an empty text and logs the error -101.
        Assert.Equal("", SystemBridgeCS.CopyStringManaged(ZRNative.PAYLOAD_KEY, 64));
        Assert.Contains("-101", Assert.Single(Logged).Text);

        new SceneObject("Game").Add<SystemBridgeComponent>();
        // The component alone is not enough, the key is served after Setup. This second miss adds
        // nothing to the log, as the count below shows.
        Assert.Equal("", SystemBridgeCS.CopyStringManaged(ZRNative.PAYLOAD_KEY, 64));
        ZRNative.Setup();
        Assert.Equal(AppSettings.PayloadKey, SystemBridgeCS.CopyStringManaged(ZRNative.PAYLOAD_KEY, 64));
        // A size of 32 is exactly the length of the key, and still nothing is cut off.
        Assert.Equal(AppSettings.PayloadKey, SystemBridgeCS.CopyStringManaged(ZRNative.PAYLOAD_KEY, 32));
        Assert.Equal((30404, "3.4.4"), (SystemBridgeCS.BundleVersionCode, SystemBridgeCS.BundleVersion));
        Assert.Single(Logged);

        int calls = 0;
        // This provider writes nothing and claims a full buffer at every call. The bridge asks it
        // 15 times, then gives up with an empty text and a second log entry.
        SystemBridgeCS.sysb_regist_copys((_, buffer) =>
        {
            calls++;
            return buffer.Length;
        });
        Assert.Equal("", SystemBridgeCS.CopyStringManaged(5, 64));
        Assert.Equal((15, 2), (calls, Logged.Count));
    }

    [Fact]
    public void The_bridge_asks_its_providers_for_the_numbers_that_it_does_not_know()
    {
        SystemBridgeCS.Open();
        // Key 7 gives 3.5 and succeeds; key -7 gives -3.5 and is reported as failed, so the
        // caller's default 9 is used.
        SystemBridgeCS.sysb_regist_getf(static (int key, out float value) =>
            (value = key / 2f) > 0 ? SystemBridgeCS.SYSBRIDGE_OK : SystemBridgeCS.SYSBRIDGE_FAILED);
        Assert.Equal((3.5f, 9, 8), (SystemBridgeCS.GetFloatManaged(7, 1), SystemBridgeCS.GetFloatManaged(-7, 9), SystemBridgeCS.GetIntManaged(7, 8)));
        // No provider for integers is registered, so the last call returns its default 8 and
        // leaves this error behind. The log holds just the failed float.
        Assert.Equal(SystemBridgeCS.SYSBRIDGE_ERROR_GET_NOTFOUND, SystemBridgeCS.sysb_error());
        Assert.Contains("KEY:-7", Assert.Single(Logged).Text);
    }

    [Theory]
    [InlineData("language_builtin.csv", "1\n2\ncode,value\na,7", "language_builtin.csv(4): error SOURCE: code is \"a\"")]
    [InlineData("build.json", "[{", "Data/build")]
    public void A_broken_data_file_gives_one_line_that_names_it(string file, string text, string named)
    {
        string shipped = AppFolders.Assets;
        // The data is read from the assets folder, so that folder is led to the one where
        // WriteHome can put a broken file.
        AppFolders.Assets = AppFolders.Persistent;
        Directory.CreateDirectory(Path.Combine(AppFolders.Persistent, "data"));
        WriteHome($"data/{file}", text);
        if (file.EndsWith("csv"))
            BuiltInData.Open<short, LanguageData>(static () => BuiltInTables.Languages, static row => row.code);
        else
            Assert.Null(BuiltInData.Record("Data/build", VersionControl.BuildConfig.Read));
        // The folder is static, and whatever reads data later needs the real one.
        AppFolders.Assets = shipped;
        Assert.Equal(0, Storage<short, LanguageData>.Count);
        Assert.Contains(named, Assert.Single(Errors));
    }

    [Fact]
    public void The_build_is_a_real_one_until_a_developer_leads_elsewhere()
    {
        SystemBridgeCS.Open();
        VersionControl.Open();
        Assert.Equal((VersionControl.SERVER_TYPE.Real, "real", 8), (VersionControl.ServerType, VersionControl.ServerCode, VersionControl.ServerNumber));
        // With redirected servers the code no longer follows from the server type alone: Review
        // gives "deploy".
        VersionControl.IsRedirectedServerDatas = true;
        VersionControl.ServerType = VersionControl.SERVER_TYPE.Review;
        Assert.Equal("deploy", VersionControl.ServerCode);
        // Opening again brings back the real server, which the version text below depends on.
        VersionControl.Open();

        // True means that this version, 3.4.4, is older than the given one. Parts compare as
        // numbers, so 3.10.0 is newer although "1" sorts before "4", and the short "3" is not
        // newer.
        Assert.Equal([true, false, true, false, true], new[] { "3.4.5", "3.4.4", "3.10.0", "3", "4" }.Select(VersionControl.IsLessVersion));
        Assert.Equal("lumora-3.4.4.0.30404.1.8.real-tk-none", VersionControl.VersionStringDevelopment());
        // The player's own server replaces the one of the given type, and its closing slash is not
        // doubled.
        WriteHome("settings.json", "{ \"server\": \"https://elsewhere/\" }");
        Assert.Equal("https://elsewhere/version/3.4.4.txt?t=5",
            ProjectInfo.NetworkControlInfo.GetManifestURL(true, "", "3.4.4", 5, (short)VersionControl.SERVER_TYPE.Standby));
    }

    [Fact]
    public void Options_are_kept_with_their_defaults()
    {
        Assert.Equal((-1, true, true, 0f), (Setting.Quality, Setting.InventorySort, Setting.LocalNotice, Setting.Calibration));
        Setting.InventorySort = false;
        Setting.LocalNotice = false;
        // The two options are stored differently: the sorting as a number in which 1 means false,
        // the notice as a text.
        Assert.Equal((1, "False"), (Prefs.GetInt("INVENTORY_SORT"), Prefs.GetText("LOCALNOTICE_SWITCH")));
        Assert.False(Setting.InventorySort || Setting.LocalNotice);
        // A stored text that is neither true nor false gives the default again.
        Prefs.SetText("LOCALNOTICE_SWITCH", "?");
        Assert.True(Setting.LocalNotice);
    }
}

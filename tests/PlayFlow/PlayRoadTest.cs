using static com.vexmoor.project.app.control.SceneControl;

namespace Lumora.Tests.PlayFlow;

/// <summary>The whole game with one short song of its own: from its choice through loading, play and result, and back.</summary>
public abstract class PlayRoadTest : EngineTest
{
    protected const short Song = 7;

    /// <summary>Where the song was chosen.</summary>
    protected const SCENE_TYPE Home = SCENE_TYPE.Help;

    private readonly string folder = Directory.CreateTempSubdirectory("road").FullName;

    protected PlayRoadTest()
    {
        Renderer.IsOn = false;
        File.Copy(Path.Combine(AppFolders.StreamingAssets, "sync", "sync.a.bytes"), SongFile);
        WriteChart("event 2880 4 2 0 0\nevent 3840 8 2 0 0\nevent 4800 4 2 0 0");

        GameScenes.Boot();
        // Without a server; what a test sets up in its place must not be overtaken by that answer.
        StepUntil(static () => SceneInstance is not null && NetworkControl.IsDone);
        Switch(Home);
        // As after the title.
        IsEnableBackButton = true;
        MusicControl.Map.Add(Song, new(new() { code = Song, group = 18, sound = SongFile, seqEasy = ChartFile, seqNormal = ChartFile, seqHard = ChartFile,
            threeStarMaxMiss = 5, myrecordQualifyingScore = 1_000_000 }));
        IngameView.DelayMillisecondsMax = 2;
        GameControl.SelectedMusicCode = Song;
    }

    public override void Dispose()
    {
        base.Dispose();
        IngameView.DelayMillisecondsMax = 3000;
        Directory.Delete(folder, recursive: true);
    }

    protected static IngameView View => IngameView.Instance!;

    protected string SongFile => Path.Combine(folder, "song.a.bytes");

    protected string ChartFile => Path.Combine(folder, "chart.seq");

    /// <summary>960 ticks a second, eight seconds long.</summary>
    protected void WriteChart(string notes) =>
        File.WriteAllText(ChartFile, $"SEQ 1\ntype 104\ntpb 480\nend 7680\ntempo 0 120 4\nevent 0 31 1 0 0\n{notes}\n");

    protected static void Play(GameControl.PLAYMODE_TYPE mode = GameControl.PLAYMODE_TYPE.Game)
    {
        GameControl.StartPlay(mode, Home);
        StepUntil(static () => SceneId == SCENE_TYPE.Ingame && IngameView.Instance is { State: IngameView.STATE.Running or IngameView.STATE.ReadyToStart });
    }

    protected static void Switch(SCENE_TYPE scene)
    {
        OpenScene(scene);
        StepUntil(() => SceneId == scene && !IsSceneChanging);
    }

    protected static void Press(Key key)
    {
        DeviceInput.FeedKey(key, true);
        Step();
        DeviceInput.FeedKey(key, false);
        Step();
    }

    /// <summary>Confirms the popup in front.</summary>
    protected static void Confirm()
    {
        StepUntil(static () => Popup.Focused is { IsOpened: true, BtnOkEnable: true });
        Popup.Focused!.OnOk();
    }
}

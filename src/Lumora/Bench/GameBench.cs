/*
 * Runs the game's own scenes for measuring. Each case prepares through Show, which boots the game
 * and steps it until the wanted scene is current and no change of scene is under way, and then
 * returns the action to be measured. Until drives the frames of those waits, and also the wait for
 * a play to be running.
 */
using static com.vexmoor.project.app.control.SceneControl;

namespace Lumora.Bench;

/// <summary>The real game as the player sees it, frame by frame. All is drawn at full size, but no window shows it.</summary>
internal static class GameBench
{
    [BenchCase("game: the lobby, at rest", WarmUp = 1200)]
    private static Action Lobby() => Show(SCENE_TYPE.Lobby);

    [BenchCase("game: the choice of songs, at rest", WarmUp = 1200)]
    private static Action Songs() => Show(SCENE_TYPE.SelectMusic);

    [BenchCase("game: the row of songs glides", WarmUp = 1200)]
    private static Action Gliding()
    {
        Action step = Show(SCENE_TYPE.SelectMusic);
        SelectMusicSlotView row = ((SelectMusicView)SceneInstance!.SceneViewComponent!).slotView;
        return () =>
        {
            // Asks for the next turn only at rest, so that turns do not pile up and the step below
            // has movement to work on.
            if (row.IsAtRest)
                row.scroller.Turn(3);
            step();
        };
    }

    [BenchCase("game: a song that plays itself", WarmUp = 1200)]
    private static Action Play()
    {
        Action step = Show(SCENE_TYPE.SelectMusic);
        GameControl.SelectedMusicCode = MusicControl.DisplayList[0].Code;
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, SCENE_TYPE.SelectMusic);
        // After StartPlay the view may be null or not yet running; the pattern covers both, so the
        // next line can rely on it.
        Until(step, static () => IngameView.Instance is { State: IngameView.STATE.Running });
        IngameView.Instance!.IsAutoPlay = true;
        return step;
    }

    [BenchCase("game: a notice opens for the first time", Steps = 1, WarmUp = 0)]
    private static Action Notice()
    {
        Action step = Show(SCENE_TYPE.Lobby);
        // These frames run here because WarmUp is 0 and the only measured step must be the one
        // that opens the popup.
        for (int i = 0; i < 300; i++)
            step();
        return () =>
        {
            ViewControl.OpenNetworkNotConnectedPopup(null);
            step();
        };
    }

    private static Action Show(SCENE_TYPE scene)
    {
        AppFolders.Persistent = Path.Combine(Path.GetTempPath(), "lumora-bench");
        Clock.SetSource(static () => Clock.RealTime);
        // The game opens it itself, and a play measured before has left it open.
        seq.seq_close();
        GameScenes.Boot();
        Action step = static () => Engine.Step();
        // The entry scene must be current before another is asked for. For Entry itself nothing is
        // opened, and the wait below only lets a change of scene end.
        Until(step, static () => SceneInstance is EntryScene);
        if (scene != SCENE_TYPE.Entry)
            OpenScene(scene);
        Until(step, () => SceneId == scene && !IsSceneChanging);
        return step;
    }

    private static void Until(Action step, Func<bool> isReached)
    {
        // Tests before it steps, so a condition that already holds costs no frame.
        while (!isReached())
        {
            step();
            // Songs and pictures are read beside the frames.
            Thread.Sleep(1);
        }
    }
}

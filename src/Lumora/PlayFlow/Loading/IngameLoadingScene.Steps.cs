using System.Collections;

namespace Lumora;

// The loading itself: steps that fill the record for the play while the gauge takes its four seconds.
public partial class IngameLoadingScene
{
    private readonly record struct LoadingData(float progressEnd, Func<IEnumerator> func);

    /// <summary>So long the gauge takes at least: the song is to be seen, the first time.</summary>
    private static float DelayManual => GameControl.IsRepeated ? 0.2f : 4f;

    /// <summary>In the order in which the play knows them.</summary>
    private static readonly string[] Sounds =
    [
        AssetControl.SOUND_RAVE1, AssetControl.SOUND_RAVE2, AssetControl.SOUND_RAVE3, AssetControl.SOUND_RAVE4, AssetControl.SOUND_RAVEFAIL,
        AssetControl.SOUND_PAUSE, AssetControl.SOUND_RESUMEBEEP, AssetControl.SOUND_SELECT, AssetControl.SOUND_CANCEL, AssetControl.SOUND_GAMEOVER,
        AssetControl.SOUND_APRILFOOLSFAIL,
    ];

    private CancellableSignal? loading;
    private float progressBegin, progressNext, progressSubTask;
    private double startTime;
    private bool isNetworkDone;

    private float Progress => progressBegin + progressSubTask * (progressNext - progressBegin);

    private void ClearProgress() => progressBegin = progressNext = progressSubTask = 0;

    private void SetupProgress(float next) => (progressBegin, progressNext, progressSubTask) = (Progress, next, 0);

    private void UpdateSubProgress(float part) => progressSubTask = Math.Clamp(part, 0, 1);

    private void StartLoading()
    {
        isNetworkDone = false;
        startTime = Clock.RealTime;
        loading = new CancellableSignal(static () => SceneControl.SceneId != SceneControl.SCENE_TYPE.IngameLoading);
        FrameTask? task = CoroutineTaskManager.AddTask(OnLoading(loading));
        AddStateTask(LeaveAfterFault);

        // A step that fails is logged and over: nobody may wait for it.
        void LeaveAfterFault()
        {
            if (task is { HasFailed: false })
                return;
            RemoveStateTask(LeaveAfterFault);
            GiveUp();
        }
    }

    private IEnumerator OnLoading(CancellableSignal signal)
    {
        GameControl.CountPlay();
        float paced = 0.025f;
        LoadingData[] steps =
        [
            new(0.1f, OnOpenChartAndSong),
            new(0.2f, OnLoadResources),
            new(0.35f, OnLoadCards),
            new(0.4f, OnLoadDeckPictures),
            new(0.6f, OnLoadSounds),
            new(0.8f, OnMakeNotes),
            new(0.9f, OnLoadCustomPlay),
            new(0.95f, OnWaitForGauge),
        ];
        foreach (LoadingData step in steps)
        {
            paced = MathHelper.CalculateATS((float)startTime, DelayManual, step.progressEnd, paced);
            SetupProgress(paced);
            IEnumerator task = step.func();
            while (task.MoveNext())
            {
                yield return task.Current;
                if (CancellableSignal.IsCanceled(signal))
                    yield break;
            }
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        SetupProgress(1);
        yield return null;
        if (!CancellableSignal.IsCanceled(signal))
            SetStateGoToIngame();
    }

    /// <summary>The song is decoded beside the frames. When both are there the stage may begin.</summary>
    private IEnumerator OnOpenChartAndSong()
    {
        MusicControl.Data music = GameControl.SelectedMusic!;
        if (!TryOpenChart(music))
        {
            GiveUp();
            yield break;
        }

        if (Datas.LoadedAudio is not null)
        {
            StartStage();
            yield break;
        }
        CancellableSignal? mine = loading;
        string? uri = WWWFile.DownloadPath.GetFileInstalledUri(music.SoundDownloadPath, true);
        bool isDone = false;
        Background.Run(() => MiniAudioCS.OpenOneshot(uri!, streaming: false), (audio, fault) =>
        {
            // Whoever loads another song by now must not get this one.
            if (CancellableSignal.IsCanceled(mine))
            {
                audio?.Close();
                return;
            }
            if (fault is not null)
                DebugX.LogError(fault);
            Datas.LoadedAudio = audio;
            isDone = true;
        });
        double begin = Clock.RealTime;
        while (!isDone)
        {
            UpdateSubProgress((float)(Clock.RealTime - begin) / 3f);
            yield return null;
        }
        if (Datas.LoadedAudio is null)
            GiveUp();
        else
            StartStage();
    }

    private static bool TryOpenChart(MusicControl.Data music)
    {
        IngameView.CardRotation = music.CardRotation > 0 ? music.CardRotation : 4f;
        try
        {
            Datas.LoadedContext = new();
            Datas.LoadedContext.OpenFromUri(WWWFile.DownloadPath.GetFileInstalledUri(music.SeqDownloadPath(GameControl.SelectedDifficult), true)!);
            return true;
        }
        catch (InvalidOperationException fault)
        {
            DebugX.LogError(fault);
            return false;
        }
    }

    private static IEnumerator OnLoadResources() => Datas.LoadedIngameResources is null
        ? LoadKept("IngameLoadingAsyncResources", static it => Datas.LoadedIngameResources = it?.Get<IngameLoadingAsyncResources>())
        : Array.Empty<object>().GetEnumerator();

    /// <summary>Loads what outlives this scene: it is kept only when somebody knows it, so a restart meanwhile takes it along.</summary>
    private static IEnumerator LoadKept(string name, Action<SceneObject?> take)
    {
        SceneLoad load = KilnExtension.LoadSceneAsync(name, true);
        while (!load.IsDone)
            yield return null;
        SceneObject? loaded = World.Find(name);
        loaded?.Keep();
        take(loaded);
    }

    private IEnumerator OnLoadSounds()
    {
        for (int i = Datas.LoadedIngameSfxs.Count; i < Sounds.Length; i++)
        {
            UpdateSubProgress((float)i / Sounds.Length);
            // A sound that is missing must not give its place to the next one.
            MiniAudioCS sound = SoundFx.Optimize(Sounds[i], streaming: false) ?? new();
            // Unheard, so that nothing of the play is done for the first time.
            sound.Play(0f, 0.5f, 0f, false);
            Datas.LoadedIngameSfxs.Add(sound);
            yield return null;
        }
    }

    private IEnumerator OnMakeNotes()
    {
        Datas.NoteScale = GameControl.NoteScale;
        ChartLoader.MakeNotes(Datas, IngameView.NoteSyncSec, IngameView.CalibrationSec);
        if (GameControl.IsLumoraLeague)
        {
            // The server says how many bring a coin.
            while (!isNetworkDone)
                yield return null;
            SetSpecialNote(Client.lumNoteCount, Note.SPECIAL_TYPE.Lumora);
        }
        if (IngameView.EnableCollectEvent)
            SetSpecialNote(CollectEventControl.NoteCount[(int)GameControl.SelectedDifficult], Note.SPECIAL_TYPE.CollectEvent);
        yield return null;
        ChartLoader.MakeScore(Datas, Datas.LoadedCardRandomList.Count, (int)GameControl.SelectedDifficult, Math.Max(0, Deck?.GradeBonusValue ?? 0),
            Deck?.ThemeMemberCountBonusValue ?? 0);
    }

    /// <summary>Marks so many single notes, chosen by chance.</summary>
    private static void SetSpecialNote(int count, Note.SPECIAL_TYPE type)
    {
        Note[] singles = [.. Datas.LoadedNotes.Where(static note => note.IsPlayNote && !note.IsLongNote)];
        Engine.Random.Shuffle(singles);
        foreach (Note note in singles.Take(count))
            note.SetSpecial(type);
    }

    /// <summary>Calibration and first play have a guide of their own, which waits for the play.</summary>
    private static IEnumerator OnLoadCustomPlay() => IsOffline
        ? LoadKept(IngameView.IsSyncMode ? "IngameLoadingAsyncAutoSyncObj" : "IngameLoadingAsyncTutorialObj", static guide =>
        {
            Datas.LoadedIngameAutoSync = guide?.Get<IngameAutoSync>();
            Datas.LoadedIngameTutorial = guide?.Get<IngameTutorial>();
        })
        : Array.Empty<object>().GetEnumerator();

    /// <summary>The gauge arrives when the time is over and the server has agreed.</summary>
    private IEnumerator OnWaitForGauge()
    {
        double begin = Clock.RealTime;
        double remaining = Math.Max(0.2, DelayManual - (begin - startTime));
        while (Clock.RealTime - begin < remaining || !isNetworkDone)
        {
            UpdateSubProgress((float)((Clock.RealTime - begin) / remaining));
            yield return null;
        }
    }
}

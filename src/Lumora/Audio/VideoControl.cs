using System.Collections;

namespace Lumora;

/// <summary>
/// The movies behind the menus. Two players take turns: the next movie loads unseen and takes the picture over when
/// its first frame is there.
/// </summary>
public sealed class VideoControl : Component
{
    public enum MOVIE_TYPE
    {
        Empty = 0,
        Main = 1,
        Easy = 2,
        Normal = 3,
        Hard = 4,
        LumLeagueLobby = 5,
        LumLeagueMusic = 6,
        ArenaLeagueLobby = 10,
        Title = 11,
        End = 12,
    }

    /// <summary>A movie that may be on this machine.</summary>
    /// <param name="uri">Address of the file; while there is none, the default movie plays.</param>
    /// <param name="fileName">What the player opens, seen from the player's own files.</param>
    public sealed record OpenData(string uri, string fileName);

    [LayoutField] private MovieTexture[] players = [];
    [LayoutField] private RawImage? display;

    /// <summary>The graphics quality has changed: the next opening looks at it again.</summary>
    [NotInLayout] public bool isForcedSetVideo;

    private static VideoControl? instance;

    private readonly Dictionary<int, OpenData> uriDict = [];
    private readonly string[] files = ["", ""];
    private OpenData? currentOpenData;
    private string fileDefault = "";
    private int currentMediaIndex;
    private bool hasPicture;

    /// <summary>Null without the game's root object.</summary>
    public static VideoControl? Instance
    {
        get
        {
            if (!instance.IsAlive())
                instance = KilnExtension.FindComponent<VideoControl>(World.Find("Game"), "BackgroundSystemCanvas/Layout/VideoPlayer");
            return instance;
        }
    }

    /// <summary>The movie type that is open, -1 for none.</summary>
    public int Focused { get; private set; } = -1;

    /// <summary>The title movie is chosen.</summary>
    public bool IsSetDone { get; private set; }

    /// <summary>The title movie is this season's, not the one that came with the game.</summary>
    public bool IsUseManifestURL { get; private set; }

    public bool IsInit { get; private set; }

    /// <summary>What was opened last has a picture.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>Address of the movie that stands in for one that is not on this machine.</summary>
    public string UriDefault { get; private set; } = "";

    public bool IsOpened => players.Length > 0 && Focused != -1;

    private MovieTexture? Current => players.ElementAtOrDefault(currentMediaIndex);

    protected override void OnDestroy()
    {
        Focused = -1;
        hasPicture = false;
        ClearUris();
        instance = null;
    }

    /// <summary>Once, before anything else.</summary>
    public void StartVideoPlayer()
    {
        Focused = -1;
        foreach (MOVIE_TYPE type in Enum.GetValues<MOVIE_TYPE>())
            if (type is not (MOVIE_TYPE.Empty or MOVIE_TYPE.End))
                AddUri((int)type, MakeFileUrl.Rebuild(AssetControl.MakeVideoFilePath((int)type), true), AssetControl.MakeVideoFilePath((int)type));
        if (display?.CanvasNode is { } place)
        {
            ScreenHelper.ConvertExtendSize(place.Size, out Vector2 size, ScreenHelper.SizeType.Horizontal);
            place.SetSize(size);
            display.Enabled = hasPicture;
        }
        else
            DebugX.LogError("VideoControl.targetRectTransform is null!!");
        foreach (MovieTexture player in players)
        {
            player.FirstFrameReady -= ShowFirstFrame;
            player.FirstFrameReady += ShowFirstFrame;
        }
    }

    public void SetTitleVideoFromDefault()
    {
        SetDefaultUri(MakeFileUrl.Rebuild(AssetPathControl.VIDEO_BUILTIN_TITLE, true), AssetPathControl.VIDEO_BUILTIN_TITLE);
        Open(MOVIE_TYPE.Title, true);
    }

    /// <summary>Takes this season's title movie when the server names one. <see cref="IsSetDone"/> tells when the choice is made.</summary>
    public void SetTitleVideoFromManifest(CancellableSignal? signal)
    {
        IsSetDone = IsUseManifestURL = false;
        string file = AssetControl.MakeVideoFilePath((int)MOVIE_TYPE.Title);
        if (NetworkControl.TitleBackgroundVideoUrl.Length == 0)
            ShowTitle(file, isLoaded: false);
        else
            CoroutineTaskManager.AddTask(LoadTitle(NetworkControl.TitleBackgroundVideoUrl, file, signal));
    }

    /// <summary>From now on the menu's own movie stands in.</summary>
    public void SetDefaultURI() => SetDefaultUri(MakeFileUrl.Rebuild(AssetPathControl.VIDEO_BUILTIN, true), AssetPathControl.VIDEO_BUILTIN);

    public void Open(SceneControl.SCENE_TYPE sceneType) => Open(GetMovieType(sceneType), false);

    public void Open(MOVIE_TYPE type, bool isPrepare) => Open((int)type, isPrepare);

    /// <param name="isPrepare">Has no effect.</param>
    public void Open(int key, bool isPrepare)
    {
        if (players.Length < 2)
            return;
        if (isForcedSetVideo || !IsInit)
        {
            CheckPauseState();
            IsInit = true;
        }
        if (key == Focused)
        {
            Play();
            CheckPauseState();
            return;
        }
        if (!uriDict.TryGetValue(key, out OpenData? data) || data.uri == currentOpenData?.uri)
            return;
        currentOpenData = data;
        isForcedSetVideo = false;
        Focused = key;
        int next = 1 - currentMediaIndex;
        // Until something is seen, the one that loads is the one that all else is about.
        if (!hasPicture)
            currentMediaIndex = next;
        Load(players[next], File.Exists(MakeFileUri.ToPath(data.uri)) ? data.fileName : fileDefault);
    }

    /// <summary>The movie that belongs behind a scene.</summary>
    public static MOVIE_TYPE GetMovieType(SceneControl.SCENE_TYPE scene) => scene switch
    {
        SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.SelectMusic => GameControl.SelectedDifficult switch
        {
            Difficult.NORMAL => MOVIE_TYPE.Normal,
            Difficult.HARD => MOVIE_TYPE.Hard,
            _ => MOVIE_TYPE.Easy,
        },
        SceneControl.SCENE_TYPE.Title => MOVIE_TYPE.Title,
        SceneControl.SCENE_TYPE.Lobby => MOVIE_TYPE.Main,
        SceneControl.SCENE_TYPE.SelectMusicLum => MOVIE_TYPE.LumLeagueMusic,
        _ => UserControl.IsOpened ? MOVIE_TYPE.Main : MOVIE_TYPE.Title,
    };

    public void Show() => Play();

    public void Hide() => Pause();

    public void Play()
    {
        if (!IsOpened)
            return;
        ShowDisplay();
        if (Current is { IsPlaying: false } player && !Setting.IsLowQuality)
            player.Play();
    }

    public void Pause()
    {
        if (IsOpened && Current is { IsPlaying: true } player)
            player.Pause();
    }

    public void ShowDisplay() => display?.Object.SetActive(true);

    public void HideDisplay() => display?.Object.SetActive(false);

    /// <summary>Stops the movie and forgets it; its last picture stays.</summary>
    public void Close()
    {
        if (!IsOpened)
            return;
        foreach (MovieTexture player in players)
            player.Stop();
        IsInit = false;
        Focused = -1;
        currentOpenData = null;
    }

    public void Resume(int activeIndex)
    {
        if (IsOpened)
            players.ElementAtOrDefault(activeIndex)?.Play();
    }

    public void Stop(int activeIndex)
    {
        if (IsOpened)
            players.ElementAtOrDefault(activeIndex)?.Stop();
    }

    public void AddUri(int key, string uri, string fileName) => uriDict[key] = new(uri, fileName);

    /// <summary>False when no such movie type is known.</summary>
    public bool ReplaceUri(int key, string uri)
    {
        if (!uriDict.TryGetValue(key, out OpenData? data))
            return false;
        uriDict[key] = data with { uri = uri };
        return true;
    }

    public string? FindUri(int key) => uriDict.GetValueOrDefault(key)?.uri;

    public void SetDefaultUri(string uri, string fileName) => (UriDefault, fileDefault) = (uri, fileName);

    public void ClearUris()
    {
        uriDict.Clear();
        SetDefaultUri("", "");
    }

    public void SetForceVideo(bool val) => isForcedSetVideo = val;

    private void ShowFirstFrame(MovieTexture player)
    {
        int index = Array.IndexOf(players, player);
        if (index != currentMediaIndex)
            Current?.Stop();
        currentMediaIndex = index;
        if (player.Texture is not null)
            SetPicture(player.Texture);
        else
            StartTask(ShowStill(player, files[index]));
        CheckPauseState();
    }

    /// <summary>Where movies cannot be played the picture beside the file stands for it.</summary>
    private IEnumerator ShowStill(MovieTexture player, string file)
    {
        string picture = Path.ChangeExtension(file, ".jpg");
        if (!File.Exists(picture))
            yield break;
        BackgroundWork<Texture?> load = Pictures.LoadAsync(picture);
        yield return load;
        if (player == Current && load.Result is { } still)
            SetPicture(player.Still = still);
    }

    private void SetPicture(Texture picture)
    {
        hasPicture = IsSeen = true;
        if (!display.IsAlive())
            return;
        display.Texture = picture;
        display.Enabled = true;
    }

    /// <summary>With low graphics quality a movie stands still on its first frame.</summary>
    private void CheckPauseState()
    {
        if (Current is not { } player || !IsOpened)
            return;
        if (!Setting.IsLowQuality)
            player.Play();
        else if (player.IsPlaying)
        {
            player.Rewind();
            player.Pause();
        }
    }

    /// <param name="file">A whole path, or one seen from the player's own files.</param>
    private void Load(MovieTexture player, string file)
    {
        string path = Path.Combine(AppFolders.Persistent, file);
        files[Array.IndexOf(players, player)] = path;
        player.Still = null;
        IsSeen = false;
        player.Open(path, play: !Setting.IsLowQuality);
    }

    private IEnumerator LoadTitle(string url, string file, CancellableSignal? signal)
    {
        WWWFile.Result load = URLsControl.LoadFrom_File_or_Location(WWWFile.TYPE.Video, file, UriQuery.ExtractQueryText(url),
            WWWFile.Location.CreateNet(url), WWWFile.OPTION_SAVE_ONLY, WWWFile.ORDER.Default, null);
        while (!load.Value.IsDone)
        {
            yield return Until.NextFrame;
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        ShowTitle(file, load.Value.IsSucceed);
    }

    private void ShowTitle(string file, bool isLoaded)
    {
        IsUseManifestURL = isLoaded;
        if (!isLoaded)
            WWWFile.RemoveFile(file);
        // A stage that has closed the movie would hide it, and it would play on unseen.
        if (IsOpened && Current is { } player)
            Load(player, isLoaded ? file : fileDefault);
        IsSetDone = true;
    }
}

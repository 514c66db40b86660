using System.Globalization;
using Lumora.Art;

namespace Lumora;

/// <summary>The choice of a song: the row of songs, what is known of the one in the middle, and the way to play it.</summary>
public sealed class SelectMusicView : SceneView, IWheelable
{
    public enum EVENT
    {
        /// <summary>The best scores were pressed.</summary>
        Record,

        /// <summary>The deck was pressed.</summary>
        Info,
        Start,

        /// <summary>With or without folders; the argument is the option's index.</summary>
        Sort,

        /// <summary>The argument is the difficulty's index.</summary>
        Difficult,

        /// <summary>What the league of the day brings is to be seen.</summary>
        RewardInfo,

        /// <summary>The song of the challenge is wanted.</summary>
        Challenge,

        /// <summary>The boxes are wanted that the items of songs open.</summary>
        CollectEvent,

        /// <summary>Orders (0) or filters (1) to choose from.</summary>
        SortSelect = 9,

        /// <summary>Favourites first, or no longer.</summary>
        FavoriteToggle,

        /// <summary>What a rehearsal is to be like is to be changed.</summary>
        Rehearsal,

        /// <summary>The hub of the leagues.</summary>
        WeeklyLeague,

        /// <summary>A group is to be looked for.</summary>
        SelectGroup,

        /// <summary>The song is to be played for that league.</summary>
        Weekly = 15,
        Lumora,
        Arena,
    }

    private const float ColorSeconds = 0.4f, MarkerSeconds = 0.2f;
    private const int Place = 43003038;

    public SelectMusicSlotView slotView = null!;

    /// <summary>One of them is seen.</summary>
    public Button btnStart = null!, btnRehearsalStart = null!;

    public Button StartButton => btnRehearsalStart.Object.ActiveSelf ? btnRehearsalStart : btnStart;

    // Each on both buttons.
    public SceneObject[] pulse = [], playCost = [];
    public Image[] playCostIcon = [];
    public Text[] playCostText = [];
    public SceneObject[] startText = [];
    public RawImage[] startAutograph = [];

    public RehearsalToggle toggleRehearsal = null!;

    /// <summary>Leads to what a rehearsal is to be like.</summary>
    public SceneObject btnRehearsal = null!;

    /// <summary>Seen while there is a challenge, and while songs stand in folders.</summary>
    public SceneObject btnChallenge = null!, btnSelectGroup = null!;

    /// <summary>Seen on the first of April: lanes the wrong way round, and faster notes.</summary>
    public SceneObject aprilParent = null!;
    public Toggle april = null!, fool = null!;

    public Text title = null!;
    public CollectEventButton collectEvent = null!;

    /// <summary>For which league the song is played; guests are in none.</summary>
    public SceneObject leagueBar = null!;
    public ToggleGroup leagues = null!;

    /// <summary>The sign of the league, which is the class in the weekly one, and the place in it, on the way to the hub.</summary>
    public SceneObject[] leagueSigns = [];
    public LeagueClassView leagueClass = null!;
    public Text leagueRank = null!;

    /// <summary>Folders, orders and filters.</summary>
    public SceneObject sortBar = null!;

    /// <summary>Takes their place in the league of the day.</summary>
    [LayoutField(Optional = true)] public SelectMusicLeagueView? leagueView;

    /// <summary>With or without folders.</summary>
    public ToggleGroup options = null!;

    /// <summary>The order and the filter that hold, or that there are some.</summary>
    public Text[] sortButtonTexts = [];

    /// <summary>Shines behind the one that holds.</summary>
    public SceneObject filterOn = null!;

    public Button favoriteButton = null!;
    public SceneObject favoriteOn = null!;

    /// <summary>What shines in the colour of the song.</summary>
    public Graphic[] lights = [];

    /// <summary>The same for folders.</summary>
    public Color folderLight = Color.White;

    public Toggle[] levelButtons = [];
    public Graphic levelMarker = null!;

    /// <summary>A pair for each difficulty.</summary>
    public Text[] levels = [];

    /// <summary>Seen on the difficulty at which the challenge asks for the song in the middle.</summary>
    public SceneObject[] challengeIcons = [];

    /// <summary>Colours of the difficulties.</summary>
    public Color[] levelColors = [];

    public SelectMusicRecordView worldRecordView = null!, myRecordView = null!;
    public CanvasGroup recordBase = null!;
    public SelectMusicScoreView scoreView = null!;
    public SelectMusicInfoView infoView = null!;

    /// <summary>All of it; popups hide and show the scene apart from that.</summary>
    public CanvasGroup hub = null!;

    public override void Show()
    {
        hub.TakesTouches = true;
        hub.Object.Get<AnimationPlayer>().ForcePlay(rewind: true);
    }

    public override void Hide() => (hub.Alpha, hub.TakesTouches) = (0, false);

    /// <summary>Shows the song in the middle.</summary>
    public void ShowSong(MusicControl.Data music)
    {
        recordBase.Alpha = 1;
        Color light = CoverPicture.Light(music.Code);
        foreach (Graphic it in lights)
            it.CrossFade(light, ColorSeconds);
        if (music.Info is not { } info)
            return;
        for (int i = 0; i < levels.Length; i++)
            levels[i].Value = info.Levels.ElementAtOrDefault(i / 2).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A folder stands in the middle.</summary>
    public void ShowNoSong()
    {
        recordBase.Alpha = 0.4f;
        foreach (Graphic it in lights)
            it.CrossFade(folderLight, ColorSeconds);
        foreach (Text level in levels)
            level.Value = "";
    }

    public void RefreshDifficult(Difficult difficult)
    {
        for (int i = 0; i < levelButtons.Length; i++)
            levelButtons[i].SetQuietly(i == (int)difficult);
        levelMarker.CrossFade(levelColors[(int)difficult], MarkerSeconds);
    }

    /// <param name="isOn">There is a challenge.</param>
    /// <param name="difficult">The difficulty at which it asks for the song in the middle; -1 when it asks for another song.</param>
    public void SetChallengeState(bool isOn, int difficult)
    {
        btnChallenge.SetActive(isOn);
        for (int i = 0; i < challengeIcons.Length; i++)
            challengeIcons[i].SetActive(isOn && i == difficult);
    }

    public void SetStart(bool isPossible)
    {
        btnStart.Interactable = btnRehearsalStart.Interactable = isPossible;
        foreach (SceneObject ring in pulse)
            ring.SetActive(isPossible);
    }

    /// <param name="signature">Takes the place of the words; null for none.</param>
    public void SetStartBtn(WWWFile.DownloadPath? signature)
    {
        for (int i = 0; i < startText.Length; i++)
            Autograph.Show(startAutograph[i], startText[i], signature);
    }

    /// <param name="icon">What a play takes; null for nothing, and empty for a number without a picture.</param>
    /// <param name="count">How much of it.</param>
    public void ShowCost(string? icon, string count = "1")
    {
        foreach (SceneObject cost in playCost)
            cost.SetActive(icon is not null);
        foreach (Text text in playCostText)
            text.Value = count;
        foreach (Image picture in playCostIcon)
        {
            picture.Object.SetActive(icon?.Length > 0);
            if (icon?.Length > 0)
                picture.Sprite = VectorArt.Get($"icons/{icon}");
        }
    }

    /// <summary>Jokes are for the ordinary league, and when the day is over both are off.</summary>
    public void RefreshAprilFoolButtonsState()
    {
        bool isDay = GameControl.IsAprilFoolPeriod && GameControl.IsLeagueModeWeekly;
        aprilParent.SetActive(isDay);
        april.SetQuietly(GameControl.IsAprilHardOn &= isDay);
        fool.SetQuietly(GameControl.IsFoolHardOn &= isDay);
    }

    public void ShowRehearsal(bool isOn)
    {
        btnStart.Object.SetActive(!isOn);
        btnRehearsalStart.Object.SetActive(isOn);
        btnRehearsal.SetActive(isOn);
    }

    /// <param name="option">With or without folders.</param>
    /// <param name="order">What the button for orders says.</param>
    /// <param name="filter">The same for filters.</param>
    /// <param name="isFiltered">Some songs are left out.</param>
    public void SetSortText(SelectMusicControl.OPTION option, string order, string filter, bool isFiltered)
    {
        Choose(options, (int)option);
        sortButtonTexts[0].Value = order;
        sortButtonTexts[1].Value = filter;
        filterOn.SetActive(isFiltered);
        btnSelectGroup.SetActive(option == SelectMusicControl.OPTION.Group);
    }

    /// <param name="league">The one for which the song is played.</param>
    public void ShowLeague(GameControl.LEAGUE_TYPE league)
    {
        leagueBar.SetActive(LoginControl.IsLogined);
        Choose(leagues, (int)league);
        leagueClass.Index = (int)LeagueControl.LeagueClass;
        for (int i = 0; i < leagueSigns.Length; i++)
            leagueSigns[i].SetActive(i == (int)league);
        leagueRank.Value = GameControl.MyRanking is { Place: > 0 and var place }
            ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Place), place) : "-";
    }

    /// <param name="isEnable">Off where favourites cannot come first.</param>
    public void UpdateFavoriteToggle(bool isEnable)
    {
        favoriteButton.Interactable = isEnable;
        favoriteOn.SetActive(LoginControl.IsFavoriteSort);
    }

    /// <summary>Turns the row of songs, wherever the pointer is.</summary>
    public void OnWheel(Vector2 notches) => slotView.scroller.OnWheel(notches);

    /// <summary>Called by the layout.</summary>
    public void OnStart() => DoEvent(EVENT.Start, null);

    /// <summary>Called by the layout.</summary>
    public void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);

    /// <summary>Called by the layout.</summary>
    public void OnRecord() => DoEvent(EVENT.Record, null);

    /// <summary>Called by the layout.</summary>
    public void OnInfo() => DoEvent(EVENT.Info, null);

    /// <summary>Called by the layout.</summary>
    public void OnClickAprilButton(bool isOn)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        GameControl.IsAprilHardOn = isOn;
    }

    /// <summary>Called by the layout.</summary>
    public void OnClickFoolButton(bool isOn)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        GameControl.IsFoolHardOn = isOn;
    }

    /// <summary>Called by the layout.</summary>
    public void OnRehearsal() => DoEvent(EVENT.Rehearsal, null);

    /// <summary>Called by the layout.</summary>
    public void OnRewardInfo() => DoEvent(EVENT.RewardInfo, null);

    /// <summary>Called by the layout.</summary>
    public void OnChallenge() => DoEvent(EVENT.Challenge, null);

    /// <summary>Called by the layout.</summary>
    public void OnCollectEvent() => DoEvent(EVENT.CollectEvent, null);

    /// <summary>Called by the layout.</summary>
    public void OnSelectGroup() => DoEvent(EVENT.SelectGroup, null);

    /// <summary>Called by the layout.</summary>
    public void OnWeeklyLeague() => DoEvent(EVENT.WeeklyLeague, null);

    /// <summary>Called by the layout.</summary>
    public void OnLeague(int index) => DoEvent(EVENT.Weekly + index, null);

    /// <summary>Called by the layout.</summary>
    public void OnOption(int index) => DoEvent(EVENT.Sort, index);

    /// <summary>Called by the layout.</summary>
    public void OnSortChange(int index) => DoEvent(EVENT.SortSelect, index);

    /// <summary>Called by the layout.</summary>
    public void OnFavoriteSort() => DoEvent(EVENT.FavoriteToggle, null);

    /// <summary>Called by the layout for the difficulty that is chosen and for the one that no longer is.</summary>
    public void OnClickLevelButton(Toggle pressed)
    {
        if (pressed.IsOn)
            DoEvent(EVENT.Difficult, Array.IndexOf(levelButtons, pressed));
    }

    /// <summary>Nobody is told of it.</summary>
    private static void Choose(ToggleGroup group, int index)
    {
        foreach ((int i, Toggle toggle) in group.Object.GetAllInChildren<Toggle>().Index())
            toggle.SetQuietly(i == index);
    }
}

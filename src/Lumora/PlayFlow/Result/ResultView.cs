namespace Lumora;

/// <summary>The result: album and stars, the judgements, the score and what each member earned of it. All of it is counted up.</summary>
public class ResultView : SceneView
{
    public enum EVENT
    {
        Retry,
        Lobby,
        SelectMusic,
    }

    /// <summary>Seconds after the opening at which the first star comes, from star to star, and for the numbers.</summary>
    private const float StarsAt = 0.5f, StarEvery = 0.25f, CountAt = 1f, CountSeconds = 2f;

    private const string Format = "#,0";

    public LoadingMusicTop song = null!;

    /// <summary>Each lets its star pop in.</summary>
    public AnimationPlayer[] stars = [];

    /// <summary>The light round the stars, in the colour of the difficulty.</summary>
    public Image[] rims = [];
    public Color[] rimColors = [];

    /// <summary>From the best judgement to the miss.</summary>
    public Text[] counts = [];
    public Text maxCombo = null!;
    public Text ownBest = null!;
    public Text totalScore = null!;
    public SceneObject clear = null!;
    public SceneObject failed = null!;
    public SceneObject newRecord = null!;

    /// <summary>One row for each member; the first is the best.</summary>
    public ResultMemberView[] members = [];
    public SceneObject lobby = null!;
    public SceneObject btnSkip = null!;

    /// <summary>Says how it went and lights up the buttons.</summary>
    public AnimationPlayer ending = null!;

    private GameControl.Results? results;
    private double start;
    private int starsShown;

    public bool IsCounting { get; private set; }

    public void Show(GameControl.Results results, MusicControl.Data music, Difficult difficult)
    {
        song.Show(music, difficult);
        foreach (Image rim in rims)
            rim.Color = rimColors[(int)difficult];
        clear.SetActive(results.IsStageClear);
        failed.SetActive(!results.IsStageClear);
        newRecord.SetActive(false);
        ownBest.SetNumber(Math.Max(GameControl.GetRecord(music.Code)?.highscore ?? 0, results.TotalScore), Format);
        for (int i = 0; i < members.Length; i++)
        {
            CardScore? member = results.CardScoresWithScore.ElementAtOrDefault(i);
            members[i].Object.SetActive(member is not null);
            if (member is not null)
                members[i].Show(member, isBest: i == 0);
        }
        lobby.SetActive(!UserControl.IsGuest);

        this.results = results;
        start = Clock.RealTime;
        IsCounting = true;
        Count(results, 0);
    }

    /// <summary>Shows at once what is still being counted.</summary>
    public void Skip() => start = double.NegativeInfinity;

    protected override void Update()
    {
        if (!IsCounting || results is null)
            return;
        double passed = Clock.RealTime - start;
        for (; starsShown < results.StarCount && passed >= StarsAt + starsShown * StarEvery; starsShown++)
        {
            stars[starsShown].Play();
            SoundFx.Play(AssetControl.SOUND_STAR);
        }
        float share = (float)Math.Clamp((passed - CountAt) / CountSeconds, 0, 1);
        Count(results, share * (2 - share));
        if (share < 1)
            return;
        IsCounting = false;
        newRecord.SetActive(results.IsNewRecord);
        btnSkip.SetActive(false);
        ending.Play();
        if (results.IsNewRecord)
            SoundFx.Play(AssetControl.SOUND_NEWRECORD);
    }

    private void Count(GameControl.Results results, float share)
    {
        Show(counts[0], results.SPerfectCount);
        Show(counts[1], results.PerfectCount);
        Show(counts[2], results.GoodCount);
        Show(counts[3], results.MissCount);
        Show(maxCombo, results.MaxCombo);
        Show(totalScore, results.TotalScore);
        int best = results.CardScoresWithScore.FirstOrDefault()?.Score ?? 0;
        for (int i = 0; i < members.Length && i < results.CardScoresWithScore.Count; i++)
            members[i].Count((int)(results.CardScoresWithScore[i].Score * share), best);

        void Show(Text text, int number) => text.SetNumber((int)(number * share), Format);
    }

    private void OnSkip() => Skip();

    private void OnRetry() => DoEvent(EVENT.Retry, this);

    private void OnLobby() => DoEvent(EVENT.Lobby, this);

    private void OnSelectMusic() => DoEvent(EVENT.SelectMusic, this);
}

namespace Lumora;

/// <summary>The result: album and stars, the judgements, the score and what each member earned of it.</summary>
public class ResultView : SceneView
{
    public enum EVENT
    {
        Retry,
        Lobby,
        SelectMusic,
    }

    public LoadingMusicTop song = null!;
    public Image[] stars = [];

    /// <summary>The light round the stars, in the colour of the difficulty.</summary>
    public Image[] rims = [];
    public Color[] rimColors = [];

    /// <summary>From the best judgement to the miss.</summary>
    public Text[] counts = [];
    public Text maxCombo = null!;
    public Text totalScore = null!;
    public SceneObject clear = null!;
    public SceneObject failed = null!;
    public SceneObject newRecord = null!;

    /// <summary>One row for each member; the first is the best.</summary>
    public ResultMemberView[] members = [];
    public SceneObject lobby = null!;

    public void Show(GameControl.Results results, MusicControl.Data music, Difficult difficult)
    {
        song.Show(music, difficult);
        for (int i = 0; i < stars.Length; i++)
        {
            bool isEarned = i < results.StarCount;
            stars[i].Color = isEarned ? Color.White : Color.White.WithAlpha(0.15f);
            rims[i].Object.SetActive(isEarned);
            rims[i].Color = rimColors[(int)difficult];
        }
        int[] judged = [results.SPerfectCount, results.PerfectCount, results.GoodCount, results.MissCount];
        for (int i = 0; i < counts.Length; i++)
            counts[i].Value = judged[i].ToCommaSeparatedStringI();
        maxCombo.Value = results.MaxCombo.ToCommaSeparatedStringI();
        totalScore.Value = results.TotalScore.ToCommaSeparatedStringI();
        clear.SetActive(results.IsStageClear);
        failed.SetActive(!results.IsStageClear);
        newRecord.SetActive(results.IsNewRecord);

        int best = results.CardScoresWithScore.FirstOrDefault()?.Score ?? 0;
        for (int i = 0; i < members.Length; i++)
        {
            CardScore? member = results.CardScoresWithScore.ElementAtOrDefault(i);
            members[i].Object.SetActive(member is not null);
            if (member is not null)
                members[i].Show(member, best, isBest: i == 0);
        }
        lobby.SetActive(!UserControl.IsGuest);
    }

    private void OnRetry() => DoEvent(EVENT.Retry, this);

    private void OnLobby() => DoEvent(EVENT.Lobby, this);

    private void OnSelectMusic() => DoEvent(EVENT.SelectMusic, this);
}

namespace Lumora;

/// <summary>The result: album and stars, the judgements, the score and what each member earned of it.</summary>
public class ResultView : SceneView
{
    public enum EVENT
    {
        Turn,
        Lobby,
        SelectMusic,
        Retry,
        Skip,
    }

    public ResultMusicView musicView = null!;
    public ResultScoreView scoreView = null!;

    public ResultContentsView contentsBase = null!;

    /// <summary>From the best judgement to the miss.</summary>
    public NoteCount[] noteCounts = [];

    public SceneObject btnTurn = null!;
    public SceneObject btnSkip = null!;
    public SceneObject btnRetry = null!;
    public SceneObject btnLobby = null!;

    /// <summary>On the way back to the songs an artist may have signed.</summary>
    public SceneObject songsText = null!;
    public RawImage songsAutograph = null!;

    /// <summary>Seen on songs of the arena.</summary>
    public SceneObject arenaMark = null!;

    /// <summary>What a retry costs: a headphone, or a microphone in the arena.</summary>
    public SceneObject[] retryCostObj = [];

    /// <summary>Lights up the buttons; until then nobody can press them.</summary>
    public AnimationPlayer buttons = null!;

    /// <summary>Seen only on the pictures that the player keeps; they show these areas.</summary>
    public SceneObject projectLogo = null!;
    public SceneObject captureArea = null!;
    public SceneObject captureAreaWithoutTop = null!;

    // Seconds: for the judgements, before and for the members' scores, and for the total.
    public float noteCountAnimTime = 2, scoreAnimWaitTime = 1, scoreAnimTime = 2, totalAnimTime = 3;

    /// <summary>Counts every judgement up to this number.</summary>
    public void CountNotes(ReadOnlySpan<int> counts, int limit)
    {
        for (int i = 0; i < counts.Length; i++)
        {
            noteCounts[i].Refresh(Math.Min(counts[i], limit));
            contentsBase.noteCounts[i].Refresh(Math.Min(counts[i], limit));
        }
    }

    public void SetRetryCostObjType(bool isMic)
    {
        retryCostObj[0].SetActive(!isMic);
        retryCostObj[1].SetActive(isMic);
    }

    /// <summary>The counting is over.</summary>
    public void Unlock()
    {
        btnSkip.SetActive(false);
        btnTurn.SetActive(true);
        buttons.Play();
    }

    /// <summary>Puts the name of the game in the place of the buttons.</summary>
    public void RefreshProjectLogo(bool isShown)
    {
        projectLogo.SetActive(isShown);
        btnTurn.SetActive(!isShown);
        buttons.Object.SetActive(!isShown);
    }

    private void OnSkip() => DoEvent(EVENT.Skip, null);

    private void OnTurn() => DoEvent(EVENT.Turn, null);

    private void OnRetry() => DoEvent(EVENT.Retry, null);

    private void OnLobby() => DoEvent(EVENT.Lobby, null);

    private void OnSelectMusic() => DoEvent(EVENT.SelectMusic, null);
}

namespace Lumora;

/// <summary>The panel that turns between the judgements in large figures and what each member has earned.</summary>
public sealed class ResultContentsView : View
{
    public AnimationPlayer turn = null!;
    public SceneObject noteBase = null!;

    /// <summary>From the best judgement to the miss.</summary>
    public NoteCount[] noteCounts = [];
    public RecyclingList cardScoreView = null!;

    /// <summary>Takes the list's place in a group of one.</summary>
    public ResultCardScoreItem soloist = null!;

    private List<ResultCardScoreItem.Params> members = [];

    public bool ShowsMembers { get; private set; }

    private bool IsSolo => members.Count == 1;

    /// <param name="scores">The best first.</param>
    public void SetMembers(List<CardScore> scores)
    {
        int best = scores.Count > 0 ? scores[0].Score : 0;
        members = [.. scores.Select((score, index) => new ResultCardScoreItem.Params(score, index == 0, best))];
        // A few rows share the height.
        float height = cardScoreView.CanvasNode!.Size.Y / Math.Clamp(members.Count, 1, 5);
        cardScoreView.CellSize = _ => height;
        cardScoreView.Show(members, toStart: true);
        if (IsSolo)
            soloist.Show(members[0]);
    }

    /// <summary>Counts every member's score up to this number.</summary>
    public void CountMembers(int limit)
    {
        for (int i = 0; i < members.Count; i++)
        {
            members[i].Counted = Math.Min(members[i].Member.Score, limit);
            cardScoreView.CellAt(i)?.Get<ResultCardScoreItem>()?.Refresh();
        }
        if (IsSolo)
            soloist.Refresh();
    }

    public void Show(bool areMembers)
    {
        ShowsMembers = areMembers;
        cardScoreView.Object.SetActive(areMembers && !IsSolo);
        soloist.Object.SetActive(areMembers && IsSolo);
        noteBase.SetActive(!areMembers);
    }

    /// <summary>Shows the other side. A turn that has begun ends first.</summary>
    public void Turn()
    {
        if (!turn.IsPlaying)
            turn.Play();
    }

    /// <summary>Called by the turn when nobody sees the panel.</summary>
    public void OnTurned() => Show(!ShowsMembers);
}

namespace Lumora;

/// <summary>The news of the lobby, a picture a page. The next one comes by itself, but not under the player's finger.</summary>
public sealed class LobbyNewsView : View
{
    public enum EVENT
    {
        /// <summary>The argument is the <see cref="NewsControl.Data"/> that was pressed.</summary>
        Item,
    }

    private const float TurnSeconds = 0.4f;

    public RecyclingList pages = null!;
    public PageDots dots = null!;

    private float seconds;
    private double next;
    private int page;
    private bool isTurning;

    /// <param name="news">Without any, nothing is seen.</param>
    /// <param name="seconds">So long each page stays.</param>
    public void SetNews(List<NewsControl.Data> news, float seconds)
    {
        Object.SetActive(news.Count > 0);
        (page, this.seconds, next) = (0, seconds, Clock.RealTime + seconds);
        pages.Show(news, toStart: true);
        dots.Show(0, news.Count);
    }

    /// <param name="index">After the last page comes the first.</param>
    public void JumpToDataIndex(int index)
    {
        isTurning = true;
        pages.JumpTo(index % pages.Count, TurnSeconds);
    }

    protected override void Awake() => pages.Rested += OnRested;

    protected override void Update()
    {
        if (pages.IsDragging || Popup.OpenCount > 0 || pages.CellAt(page)?.Get<Button>() is { State: ControlState.Over or ControlState.Pressed })
            next = Clock.RealTime + seconds;
        if (Clock.RealTime < next || pages.Count < 2)
            return;
        next = Clock.RealTime + seconds;
        JumpToDataIndex(page + 1);
    }

    private void OnRested()
    {
        if (pages.MiddleIndex != page)
        {
            page = pages.MiddleIndex;
            dots.Show(page, pages.Count);
            if (!isTurning)
                SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        }
        isTurning = false;
    }

    /// <summary>Called by the layout.</summary>
    private void OnItem(SceneObject cell) => DoEvent(EVENT.Item, cell.Get<LobbyNewsCellView>()!.News);
}

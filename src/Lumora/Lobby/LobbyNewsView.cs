namespace Lumora;

/// <summary>The news of the lobby, a picture a page.</summary>
public sealed class LobbyNewsView : View
{
    public enum EVENT
    {
        /// <summary>The argument is the <see cref="NewsControl.Data"/> that was pressed.</summary>
        Item,

        /// <summary>The player asks for the list of events.</summary>
        Events,
    }

    public SceneObject events = null!;

    private Carousel Pages => Object.Get<Carousel>()!;

    /// <param name="news">Without any, nothing is seen.</param>
    /// <param name="seconds">So long each page stays.</param>
    public void SetNews(List<NewsControl.Data> news, float seconds)
    {
        Object.SetActive(news.Count > 0);
        events.SetActive(NewsControl.LobbyEventIcon);
        Pages.Show(news, seconds);
    }

    /// <summary>Called by the layout.</summary>
    private void OnItem(SceneObject cell) => DoEvent(EVENT.Item, cell.Get<LobbyNewsCellView>()!.News);

    /// <summary>Called by the layout.</summary>
    private void OnEvents() => DoEvent(EVENT.Events, null);
}

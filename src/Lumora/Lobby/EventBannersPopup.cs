/*
 * Lists the banners of now under a clock and follows the one that is pressed. ShowBanners fills
 * the list at the start and again after a reload. A pressed banner that is no longer displayed
 * brings a message and a reload; any other link hides the popup until it has been followed, unless
 * it would only open this popup again. Closing notifies the listeners for news.
 */
namespace Lumora;

/// <summary>The events and notices of now; each leads somewhere.</summary>
public sealed class EventBannersPopup : Popup
{
    private const int Ended = 70;

    public RecyclingList list = null!;
    public SceneObject nottingMessage = null!;

    /// <summary>What time it is for the server.</summary>
    public Text timeLabel = null!;

    /// <summary>
    /// The minute on the clock, 0 to 59; -1 equals none of them, so the next Update writes the
    /// time.
    /// </summary>
    private int shownMinute;

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowBanners();
    }

    protected override void OnClose() => BroadcastTunnel<string, object[]>.Notify("com.vexmoor.news.update", null);

    protected override void Update()
    {
        DateTime now = TimeControl.CurrentTime;
        if (now.Minute == shownMinute)
            return;
        shownMinute = now.Minute;
        timeLabel.Value = TimeControl.LongDateAndTime(now);
    }

    private void ShowBanners()
    {
        // What happens now comes before what is only to be known.
        List<NewsControl.Data> banners = [.. NewsControl.BannerDisplayList.OrderByDescending(static it => it.Raw.bannerPosition)];
        shownMinute = -1;
        list.Show(banners, toStart: true);
        nottingMessage.SetActive(banners.Count == 0);
    }

    /// <summary>Called by the layout.</summary>
    private void OnItem(SceneObject banner)
    {
        NewsControl.Data news = banner.Get<EventBannersItem>()!.News;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (!news.IsDisplayed)
        {
            // The callback done runs last, after the fresh list is shown.
            StepAside(done => ViewControl.OpenLocalePopup(Ended, _ =>
            {
                NewsControl.LastTime = default;
                NewsControl.GetNewsData(_ =>
                {
                    ShowBanners();
                    done();
                });
            }));
            return;
        }
        // It would lead back here.
        if (news.IsOpenPopupBannerURI)
            return;
        // Hidden, not closed, so that the callback can still bring it back.
        Hide();
        UriExecuteControl.OpenUri(news.Uri!, news.External, _ =>
        {
            // It may have been closed in the meantime.
            if (!IsOpened)
                return;
            // Away from the lobby, or when the root says no, it closes rather than stay open
            // unseen.
            if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby && PopupRoot.Instance!.IsShowEventBannerPopup())
                Show();
            else
                Close();
        });
    }
}

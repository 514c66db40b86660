namespace Lumora;

/// <summary>One notice. Its clip lets it come and go.</summary>
public sealed class LocalNoticeItemView : Component
{
    public Text title = null!, subTitle = null!;
    public Image tick = null!;

    public void Show(LocalNoticeControl.Data notice)
    {
        title.Value = notice.Title;
        subTitle.Value = notice.Content;
        tick.Object.SetActive(notice.IsDone);
        Object.SetActive(true);
    }

    /// <summary>Called by the clip at its end.</summary>
    public void Leave() => Object.SetActive(false);
}

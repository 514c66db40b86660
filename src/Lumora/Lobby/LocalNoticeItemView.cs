namespace Lumora;

/// <summary>A line of a <see cref="LocalNotice"/>.</summary>
public sealed class LocalNoticeItemView : Component
{
    public Text title = null!, subTitle = null!;
    public Image tick = null!;

    /// <param name="notice">Null takes no room.</param>
    public void Show(LocalNoticeControl.Data? notice)
    {
        Object.SetActive(notice is not null);
        if (notice is not { } line)
            return;
        title.Value = line.Title;
        subTitle.Value = line.Content;
        tick.Object.SetActive(line.IsDone);
    }
}

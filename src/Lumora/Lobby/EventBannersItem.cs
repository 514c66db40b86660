namespace Lumora;

/// <summary>The picture of an event or a notice, with what there is to say about its time.</summary>
public sealed class EventBannersItem : Component, ICell<NewsControl.Data>
{
    private static readonly TimeSpan Soon = TimeSpan.FromDays(1);

    public Image image = null!;

    /// <summary>Of the three badges at most one is seen.</summary>
    public SceneObject newBadgeObj = null!, popularBadgeOjb = null!, limitedBadgeOjb = null!;

    public Text endDayLab = null!;

    public NewsControl.Data News { get; private set; } = null!;

    public void Show(NewsControl.Data item)
    {
        News = item;
        News row = item.Raw;
        DeliveredPicture.On(image).Show(item.ImagePath);
        bool endsSoon = row.deadlineIconUse && item.EndAt < TimeControl.CurrentTime + Soon;
        limitedBadgeOjb.SetActive(endsSoon);
        newBadgeObj.SetActive(row.newIconUse && !endsSoon);
        popularBadgeOjb.SetActive(row.popularIconUse && !row.newIconUse && !endsSoon);
        endDayLab.Value = !row.endAtuse || item.EndAt == DateTime.MaxValue ? "" : TimeControl.EndTimeFormat(item.EndAt, false, true);
        if (row is { startAtuse: true, endAtuse: true })
            endDayLab.Value = $"{TimeControl.ShortDate(item.StartAt)} {item.StartAt:HH:mm} {endDayLab.Value}";
        endDayLab.Color = item.TextColor ?? Color.White;
    }
}

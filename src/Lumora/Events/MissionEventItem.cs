/*
 * Fills a banner with an event's picture, mark and remaining time, and passes clicks on to
 * EventManagementAssist together with the popup around it. Show remembers the date, and Update
 * compares it with the current one to announce a new day.
 */
namespace Lumora;

/// <summary>The banner of an event in a list.</summary>
public sealed class MissionEventItem : Component, ICell<EventManagementControl.Data>
{
    public Image bannerImage = null!;
    public SceneObject newIcon = null!;
    public Countdown remainedText = null!;
    public Text endText = null!;

    private EventManagementControl.Data shown = null!;
    private DateTime day;

    private Popup List => Object.GetInParents<Popup>()!;

    public void Show(EventManagementControl.Data item)
    {
        (shown, day) = (item, TimeControl.CurrentTime.Date);
        Object.Name = item.EventType.ToString();
        DeliveredPicture.On(bannerImage).Show(item.EventMainPath);
        newIcon.SetActive(item.IsNew);
        EventTime.Show(item, remainedText, endText, EventManagementAssist.Announce);
    }

    /// <summary>Each day can bring something new.</summary>
    protected override void Update()
    {
        // Only Show stores a new date, so this announces again on each update until the banner is
        // shown anew.
        if (TimeControl.CurrentTime.Date != day)
            EventManagementAssist.Announce();
    }

    public void OnClickedItem()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        EventManagementAssist.Visit(List, shown);
    }

    public void OnClickedDetail()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        EventManagementAssist.Explain(List, shown);
    }
}

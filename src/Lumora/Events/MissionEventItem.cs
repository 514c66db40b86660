namespace Lumora;

/// <summary>The banner of an event in a list.</summary>
public sealed class MissionEventItem : Component, ICell<EventManagementControl.Data>
{
    public Image bannerImage = null!;
    public SceneObject newIcon = null!;
    public Countdown remainedText = null!;
    public Text endText = null!;

    private EventManagementControl.Data shown = null!;

    private Popup List => Object.GetInParents<Popup>()!;

    public void Show(EventManagementControl.Data item)
    {
        shown = item;
        Object.Name = item.EventType.ToString();
        DeliveredPicture.On(bannerImage).Show(item.EventMainPath);
        newIcon.SetActive(item.IsNew);
        EventTime.Show(item, remainedText, endText, EventManagementAssist.Announce);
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

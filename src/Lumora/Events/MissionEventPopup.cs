/*
 * Lists the events from EventManagementControl.DisplayList, or a text when there are none, from
 * the top when built and without that jump when the callback given to Follow runs.
 */
namespace Lumora;

/// <summary>The events of now.</summary>
public sealed class MissionEventPopup : Popup
{
    public RecyclingList list = null!;
    public SceneObject emptyText = null!;

    protected override void OnStart() => EventManagementAssist.Follow(this, () => ShowEvents());

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowEvents(toStart: true);
    }

    private void ShowEvents(bool toStart = false)
    {
        List<EventManagementControl.Data> events = EventManagementControl.DisplayList;
        list.Show(events, toStart);
        emptyText.SetActive(events.Count == 0);
    }
}

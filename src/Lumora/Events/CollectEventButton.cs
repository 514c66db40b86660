namespace Lumora;

/// <summary>Tells in the choice of songs that they bring items now, and how many the player has.</summary>
public sealed class CollectEventButton : Component
{
    public Image iconImage = null!;
    public RollingNumber ticketCount = null!;

    private DateTime end;

    /// <summary>It is there only as long as songs bring items.</summary>
    public void Refresh()
    {
        end = CollectEventControl.GetItemEndTime();
        Object.SetActive(CollectEventControl.IsItemCollectTime());
        DeliveredPicture.On(iconImage).Show(CollectEventControl.IconPath);
        ticketCount.Value = CollectEventControl.TicketCount;
    }

    protected override void Update()
    {
        if (TimeControl.CurrentTime >= end)
            Refresh();
    }
}

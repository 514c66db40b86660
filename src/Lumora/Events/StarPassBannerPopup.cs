namespace Lumora;

/// <summary>The season passes of now, to choose one.</summary>
public sealed class StarPassBannerPopup : Popup
{
    private const float HeightWithout = 176, HeightOfBanner = 184;

    public RecyclingList list = null!;

    protected override void OnStart() => EventManagementAssist.Follow(this, ShowPasses);

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowPasses();
        GetParam()!.contentsHeight = HeightWithout + HeightOfBanner * list.Count;
    }

    private void ShowPasses() => list.Show(EventManagementControl.DisplayList.FindAll(static it => it.EventType == EventManagementType.STARPASS));
}

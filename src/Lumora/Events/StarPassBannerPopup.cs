/*
 * Lists the running season passes as banners and keeps the list current. Any announced change of
 * events runs ShowPasses again, while Update watches for the moment when the passes are out of
 * date and starts one renewal at a time.
 */
using System.Collections;

namespace Lumora;

/// <summary>The season passes of now, to choose one.</summary>
public sealed class StarPassBannerPopup : Popup
{
    private const float HeightWithout = 176, HeightOfBanner = 184;

    public RecyclingList list = null!;

    private bool isRenewing;

    protected override void OnStart() => EventManagementAssist.Follow(this, ShowPasses);

    protected override void OnBuild()
    {
        base.OnBuild();
        isRenewing = false;
        ShowPasses();
        // Needs the list filled first, as it counts the banners: two give 176 + 2 * 184 = 544.
        GetParam()!.contentsHeight = HeightWithout + HeightOfBanner * list.Count;
    }

    protected override void Update()
    {
        base.Update();
        if (IsOpened && !isRenewing && StarPassControl.IsOver && Focused == this && !LoadingIndicator.IsActive)
            StartTask(Renew());
    }

    private IEnumerator Renew()
    {
        isRenewing = true;
        yield return StartTask(StarPassAssist.Renew(this, isOver: list.Count == 0));
        isRenewing = false;
    }

    private void ShowPasses() => list.Show(EventManagementControl.DisplayList.FindAll(static it => it.EventType == EventManagementType.STARPASS));
}

using System.Collections;

namespace Lumora;

/// <summary>Missions one below the other. Its owner says how one is claimed.</summary>
public sealed class MissionList : Component, IMissionList
{
    private const double SecondsBetween = 0.04;

    public RecyclingList list = null!;

    private List<PlayerMission> shown = [];
    private double shownAt;

    /// <summary>Gets the mission and what is seen before its reward comes; answers whether it was given.</summary>
    public Func<PlayerMission, Func<IEnumerator>, Flow<bool>> Claim { get; set; } = null!;

    /// <summary>Shows what holds after a claim.</summary>
    public Action Claimed { get; set; } = null!;

    public double StartOf(PlayerMission mission) => shownAt + shown.IndexOf(mission) * SecondsBetween;

    /// <summary>The bars begin to run anew.</summary>
    public void Begin() => shownAt = Clock.RealTime;

    /// <summary>Another page of them fades in.</summary>
    public void Turn() => Object.Get<AnimationPlayer>()!.ForcePlay(rewind: true);

    public void Show(List<PlayerMission> missions, bool toStart)
    {
        shown = missions;
        list.Show(shown, toStart);
        // What the mark on a tab speaks of is in sight.
        if (toStart)
            list.JumpTo(shown.FindIndex(static it => it.Status == MISSION_RESULT_TPYE.ActiveReward), place: 1);
    }

    public void OnGo(PlayerMission mission)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MissionAssist.Go(Object.GetInParents<Popup>()!, mission);
    }

    public void OnReceive(PlayerMission mission, MissionItem row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Receive(mission, row));
    }

    private IEnumerator Receive(PlayerMission mission, MissionItem row)
    {
        Flow<bool> claim = Claim(mission, row.Collect);
        yield return claim;
        if (claim.Answer)
        {
            list.Refresh();
            yield return StartTask(list.CloseRows(index => shown[index] == mission));
        }
        Claimed();
    }
}

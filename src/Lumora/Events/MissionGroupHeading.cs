namespace Lumora;

/// <summary>Heads a group of missions.</summary>
public sealed class MissionGroupHeading : Component
{
    public Text title = null!, done = null!;

    /// <summary>Takes the place of the number when all are done.</summary>
    public SceneObject check = null!;

    public void Show(string title, IReadOnlyCollection<PlayerMission> missions)
    {
        int claimed = missions.Count(static it => it.Status == MISSION_RESULT_TPYE.Complete);
        this.title.Value = title;
        done.Value = $"{claimed}/{missions.Count}";
        done.Object.SetActive(claimed < missions.Count);
        check.SetActive(claimed == missions.Count);
    }
}

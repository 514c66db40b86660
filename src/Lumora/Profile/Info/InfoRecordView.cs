namespace Lumora;

/// <summary>The songs of the week, and on a second page those of the arena.</summary>
public sealed class InfoRecordView : View
{
    public LeagueRecordView slots = null!, arenaSlots = null!;
    public RollingNumber totalScore = null!, arenaTotalScore = null!;

    /// <summary>Slides from one page to the other.</summary>
    public AnimationPlayer rankingAnimation = null!;

    /// <summary>Leads to the arena's page; only for who is there.</summary>
    public SceneObject arenaScoreButtonBase = null!;

    /// <param name="weekly">Null for who has not played.</param>
    /// <param name="arena">Null for who is not in it.</param>
    /// <param name="isLobbyModeArena">The arena comes first.</param>
    public void Refresh(Ranking? weekly, ArenaRanking? arena, bool isLobbyModeArena)
    {
        slots.Show(weekly?.RecordList ?? []);
        arenaSlots.Show(arena?.RecordList ?? []);
        (totalScore.Value, arenaTotalScore.Value) = (weekly?.Score ?? 0, arena?.Score ?? 0);
        arenaScoreButtonBase.SetActive(arena is not null);
        rankingAnimation.Play(isLobbyModeArena && arena is not null ? "Arena" : "Week");
    }

    // Called by the layout.

    private void OnArena() => Turn("Arena");

    private void OnWeek() => Turn("Week");

    private void Turn(string page)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        rankingAnimation.Play(page);
    }
}

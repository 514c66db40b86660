namespace Lumora;

/// <summary>The songs of a player that count for the weekly league or for the arena, and their score together.</summary>
public sealed class InfoTopScoreView : View
{
    /// <summary>Week and arena; only for who is in both.</summary>
    public ToggleGroup btnSwitch = null!;
    public RollingNumber scoreText = null!;

    /// <summary>One for each league; they lie in the same place.</summary>
    public LeagueRecordView weeklyRecordView = null!, arenaRecordView = null!;

    private PlayerPage? shown;

    public bool IsArena => btnSwitch.ChosenIndex == 1;

    /// <param name="page">Whose they are.</param>
    /// <param name="isArena">Shows the arena first.</param>
    public void Refresh(PlayerPage page, bool isArena)
    {
        shown = page;
        btnSwitch.Object.SetActive(page.Arena is not null);
        btnSwitch.ChosenIndex = isArena && page.Arena is not null ? 1 : 0;
        weeklyRecordView.Show(page.Weekly?.RecordList ?? []);
        arenaRecordView.Show(page.Arena?.RecordList ?? []);
        ShowLeague();
    }

    private void ShowLeague()
    {
        weeklyRecordView.Object.SetActive(!IsArena);
        arenaRecordView.Object.SetActive(IsArena);
        scoreText.Value = (IsArena ? shown?.Arena : shown?.Weekly)?.Score ?? 0;
    }

    // Called by the layout.

    private void OnSwitch()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowLeague();
    }

    private void OnRewardInfo() => Object.GetInParents<LeagueUserInfoPopup>()?.OnRewardInfo();
}

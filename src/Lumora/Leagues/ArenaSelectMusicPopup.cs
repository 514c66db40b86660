namespace Lumora;

/// <summary>Asks whether the next song is played for the arena or for the weekly league.</summary>
public sealed class ArenaSelectMusicPopup : Popup
{
    /// <summary>Called by the layout.</summary>
    /// <param name="index">0 for the arena.</param>
    public void OnSelect(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        BtnOkEnable = index >= 0;
        GameControl.LeagueMode = index == 0 ? GameControl.LEAGUE_TYPE.Arena : GameControl.LEAGUE_TYPE.Weekly;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnOkEnable = false;
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
    }

    protected override void OnAnswer()
    {
        if (!IsOK)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
    }
}

/*
 * Handles the challenge song: shows its state, leads the player to it and lets them give it up.
 * ShowChallenge redraws the state from GameControl.ChallengeMission and runs again after the
 * challenge is given up.
 */
using System.Collections;

namespace Lumora;

// The song on which the server asks for a score.
public partial class SelectMusicScene
{
    private const int GiveUpQuestion = 9, GiveUpForSure = 10;

    private void ShowChallenge()
    {
        short music = GameControl.ChallengeMission.MusicCode, difficult = GameControl.ChallengeMission.MusicDifficult;
        // The difficulty is passed only while the challenge song is the selected one; for any
        // other song it is -1.
        view.SetChallengeState(GameControl.ChallengeMission.IsMision(music, (Difficult)difficult), music == GameControl.SelectedMusicCode ? difficult : -1);
    }

    /// <summary>Leads to the song, whatever the list hides now.</summary>
    private void OnChallenge()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetDifficult((Difficult)GameControl.ChallengeMission.MusicDifficult);
        SortToDefault();
        // Difficulty, sorting and song are all set before OnApplySort, which is called last to
        // show the result.
        GameControl.SelectedMusicCode = GameControl.ChallengeMission.MusicCode;
        OnApplySort(-1, isShow: true);
    }

    private IEnumerator GiveUpChallenge()
    {
        // Both questions need an OK, one after the other; the first refusal ends the routine with
        // the challenge untouched.
        foreach (int question in (int[])[GiveUpQuestion, GiveUpForSure])
        {
            PopupAnswer answer = ViewControl.Ask(question);
            yield return answer;
            if (!answer.IsOk)
                yield break;
        }
        GameControl.ChallengeMission.GiveUp(() =>
        {
            ShowChallenge();
            view.slotView.Refresh();
        });
    }
}

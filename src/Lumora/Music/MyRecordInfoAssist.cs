using System.Collections;

namespace Lumora;

/// <summary>Shows what the player has reached in the selected song.</summary>
public static class MyRecordInfoAssist
{
    /// <param name="callback">Runs when the player has seen enough, or when there is nothing to see.</param>
    public static Flow<bool> Open(Action? callback = null) => Flow.Run<bool>(static _ => Steps(), _ => callback?.Invoke());

    private static IEnumerator Steps()
    {
        if (GameControl.SelectedMusic is not { } music || !GameControl.IsPriorCleared(music))
            yield break;
        List<int> years = RecordControl.GetYears();
        Flow<int> records = Flow.Of<int>(done => RecordControl.GetMyRecords(done, music.Code, years[^1]));
        yield return LoadingIndicator.While(records);
        RecordControl.CheckMonthlyAchievementTime();
        if (records.Answer == GameControl.Succeeded)
            yield return ViewControl.Ask("Custom/Popup_MyRecord", new MyRecordInfoPopup.Params { music = music, years = years });
        else
            yield return Flow.Of(ViewControl.OpenGetRecordErrorPopup);
    }
}

using System.Text;

namespace Lumora;

// The report of a play that was not finished: where in the song players give up.
public partial class IngameScene
{
    private const int SpanSeconds = 30, TimeoutSeconds = 10;

    /// <summary>A report may still go out.</summary>
    private bool isFailDataToServer = true;

    /// <summary>Sends at most one report a play, and only where the settings name an address for it. Nobody waits for the answer.</summary>
    /// <param name="surrender">1 when the player left a running play.</param>
    private void FailDataToServer(int surrender)
    {
        if (!isFailDataToServer)
            return;
        isFailDataToServer = false;
        if (AppSettings.Text("playReports") is not { Length: > 0 } address || UserControl.IsGuest)
            return;
        int[] counts = MainView.JudgementCount;
        string report = Json.Write(new
        {
            owner = Client.userObjectID,
            name = "ZRV",
            musicID = GameControl.SelectedMusicCode,
            difficult = (int)GameControl.SelectedDifficult,
            deadTime = (int)(MainView.Sequencer?.Sec ?? 0) / SpanSeconds,
            combo = MainView.ComboCountMax,
            good = counts[(int)Note.JUDGEMENT.Good],
            miss = counts[(int)Note.JUDGEMENT.Miss],
            perfect = counts[(int)Note.JUDGEMENT.Perfect],
            sPerfect = counts[(int)Note.JUDGEMENT.SuperPerfect],
            score = CalcTotalScore().Total,
            surrender,
            env = VersionControl.SERVERTYPE_NAME[(int)VersionControl.ServerType],
        });
        KilnExtension.RequestData request = new($"{address.TrimEnd('/')}/add", Encoding.UTF8.GetBytes(report), static _ => { }, TimeoutSeconds);
        CoroutineTaskManager.AddTask(KilnExtension.KilnWebRequestFromJson(request, KilnExtension.HeaderType.Normal, isGet: false));
    }
}

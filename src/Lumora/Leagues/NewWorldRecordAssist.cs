using System.Collections;

namespace Lumora;

/// <summary>Shows the world's best at the selected song.</summary>
public static class NewWorldRecordAssist
{
    /// <summary>So many years back the player can look.</summary>
    private const int Years = 3;

    private const int Title = 100102007, NoSeason = 100102019, Ok = 100204001;

    /// <param name="callback">Hears whether the player has gone on to another scene, so that who opened it closes too.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    /// <summary>Fetches what there is to see of a season; null when it cannot be had.</summary>
    internal static Flow<NewWorldRecordPopup.Page?> Load(MusicControl.Data music, WorldRecordControl.Data season) =>
        Flow.Run<NewWorldRecordPopup.Page?>(flow => Load(flow, music, season));

    private static IEnumerator Steps(Flow<bool> flow)
    {
        if (GameControl.SelectedMusic is not { } music)
            yield break;
        List<WorldRecordControl.Data> seasons = WorldRecordControl.GetWorldRecordCodes(Years);
        if (seasons.Count == 0)
        {
            yield return ViewControl.Ask("System/Popup_Notice_1Btn",
                new() { title = LocaleControl.GetString(Title), message = LocaleControl.GetString(NoSeason), btnOkText = LocaleControl.GetString(Ok) });
            yield break;
        }
        Flow<NewWorldRecordPopup.Page?> newest = Load(music, seasons[^1]);
        yield return newest;
        if (newest.Answer is not { } page)
        {
            yield return Flow.Of(ViewControl.OpenGetRecordErrorPopup);
            yield break;
        }
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_MyRecord_WorldRecord",
            new NewWorldRecordPopup.Params { music = music, seasons = seasons, page = page });
        yield return answer;
        flow.End(answer.Popup is NewWorldRecordPopup { IsChangeScene: true });
    }

    private static IEnumerator Load(Flow<NewWorldRecordPopup.Page?> flow, MusicControl.Data music, WorldRecordControl.Data season)
    {
        Flow<MyWorldRecordList?> mine =
            Flow.Of<MyWorldRecordList?>(done => RecordControl.GetMyWorldRecords((_, answer) => done(answer), music.Code, season.SeasonCode));
        yield return LoadingIndicator.While(mine);
        if (mine.Answer is null)
            yield break;
        Flow<MusicRankingControl.Data> all =
            Flow.Of<MusicRankingControl.Data>(done => MusicRankingControl.LoadRankData(music.Code, season.SeasonCode, MusicRank.Type.Full, done));
        yield return LoadingIndicator.While(all);
        flow.End(new(season, mine.Answer, all.Answer!));
    }
}

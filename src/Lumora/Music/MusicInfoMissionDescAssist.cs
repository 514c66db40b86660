using System.Collections;

namespace Lumora;

/// <summary>Tells what has to be done for a picture or movie about a song, and leads there.</summary>
public static class MusicInfoMissionDescAssist
{
    /// <param name="contentCode">The picture or movie.</param>
    /// <param name="callback">Hears whether the player has gone to do it.</param>
    public static Flow<bool> Open(short contentCode, Action<bool>? callback = null) => Flow.Run<bool>(flow => Steps(flow, contentCode), callback);

    private static IEnumerator Steps(Flow<bool> flow, short contentCode)
    {
        if (MusicContentsMissionControl.Find(contentCode) is not { info: var info, assetData: { } content })
        {
            // Its song must be opened first.
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            yield break;
        }
        bool hasLink = Uri.TryCreate(content.URI, UriKind.Absolute, out Uri? link);
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_MusicInfo_MissionDesc", new MusicInfoMissionDescPopup.Params
        {
            title = content.ContentName,
            message = content.MissionDesc,
            done = info.progress,
            target = Math.Max((int)content.MissionValue, 1),
            hasLink = hasLink,
        });
        yield return answer;
        if (!answer.IsOk)
            yield break;
        flow.End(true);
        UriExecuteControl.OpenUri(link!, external: false);
    }
}

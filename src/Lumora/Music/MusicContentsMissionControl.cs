using System.Collections;

namespace Lumora;

/// <summary>The missions that unlock pictures and movies about songs.</summary>
public static class MusicContentsMissionControl
{
    /// <summary>A mission of the player; the picture or movie is null when the table lacks it.</summary>
    public sealed class Data(MissionInfo info)
    {
        public MissionInfo info = info;

        public MusicContentsDataControl.Data? assetData { get; } = MusicContentsDataControl.Find(info.code);
    }

    private const int Failed = -1000;

    public static bool IsOpened { get; private set; }

    public static List<Data> DisplayList { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        DisplayList = [];
    }

    /// <summary>The mission for a picture or movie.</summary>
    public static Data? Find(short code) => DisplayList.Find(mission => mission.assetData?.Code == code);

    public static void ChangeMissionInfo(MissionInfo info)
    {
        if (DisplayList.Find(mission => mission.info.progressId == info.progressId) is { } known)
            known.info = info;
    }

    /// <summary>Takes a mission's progress, and gives its name.</summary>
    public static Func<string>? GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        ChangeMissionInfo(info);
        return MusicContentsDataControl.Find(info.code) is { } row ? () => row.ContentName : null;
    }

    /// <summary>Fetches the missions of the songs that the player has come to.</summary>
    public static void GetContentMissionList_AllTabCheck(Action<int>? callback) =>
        GetContentMissionList_MusicCheck([.. MusicContentsTabDataControl.TabList.Keys], callback);

    /// <summary>The same for some songs.</summary>
    public static void GetContentMissionList_MusicCheck(List<short> musicCodes, Action<int>? callback) => GetContentMissionList(
    [
        .. from music in musicCodes.Select(MusicControl.GetData)
           where music is not null && GameControl.IsPriorCleared(music)
           from tab in MusicContentsTabDataControl.Find(music.Code)
           from content in MusicContentsDataControl.FindList(tab.Code)
           select content.Code,
    ], callback);

    /// <summary>Fetches the missions of these pictures and movies; those of others stay.</summary>
    public static void GetContentMissionList(List<short> codes, Action<int>? callback)
    {
        if (codes.Count == 0)
        {
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        Mission.getContentMissionList((handle, list) =>
        {
            if (handle.isSucceed)
                DisplayList = [.. DisplayList.Where(mission => !codes.Contains(mission.info.code)), .. (list ?? []).Select(static info => new Data(info))];
            callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : Failed);
        }, codes);
    }

    /// <summary>Claims all that is done, one after the other, until one is refused.</summary>
    public static void CheckActiveRewardMission(Action<int>? callback) => Flow.Run<int>(ClaimAll, callback, GameControl.Succeeded);

    private static IEnumerator ClaimAll(Flow<int> flow)
    {
        foreach (MissionInfo done in DisplayList.Select(static mission => mission.info).Where(static info => info.status == MISSION_RESULT_TPYE.ActiveReward)
            .ToArray())
        {
            NetworkHandler claim = Mission.getMissionReward(null, done.progressId).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
            yield return claim;
            if (claim.isSucceed)
                continue;
            flow.End(Failed);
            yield break;
        }
    }
}

using System.Text.Json;

namespace Lumora;

/// <summary>The world's best scores of each song, which stand in files beside the game server. Each load asks anew.</summary>
public static partial class MusicRankingControl
{
    /// <summary>Places that a list shows.</summary>
    public static int DisplayCount { get; set; } = 100;

    /// <summary>After so many seconds the best scores are asked for again: those beside the songs, and the whole list.</summary>
    public static long RefreshSummarySeconds { get; set; } = 864_000;

    public static long RefreshViewSeconds { get; set; } = 1800;

    public static bool IsOpened { get; private set; }

    /// <summary>By the code of a song: what was last loaded.</summary>
    public static Dictionary<short, Data> Map { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        Map = [];
    }

    /// <summary>Null for a song whose scores were not loaded.</summary>
    public static Data? Get(short musicCode) => Map.GetValueOrDefault(musicCode);

    /// <summary>The world's best at a song in this season, which may be the player; null for nobody.</summary>
    public static Ranking? GetBest(MusicControl.Data music)
    {
        Ranking? best = UserControl.Me is { } me ? Get(music.Code)?.CalcWorldRanker(me, GameControl.GetRecord(music.Code)) : null;
        // A file may still tell of an earlier season.
        return best is not null && music.CanBeWorldRecord(best.Score)
            && WorldRecordControl.GetCurrentWorldRecordSeasonCode(best.UpdatedTimeMs.MsToDateTime()) == RecordControl.GetCurrentWorldRecordCode() ? best : null;
    }

    /// <param name="musicCode">The song.</param>
    /// <param name="worldRecordCode">The season, as <see cref="RecordControl.GetCurrentWorldRecordCode"/> gives it.</param>
    /// <param name="type">Only the first place, or all.</param>
    /// <param name="callback">Gets them; an empty list when there are none to be had. It is not called any more once the player has logged out.</param>
    public static void LoadRankData(short musicCode, short worldRecordCode, MusicRank.Type type, Action<Data>? callback)
    {
        if (!IsOpened || worldRecordCode < 0)
        {
            callback?.Invoke(new(musicCode, new()));
            return;
        }
        Dictionary<short, Data> player = Map;
        CancellableSignal signal = new(() => Map != player);
        CustomAssetControl.Download(signal, NetworkControl.GetMusicRankingAddress(musicCode, worldRecordCode, type == MusicRank.Type.Summary), (result, text) =>
        {
            if (result != CustomAssetControl.DOWNLOAD_RESULT.Ok || Read(text) is not { } ranking)
            {
                callback?.Invoke(new(musicCode, new()));
                return;
            }
            Data data = new(musicCode, new() { type = type, ranking = ranking });
            if (worldRecordCode == RecordControl.GetCurrentWorldRecordCode() && GameControl.GetRecord(musicCode) is { } record)
                data.Merge(UserControl.Me!, record);
            Map[musicCode] = data;
            callback?.Invoke(data);
        });
    }

    /// <summary>Null for a file that is no ranking.</summary>
    private static MusicRank.Item[]? Read(string text)
    {
        try
        {
            return Json.Read<MusicRank.Item[]>(text);
        }
        catch (JsonException fault)
        {
            DebugX.LogWarning($"The world's best scores are unreadable: {fault.Message}");
            return null;
        }
    }
}

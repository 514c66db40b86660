using System.Collections;

namespace Lumora;

// What reads the tables: each feature declares it.
public static partial class AssetControl
{
    /// <summary>The server has said what it has to tell the players, or that it cannot.</summary>
    private static bool IsUpdateNoticeLoaded { get; set; }

    /// <summary>Opens every control. One that fails is named in the log and keeps none of the others from opening.</summary>
    private static IEnumerator OnOpenContents(CancellableSignal signal)
    {
        State = STATE.OpenContents;
        IsUpdateNoticeLoaded = false;
        foreach (Feature.Table table in Features.All.SelectMany(static it => it.Tables))
            Guard(table.Name, table.Open);
        while (!IsUpdateNoticeLoaded)
            yield return Until.EndOfFrame;
    }

    private static void CloseAssetContents()
    {
        foreach (Feature.Table table in Features.All.SelectMany(static it => it.Tables).Reverse())
            Guard(table.Name, table.Close);
    }

    internal static void OpenUpdateNotices()
    {
        try
        {
            UpdateNoticeControl.Open(static () => IsUpdateNoticeLoaded = true);
        }
        catch
        {
            IsUpdateNoticeLoaded = true;
            throw;
        }
    }

    private static void Guard(string name, Action? step)
    {
        try
        {
            step?.Invoke();
        }
        catch (Exception fault)
        {
            DebugX.LogError($"{name}: {fault}");
        }
    }
}

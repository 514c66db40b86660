using System.Collections;
using System.Text.Json;

namespace Lumora;

// The tables: read beside the frames, opened between them in the order of the manifest.
public static partial class AssetControl
{
    /// <summary>The group of all data tables in <see cref="DisposeMap"/>.</summary>
    internal const string DisposeTag = "Asset";

    private static TableLoad[] readAhead = [];

    /// <summary>Where the delivered files lie, as the manifest says.</summary>
    public static string CdnAddress { get; private set; } = AssetPathControl.Nowhere;

    /// <summary>Opens the table of a record type from a JSON array; without a text, or with another one, it opens empty and gives false.</summary>
    public static bool OpenStorage<K, V>(string? jsonText, Storage<K, V>.GetKeyCallback getKey, string? filePath = null) where K : notnull where V : class
        => ReadStorage(jsonText, getKey)();

    public static void CloseAssetStorages()
    {
        readAhead = [];
        DisposeMap.DisposeAllByTag(DisposeTag);
    }

    /// <summary>Reads the tables of the last time while the server is not yet asked for newer ones: most stay as they were.</summary>
    public static void ReadAhead()
    {
        if (File.Exists(BundlePath) && ReadKept() is { } kept)
            readAhead = StartReading(kept.context!);
    }

    private static TableLoad[] StartReading(Dictionary<string, AssetContext.Context> entries)
    {
        Dictionary<string, DataTable> tables = DataTables.All.ToDictionary(static table => table.Name);
        TableLoad[] loads = [.. entries.Where(entry => tables.ContainsKey(entry.Key)).Select(entry =>
            Array.Find(readAhead, load => load.IsOf(tables[entry.Key], entry.Value)) ?? new(tables[entry.Key], entry.Value))];
        foreach (TableLoad load in loads)
            if (!load.IsStarted)
                load.ReadCopy();
        return loads;
    }

    /// <summary>Reads the rows now, on any thread. What it gives opens the table with them, on the main thread.</summary>
    internal static Func<bool> ReadStorage<K, V>(string? jsonText, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class
    {
        V[]? rows = null;
        List<string> lostRows = [];
        JsonException? fault = null;
        try
        {
            rows = jsonText is null ? null : Json.ReadRows<V>(jsonText, lostRows.Add);
        }
        catch (JsonException it)
        {
            fault = it;
        }
        return () =>
        {
            if (fault is not null)
            {
                DebugX.LogWarning($"OPEN_ASSET_EXCEPT#A:{fault}");
                DebugX.LogWarning($"TYPE:{typeof(V).Name}, DECRIPT IN:\n{jsonText!.FormatJson()}");
                DebugX.LogError($"TYPE:{typeof(V).Name}\n{fault}");
            }
            lostRows.ForEach(DebugX.LogError);
            Storage<K, V>.Open(rows, getKey, DisposeTag);
            return rows is not null;
        };
    }

    /// <summary>One table that fails to come does not keep the others away, but the player has to try again.</summary>
    private static IEnumerator OnOpenStorage(CancellableSignal signal)
    {
        SetProgressRange(0.9f);
        State = STATE.OpenStorage;
        Dictionary<string, AssetContext.Context> entries = Bundle!.context!;
        CdnAddress = entries.Remove(AssetContext.CdnAddress, out AssetContext.Context? cdn) ? cdn.file : AssetPathControl.Nowhere;
        TableLoad[] loads = StartReading(entries);
        readAhead = [];

        bool hasFailed = false;
        for (int i = 0; i < loads.Length; i++)
        {
            for (loads[i].GiveUpBadCopy(); !loads[i].IsStarted || !loads[i].IsDone; loads[i].GiveUpBadCopy())
            {
                if (!loads[i].IsStarted)
                {
                    IsDownloading = true;
                    while (IsRequireTryDownload)
                        yield return Until.NextFrame;
                    foreach (TableLoad load in loads.Where(static load => !load.IsStarted))
                        load.Load();
                }
                SetSubProgress((i + loads[i].Progress) / entries.Count);
                yield return Until.NextFrame;
            }
            hasFailed |= !loads[i].Open();
        }
        SetSubProgress(1);
        yield return Until.NextFrame;
        if (hasFailed)
            Fail(signal);
    }
}

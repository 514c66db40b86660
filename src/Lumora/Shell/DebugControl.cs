/*
 * Gathers the state of the program into texts for error reports. Open records the start time and a
 * log path on its first call; GetErrorComment then builds a report line by line in one shared
 * builder, through Add, which survives a line that fails. A counter limits how many reports are
 * built. CaptureWWWFileRamUsage stands apart and lists the content cache with a builder of its
 * own.
 */
using System.Globalization;
using System.Text;

namespace com.vexmoor.project.app.control;

/// <summary>Builds the texts of error reports. It is open in every build and grants nothing.</summary>
public static class DebugControl
{
    private const int ReportLimit = 200;

    /// <summary>
    /// Reused by each report: cleared at its start and copied into a string at its end.
    /// </summary>
    private static readonly StringBuilder ErrorLogSB = new(1024);
    /// <summary>
    /// Never set back to true, so closing and opening again keeps the first start time and log
    /// path.
    /// </summary>
    private static bool IsFirstOpen = true;

    public static bool IsOpened { get; private set; }

    /// <summary>When the program began, on the platform's clock.</summary>
    public static ulong LogPlayTime { get; private set; }

    public static string ErrorLogFilePath { get; private set; } = "";

    /// <summary>How many more reports may be built.</summary>
    public static int ErrorLogLimit { get; private set; } = ReportLimit;

    public static void Open()
    {
        Close();
        IsOpened = true;
        if (IsFirstOpen)
        {
            IsFirstOpen = false;
            OpenOnetime();
        }
    }

    private static void OpenOnetime()
    {
        LogPlayTime = (ulong)seq.seq_platform_time_ms();
        DateTime now = Clock.UtcNow;
        // The parts carry no leading zeros: month 3 is written as 3, not 03.
        ErrorLogFilePath = $"{AppFolders.TemporaryCache}/zr_error.{now.Year}.{now.Month}.{now.Day}.{now.Hour}.{now.Minute}.{now.Second}.txt";
    }

    public static void Close() => IsOpened = false;

    /// <summary>Everything that helps to understand a fault; empty once too many were asked for.</summary>
    public static string GetErrorComment(string log, string stackTrace, LogLevel severity)
    {
        // Counts down from 200 and is not raised again in this class, so the 201st call gets an
        // empty text.
        if (ErrorLogLimit < 1)
            return "";
        ErrorLogLimit--;
        ErrorLogSB.Clear();
        // Lines are passed as functions, so that their values are read inside the try of Add; a
        // plain string would be built before it and could throw out of the report.
        Add(static () => "----------");
        Add(() => $"* state:{severity}");
        Add(() => $"* log:{log}");
        // Empty lines are dropped but still counted: "a\n\nb" gives [0] a and [2] b.
        Add(() => "* callstack:" + string.Concat(stackTrace.Split('\n').Select(static (line, i) => line.Length > 0 ? $"\r\n    [{i}] {line}" : "")));
        Add(static () => $"* date(utc):{Clock.UtcNow.ToString(CultureInfo.InvariantCulture)}");
        Add(static () => $"* version:{VersionControl.VersionStringDevelopment()}, os:{Environment.OSVersion}, device:{Environment.MachineName}");
        Add(static () => $"* asset:{Client.apiVersion}, i:{AssetControl.InstalledAssetVersion}");
        Add(static () => $"* scene:{SceneControl.SceneId}");
        Add(static () => $"* user:{(Prefs.GetText("User_Id") is { Length: > 0 } user ? user : "null")}");
        // Milliseconds since the first Open, as seconds: 12500 becomes 12.5.
        Add(static () => string.Create(CultureInfo.InvariantCulture, $"* playtime:{((ulong)seq.seq_platform_time_ms() - LogPlayTime) * 0.001f} sec"));
        Add(static () => $"* restart:{Restart.Generation}");
        Add(static () => WWWFile.RamCacheMap is { } cache
            ? string.Create(CultureInfo.InvariantCulture,
                $"* wwwfile.ramcache size:{ToMegabytes(cache.WeightCurrent)} MB, count:{cache.Count}, commited:{cache.CommitCount}")
            : "* wwwfile.ramcache size:0 MB, count:0, commited:0");
        return ErrorLogSB.Append("\r\n").ToString();
    }

    /// <summary>What the content loader keeps in memory, the files in use first.</summary>
    public static string CaptureWWWFileRamUsage()
    {
        if (WWWFile.RamCacheMap is not { } cache)
            return "";
        StringBuilder text = new();
        text.Append(CultureInfo.InvariantCulture,
            $"count:{cache.Count}/{cache.Capacity}, weight:{ToMegabytes(cache.WeightCurrent)}/{ToMegabytes(cache.WeightCapacity)} MB\n");
        // The position alone decides the mark: with a CommitCount of 2, entries 0 and 1 get c and
        // the rest u. This relies on Index giving the committed files first.
        foreach ((int i, PoolDictionary<string, WWWFile.Data>.RefData file) in cache.Index())
            text.Append(CultureInfo.InvariantCulture, $"{(i < cache.CommitCount ? 'c' : 'u')}[{i}, r:{file.RefCount}]:{file.Key}\n");
        return text.ToString();
    }

    /// <summary>
    /// The float divisor keeps the fraction: 1572864 bytes give 1.5.
    /// </summary>
    private static float ToMegabytes(int bytes) => bytes / 1024f / 1024f;

    /// <summary>A report with a missing line is better than none.</summary>
    private static void Add(Func<string> line)
    {
        try
        {
            // The line break is appended before line() runs, so when that throws, the mark from
            // the catch still stands on a line of its own.
            ErrorLogSB.Append("\r\n").Append(line());
        }
        catch (Exception)
        {
            ErrorLogSB.Append("* ?");
        }
    }
}

/*
 * Runs file operations through one path: the public methods wrap a File call in a delegate, and
 * the private Run performs it, turns an exception into a code and hands code and content to the
 * callback. Writes pass through Write first, which makes the target's folder. A failed operation
 * yields ERROR_UNKNOWN whatever its cause; the details go only to Logger, so set that before the
 * first call whose failures matter. Callers that start several operations on one path with sync
 * false must order them themselves.
 */
using System.Text;

namespace Ext.IO;

/// <summary>
/// Reads and writes whole files. Nothing here throws: every outcome is a result code that the callback gets, once.
/// With <c>sync</c> false the work and its callback run on a thread of their own.
/// </summary>
public static class Storage
{
    public const int OK = 0;
    public const int ERROR_UNKNOWN = -1;
    public const int ERROR_NOT_SUPPORTED = -2;

    /// <summary>Gets a line for each failure.</summary>
    public static Action<string>? Logger { get; set; }

    public static bool Exists(string? path) => File.Exists(path);

    /// <summary>
    /// The array isn't copied: with sync false it must stay unchanged until the callback comes.
    /// </summary>
    public static void WriteAllBytes(string path, byte[] bytes, Action<int>? callback, bool sync = true) =>
        Write("WriteAllBytes", null, path, () => File.WriteAllBytes(path, bytes), callback, sync);

    public static void WriteAllLines(string path, string[] lines, Action<int>? callback, bool sync = true) =>
        Write("WriteAllLines", null, path, () => File.WriteAllLines(path, lines), callback, sync);

    public static void WriteAllLines(string path, string[] lines, Encoding encoding, Action<int>? callback, bool sync = true) =>
        Write("WriteAllLines", encoding, path, () => File.WriteAllLines(path, lines, encoding), callback, sync);

    public static void WriteAllText(string path, string text, Action<int>? callback, bool sync = true) =>
        Write("WriteAllText", null, path, () => File.WriteAllText(path, text), callback, sync);

    public static void WriteAllText(string path, string text, Encoding encoding, Action<int>? callback, bool sync = true) =>
        Write("WriteAllText", encoding, path, () => File.WriteAllText(path, text, encoding), callback, sync);

    /// <summary>
    /// The content is null whenever the code isn't OK.
    /// </summary>
    public static void ReadAllBytes(string path, Action<int, byte[]?>? callback, bool sync = true) =>
        Run("ReadAllBytes", path, null, () => File.ReadAllBytes(path), callback, sync);

    public static void ReadAllLines(string path, Action<int, string[]?>? callback, bool sync = true) =>
        Run("ReadAllLines", path, null, () => File.ReadAllLines(path), callback, sync);

    public static void ReadAllLines(string path, Encoding encoding, Action<int, string[]?>? callback, bool sync = true) =>
        Run($"ReadAllLines_enc:{encoding}", path, null, () => File.ReadAllLines(path, encoding), callback, sync);

    public static void ReadAllText(string path, Action<int, string?>? callback, bool sync = true) =>
        Run("ReadAllText", path, null, () => File.ReadAllText(path), callback, sync);

    public static void ReadAllText(string path, Encoding encoding, Action<int, string?>? callback, bool sync = true) =>
        Run($"ReadAllText_enc:{encoding}", path, null, () => File.ReadAllText(path, encoding), callback, sync);

    /// <summary>Fails when the destination exists.</summary>
    public static void Copy(string source, string destination, Action<int>? callback, bool sync = true) =>
        Run("Copy", source, destination, () => File.Copy(source, destination), callback, sync);

    /// <summary>
    /// Unlike the writes, copying and moving don't make the destination's folder; a missing one is
    /// a failure.
    /// </summary>
    public static void Copy(string source, string destination, bool overwrite, Action<int>? callback, bool sync = true) =>
        Run($"Copy_overwrite:{overwrite}", source, destination, () => File.Copy(source, destination, overwrite), callback, sync);

    /// <summary>Fails when the destination exists.</summary>
    public static void Move(string source, string destination, Action<int>? callback, bool sync = true) =>
        Run("Move", source, destination, () => File.Move(source, destination), callback, sync);

    /// <summary>
    /// A file that isn't there counts as deleted and gives OK, but a missing folder on the way is a
    /// failure.
    /// </summary>
    public static void Delete(string path, Action<int>? callback, bool sync = true) =>
        Run("Delete", path, null, () => File.Delete(path), callback, sync);

    private static void Write(string operation, Encoding? encoding, string path, Action work, Action<int>? callback, bool sync)
    {
        // Only marks the log line: a failed folder for WriteAllText without an encoding is told as
        // WriteAllText(__internal__checkDir).
        string suffix = encoding is null ? "" : $"_enc:{encoding}";
        // The folder is made on the calling thread even with sync false. If that fails, the
        // callback runs there too, before the method returns, and the work never starts.
        if (CheckDirectory(path) is { } failure)
            Answer(() => callback?.Invoke(GetReason(failure, $"{operation}(__internal__checkDir){suffix}", path, null)));
        else
            Run(operation + suffix, path, null, work, callback, sync);
    }

    /// <summary>
    /// Adapts work without a result to the generic Run: the content is a null that the callback
    /// never sees.
    /// </summary>
    private static void Run(string comment, string path1, string? path2, Action work, Action<int>? callback, bool sync) =>
        Run<object>(comment, path1, path2, () => { work(); return null; }, (result, _) => callback?.Invoke(result), sync);

    private static void Run<T>(string comment, string path1, string? path2, Func<T?> work, Action<int, T?>? callback, bool sync) where T : class
    {
        // The background thread doesn't keep the process alive, so a caller that must have the
        // file complete before exit uses sync or waits for the callback.
        if (sync)
            Perform();
        else
            new Thread(Perform) { IsBackground = true, Name = comment }.Start();

        void Perform()
        {
            int result = OK;
            T? content = null;
            try
            {
                content = work();
            }
            catch (Exception failure)
            {
                result = GetReason(failure, comment, path1, path2);
            }
            // Stands behind the try, so a throwing callback can't lead into the catch above and be
            // taken for a failed operation.
            Answer(() => callback?.Invoke(result, content));
        }
    }

    // A fault in the callback says nothing about the file, so it must not look like a failed operation.
    private static void Answer(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception fault)
        {
            DebugX.LogError(fault);
        }
    }

    /// <summary>Makes the folder of a path; returns what went wrong.</summary>
    private static Exception? CheckDirectory(string path)
    {
        try
        {
            // A bare name such as b.txt gives an empty folder and a root gives null, so nothing is
            // made. For a/b.txt the folder a is made, with its missing parents; an existing one is
            // left as it is.
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            return null;
        }
        catch (Exception failure)
        {
            return failure;
        }
    }

    private static int GetReason(Exception failure, string comment, string path1, string? path2)
    {
        Logger?.Invoke($"STORAGE_EXCEPTION:{failure}, RET:{ERROR_UNKNOWN}, COMMENT:{comment}, PATH_1:{path1}, PATH_2:{path2 ?? "null"}");
        return ERROR_UNKNOWN;
    }
}

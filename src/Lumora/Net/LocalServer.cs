using System.Diagnostics;
using System.Text.Json;

namespace Lumora;

/// <summary>
/// The game's own server, a program that runs beside the game and ends with it. One that ends earlier is started again;
/// one that does not even come up waits until it is needed again. The setting "server" names another server in its place.
/// </summary>
public static class LocalServer
{
    private const string Program = "Lumora.Server";

    private static readonly Lock Gate = new();

    private static Process? process;
    private static Task<string?> address = Task.FromResult<string?>(null);
    private static Task end = Task.CompletedTask;
    private static string[]? arguments;
    private static string? fault;

    /// <summary>
    /// The server's address, with a slash at its end. Waits while the server starts; empty if it does not come up, which
    /// it tries again the next time.
    /// </summary>
    public static string Url
    {
        get
        {
            if (OtherServer is { Length: > 0 } other)
                return other;
            Task<string?> told;
            lock (Gate)
            {
                if (process is null && arguments is not null)
                    Run();
                told = address;
            }
            return told.Result ?? "";
        }
    }

    /// <summary>False while <see cref="Url"/> would wait.</summary>
    public static bool IsReady => arguments is null || (process is not null && address.IsCompleted) || OtherServer.Length > 0;

    /// <summary>Why it did not come up the last time; null while it runs.</summary>
    public static string? Fault => process is null ? fault : null;

    /// <summary>For tests that end it in the middle of something.</summary>
    internal static Process? Running => process;

    /// <summary>Under which name this machine remembers something of a player: each server has players and numbers of its own.</summary>
    public static string KeyOf(string name) => OtherServer + name;

    private static string OtherServer => AppSettings.Text("server") is { Length: > 0 } other ? $"{other.TrimEnd('/')}/" : "";

    /// <summary>An address of the settings: one without "://" stands on the server.</summary>
    public static string Resolve(string address) => address.Contains("://", StringComparison.Ordinal) ? address : Url + address;

    /// <param name="options">What the server is told on its command line.</param>
    public static void Start(params string[] options)
    {
        Stop();
        if (OtherServer.Length > 0)
            return;
        lock (Gate)
        {
            arguments = [.. options, "--attached"];
            // Until the player has mended them, nobody knows whether they name another server.
            if (AppSettings.FindSlip() is not null)
                return;
            Run();
        }
    }

    /// <param name="options">Come to those that it was told before.</param>
    public static void StartAgain(params string[] options) => Start([.. (arguments ?? []).SkipLast(1), .. options]);

    public static void Stop()
    {
        lock (Gate)
        {
            process?.StandardInput.Close();
            process = null;
            address = Task.FromResult<string?>(null);
            arguments = null;
            fault = null;
        }
        // Outside of the lock, which the end of the process takes as well.
        end.Wait();
    }

    /// <summary>
    /// Has the game's own server give a player another login. It is asked by the pipe that whoever started it holds, and by no call: others could make
    /// that as well.
    /// </summary>
    /// <param name="player">The number that this machine remembers.</param>
    /// <param name="callback">Gets the login, or why there is none: -5002 also where the server is another one.</param>
    public static void Restore(long player, Action<int, Authentication?> callback)
    {
        if (arguments is null || player == 0)
        {
            callback(ResponseCode.NOT_EXIST_USER, null);
            return;
        }
        Background.Run(() => Ask(player), (answer, fault) =>
        {
            if (fault is not null)
                Log.Warning($"The game's server cannot be asked for a login: {fault.Message}");
            callback(answer?.code ?? ResponseCode.SERVER_EXCEPTION, answer?.result is JsonElement login ? Json.Read<Authentication>(login) : null);
        });
    }

    private static Response Ask(long player)
    {
        // It may be starting again.
        if (Url.Length == 0 || process is not { } server)
            throw new IOException("it does not run");
        server.StandardInput.WriteLine(player);
        return Json.Read<Response>(server.StandardOutput.ReadLine() ?? throw new IOException("it has ended"))!;
    }

    private static void Run()
    {
        // The game stands beside its server once it is published; a build leaves each in a folder of its own.
        string folder = AppContext.BaseDirectory;
        if (!File.Exists(Path.Combine(folder, $"{Program}.dll")))
            folder = Path.Combine(folder, "..", "..", "Server", Path.GetFileName(Path.TrimEndingDirectorySeparator(folder)));
        // Both need the key, and only one may make it.
        _ = AppSettings.PayloadKey;
        bool isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        ProcessStartInfo start = isHosted
            ? new(Environment.ProcessPath!, [Path.Combine(folder, $"{Program}.dll"), .. arguments!])
            : new(Path.Combine(folder, OperatingSystem.IsWindows() ? $"{Program}.exe" : Program), arguments!);
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;
        start.Environment["LUMORA_HOME"] = AppFolders.Persistent;
        Process started = process = Process.Start(start)!;
        started.ErrorDataReceived += static (_, told) => Relay(told.Data);
        started.BeginErrorReadLine();
        Task<string?> told = address = Task.Run(() => Hear(started));
        end = Task.Run(() => Attend(started, told));
    }

    /// <summary>What it complains of belongs to what the game says, and its errors to those that the game's listeners hear of.</summary>
    private static void Relay(string? line)
    {
        const string Error = "error: ", Reason = "The server cannot start: ";
        if (line?.StartsWith(Reason, StringComparison.Ordinal) == true)
            fault = line[Reason.Length..];
        if (line?.StartsWith(Error, StringComparison.Ordinal) == true)
            Log.Error(line[Error.Length..]);
        else if (line is not null)
            Console.Error.WriteLine(line);
    }

    /// <summary>Only the program itself can tell where it listens: something else may have taken its port.</summary>
    private static string? Hear(Process started)
    {
        if (started.StandardOutput.ReadLine() is { } told)
            return told;
        lock (Gate)
            if (process == started)
            {
                process = null;
                Log.Error("The game's server does not start");
            }
        return null;
    }

    private static void Attend(Process started, Task told)
    {
        told.Wait();
        started.WaitForExit();
        lock (Gate)
        {
            started.Dispose();
            if (process != started)
                return;
            Log.Warning("The game's server has ended and starts again");
            Run();
        }
    }
}

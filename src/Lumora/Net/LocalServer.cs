using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Lumora;

/// <summary>
/// The game's own server, a program that runs beside the game and ends with it. If it ends earlier, it is started again
/// at the same address. The setting "server" names another server in its place.
/// </summary>
public static class LocalServer
{
    private const string Program = "Lumora.Server";
    private const int MostFailures = 3;

    /// <summary>The exit code of programs that don't understand their command line.</summary>
    private const int BadArguments = 2;

    private static readonly Lock Gate = new();

    private static Process? process;
    private static Task ready = Task.CompletedTask;
    private static string[] arguments = [];
    private static int port, failures;

    /// <summary>The server's address, with a slash at its end. Waits while the server starts.</summary>
    public static string Url
    {
        get
        {
            if (OtherServer is { Length: > 0 } other)
                return other;
            ready.Wait();
            return ServerPort.Url(port == 0 ? ServerPort.Kept : port);
        }
    }

    /// <summary>For tests that end it in the middle of something.</summary>
    internal static Process? Running => process;

    private static string OtherServer => AppSettings.Text("server");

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
            // Both need the key, and only one may make it.
            _ = AppSettings.PayloadKey;
            port = ServerPort.Take();
            arguments = [.. options, "--port", $"{port}", "--attached"];
            failures = 0;
            Run();
        }
    }

    public static void Stop()
    {
        Process? stopped;
        lock (Gate)
        {
            stopped = process;
            process = null;
            port = 0;
            arguments = [];
        }
        // Outside of the lock, for which the end of the process waits as well.
        stopped?.StandardInput.Close();
        stopped?.WaitForExit();
        stopped?.Dispose();
    }

    private static void Run()
    {
        // The game stands beside its server once it is published; a build leaves each in a folder of its own.
        string folder = AppContext.BaseDirectory;
        if (!File.Exists(Path.Combine(folder, $"{Program}.dll")))
            folder = Path.Combine(folder, "..", "..", "Server", Path.GetFileName(Path.TrimEndingDirectorySeparator(folder)));
        bool isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        ProcessStartInfo start = isHosted
            ? new(Environment.ProcessPath!, [Path.Combine(folder, $"{Program}.dll"), .. arguments])
            : new(Path.Combine(folder, OperatingSystem.IsWindows() ? $"{Program}.exe" : Program), arguments);
        start.RedirectStandardInput = true;
        start.Environment["LUMORA_HOME"] = AppFolders.Persistent;
        Process started = Process.Start(start)!;
        started.EnableRaisingEvents = true;
        started.Exited += (_, _) => OnExit(started);
        process = started;
        ready = Task.Run(() => WaitFor(started));
    }

    private static void OnExit(Process ended)
    {
        lock (Gate)
        {
            if (process != ended)
                return;
            process = null;
            bool isHopeless = ended.ExitCode == BadArguments || ++failures > MostFailures;
            ended.Dispose();
            if (isHopeless)
            {
                Log.Error("The game's server does not stay up");
                return;
            }
            Log.Warning("The game's server has ended and starts again");
            Run();
        }
    }

    private static void WaitFor(Process started)
    {
        // On a busy machine that takes its time; if the program ends, another one takes its place.
        for (; process == started; Thread.Sleep(5))
        {
            using TcpClient client = new();
            try
            {
                client.Connect(IPAddress.Loopback, port);
                failures = 0;
                return;
            }
            catch (SocketException)
            {
                // Not yet.
            }
        }
    }
}

using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Kiln;

/// <summary>
/// Keeps a player's folder to one program at a time: a second start brings the one that runs already to the front, and
/// passes it a line of text.
/// </summary>
public static class HandOver
{
    private const int LongestText = 8192;
    private const int PatienceMs = 500;
    private const int Attempts = 10;

    // One name for each home folder: two players, or a test beside a game, never meet. And for each user: what one leaves behind, no other can remove.
    private static string PipeName =>
        "lumora-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.UserName} {AppFolders.Persistent}")))[..16];

    /// <summary>Makes the player's folder this program's own until the returned object is disposed.</summary>
    /// <param name="text">For the program that has it already; may be empty.</param>
    /// <returns>Null when there is one.</returns>
    public static IDisposable? Claim(string text)
    {
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            string path = Path.Combine(AppFolders.Persistent, "open");
            try
            {
                return Hold(path);
            }
            catch (IOException) when (File.Exists(path))
            {
                // The other one may just be beginning, and not listen yet, or be ending.
                if (Send(text))
                    return null;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // Nothing would keep another one out of this folder.
                AppFolders.Leave(fault);
                if (AppFolders.Fault is not null)
                    return Stream.Null;
            }
        }
        return null;
    }

    private static FileStream Hold(string path)
    {
        try
        {
            return new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (UnauthorizedAccessException) when (File.Exists(path))
        {
            // The folder was copied from where it could only be read, or begun by another user. To read it is enough to keep others out.
            AppFolders.Unlock();
            return new(path, FileMode.Open, FileAccess.Read, FileShare.None);
        }
    }

    private static bool Send(string text)
    {
        try
        {
            using NamedPipeClientStream pipe = new(".", PipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PatienceMs);
            pipe.Write(Encoding.UTF8.GetBytes(text));
            return true;
        }
        catch (Exception fault) when (fault is TimeoutException or IOException or UnauthorizedAccessException or SocketException)
        {
            return false;
        }
    }

    /// <summary>Calls back on the main thread with each text that comes, until the returned object is disposed.</summary>
    public static IDisposable Listen(Action<string> received)
    {
        CancellationTokenSource end = new();
        _ = Task.Run(() => ListenAsync(received, end.Token));
        return new Listening(end);
    }

    private static async Task ListenAsync(Action<string> received, CancellationToken end)
    {
        byte[] buffer = new byte[LongestText];
        for (int failures = 0; !end.IsCancellationRequested;)
        {
            try
            {
                await using NamedPipeServerStream pipe = new(PipeName, PipeDirection.In, 1, PipeTransmissionMode.Byte,
                    PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                await pipe.WaitForConnectionAsync(end);
                int length = await pipe.ReadAtLeastAsync(buffer, LongestText, throwOnEndOfStream: false, end);
                string text = Encoding.UTF8.GetString(buffer, 0, length);
                if (length > 0)
                    Background.Publish(() => received(text));
                Window.Call();
                failures = 0;
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SocketException)
            {
                // A listener that is just ending may hold the name a little longer.
                if (++failures == Attempts)
                {
                    Log.Warning($"Links from outside cannot be taken: {fault.Message}");
                    return;
                }
                await Task.Delay(PatienceMs, CancellationToken.None);
            }
        }
    }

    private sealed class Listening(CancellationTokenSource end) : IDisposable
    {
        public void Dispose() => end.Cancel();
    }
}

using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Lumora.Tests;

/// <summary>Serves files from memory on this machine, notes who asks, and can keep them waiting.</summary>
internal sealed class FileServer : IDisposable
{
    private readonly HttpListener listener;
    private readonly ManualResetEventSlim open = new(true);

    public FileServer()
    {
        (listener, Url) = Listen();
        _ = Task.Run(Serve);
    }

    public string Url { get; }

    /// <summary>By path and query, without the first slash.</summary>
    public ConcurrentDictionary<string, byte[]> Files { get; } = [];

    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>No answer is given until this is false again.</summary>
    public bool IsHeld
    {
        set
        {
            if (value)
                open.Reset();
            else
                open.Set();
        }
    }

    public void Dispose()
    {
        open.Set();
        listener.Close();
    }

    /// <summary>Another program can be quicker at a port that was found free.</summary>
    private static (HttpListener, string Url) Listen()
    {
        while (true)
        {
            using TcpListener free = new(IPAddress.Loopback, 0);
            free.Start();
            string url = $"http://{free.LocalEndpoint}/";
            free.Stop();
            HttpListener listener = new() { Prefixes = { url } };
            try
            {
                listener.Start();
                return (listener, url);
            }
            catch (HttpListenerException)
            {
                listener.Close();
            }
        }
    }

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                HttpListenerContext call = await listener.GetContextAsync();
                Asked.Enqueue(call.Request.RawUrl![1..]);
                _ = Task.Factory.StartNew(() => Answer(call), TaskCreationOptions.LongRunning);
            }
        }
        catch (Exception fault) when (fault is HttpListenerException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private void Answer(HttpListenerContext call)
    {
        open.Wait();
        try
        {
            bool isKnown = Files.TryGetValue(call.Request.RawUrl![1..], out byte[]? file);
            call.Response.StatusCode = isKnown ? 200 : 404;
            call.Response.Close(file ?? [], willBlock: true);
        }
        catch (Exception fault) when (fault is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The game hung up.
        }
    }
}

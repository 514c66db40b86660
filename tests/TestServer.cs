/*
 * Plays a web server on the loopback for tests of network code. The constructor starts the
 * listener and a background loop; the loop accepts connections and hands each to its own task,
 * which reads one request, asks the answer function and writes its text back as it stands, so
 * headers must be part of it. Dispose ends the loop and cuts the connections.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lumora.Tests;

/// <summary>Answers requests on this machine; with an empty text, or with none, the answer never comes.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Shared by the accept loop and Dispose, hence the lock. It also keeps hold of connections
    /// that got no answer, so that they stay open until the end.
    /// </summary>
    private readonly List<TcpClient> clients = [];
    private readonly Func<string, Task<string>> answer;

    /// <param name="answer">Makes the whole answer out of the whole request, away from the main thread.</param>
    public TestServer(Func<string, Task<string>> answer)
    {
        this.answer = answer;
        listener.Start();
        // Port 0 lets the system choose one, which is known only after Start.
        Url = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(Serve);
    }

    public TestServer(string answer) : this(_ => Task.FromResult(answer)) { }

    public string Url { get; }

    public string Received { get; private set; } = "";

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                TcpClient client = await listener.AcceptTcpClientAsync();
                lock (clients)
                    clients.Add(client);
                // Not awaited, as an answer that is held back must not keep the next client
                // waiting.
                _ = Serve(client);
            }
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Serve(TcpClient client)
    {
        try
        {
            Received = await ReadRequest(client.GetStream());
            string text = await answer(Received);
            // Leaves the connection open, so the client meets silence and not an end.
            if (text.Length == 0)
                return;
            await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(text));
            client.Close();
        }
        catch (Exception fault) when (fault is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // The client hung up.
        }
    }

    private static async Task<string> ReadRequest(NetworkStream stream)
    {
        byte[] buffer = new byte[65536];
        string text = "";
        while (true)
        {
            int count = await stream.ReadAsync(buffer);
            text += Encoding.UTF8.GetString(buffer, 0, count);
            // While the head is incomplete, IndexOf gives -1 and this is 3; from 4 on, the blank
            // line has come.
            int bodyAt = text.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
            if (count == 0 || (bodyAt >= 4 && text.Length - bodyAt >= LengthOfBody(text)))
                return text;
        }
    }

    private static int LengthOfBody(string head) => int.TryParse(Header(head, "Content-Length"), out int length) ? length : 0;

    /// <summary>A header of a request; empty without it.</summary>
    public static string Header(string request, string name)
    {
        // The line break in front lets a name match only at the start of a line. It and the colon
        // with its space make up the 4 that are added below.
        int at = request.IndexOf($"\r\n{name}: ", StringComparison.OrdinalIgnoreCase);
        return at < 0 ? "" : request[(at + name.Length + 4)..request.IndexOf('\r', at + 2)];
    }

    public void Dispose()
    {
        listener.Stop();
        lock (clients)
            clients.ForEach(static it => it.Dispose());
    }
}

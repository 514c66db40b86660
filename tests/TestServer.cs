using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lumora.Tests;

/// <summary>Answers every request on this machine with the same text; an empty one never comes.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> clients = [];

    public TestServer(string answer)
    {
        listener.Start();
        Url = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(() => Serve(answer));
    }

    public string Url { get; }

    public string Received { get; private set; } = "";

    private async Task Serve(string answer)
    {
        try
        {
            while (true)
            {
                TcpClient client = await listener.AcceptTcpClientAsync();
                clients.Add(client);
                Received = await ReadRequest(client.GetStream());
                if (answer.Length == 0)
                    continue;
                await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(answer));
                client.Close();
            }
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException or IOException)
        {
            // The test is over, or the client hung up.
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
            int bodyAt = text.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
            if (count == 0 || (bodyAt >= 4 && text.Length - bodyAt >= LengthOfBody(text)))
                return text;
        }
    }

    private static int LengthOfBody(string head)
    {
        const string Name = "Content-Length: ";
        int at = head.IndexOf(Name, StringComparison.OrdinalIgnoreCase);
        return at < 0 ? 0 : int.Parse(head[(at + Name.Length)..head.IndexOf('\r', at)]);
    }

    public void Dispose()
    {
        listener.Stop();
        foreach (TcpClient client in clients)
            client.Dispose();
    }
}

using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lumora;

/// <summary>
/// Where the game's own server listens. The port is chosen at the first start in a player's folder and kept there:
/// what was fetched is remembered by its address.
/// </summary>
public static class ServerPort
{
    private static string FilePath => Path.Combine(AppFolders.Persistent, "server", "port");

    /// <summary>0 before the first start.</summary>
    public static int Kept => File.Exists(FilePath) && ushort.TryParse(File.ReadAllText(FilePath), CultureInfo.InvariantCulture, out ushort port) ? port : 0;

    /// <summary>With a slash at its end.</summary>
    public static string Url(int port) => string.Create(CultureInfo.InvariantCulture, $"http://127.0.0.1:{port}/");

    /// <summary>The port for a server that starts now: the kept one, or another when something else has taken it.</summary>
    public static int Take()
    {
        if (Kept is var kept and not 0 && Listen(kept) is not null)
            return kept;
        int port = Listen(0)!.Value;
        SafeFile.Write(FilePath, Encoding.ASCII.GetBytes(port.ToString(CultureInfo.InvariantCulture)));
        return port;
    }

    /// <summary>Null when somebody else listens there.</summary>
    private static int? Listen(int port)
    {
        using TcpListener listener = new(IPAddress.Loopback, port);
        try
        {
            listener.Start();
            return ((IPEndPoint)listener.LocalEndpoint).Port;
        }
        catch (SocketException)
        {
            return null;
        }
    }
}

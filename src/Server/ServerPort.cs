using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lumora.Server;

/// <summary>
/// Where the server listens. The port is chosen at the first start in a player's folder and kept there: what was
/// fetched is remembered by its address.
/// </summary>
public static class ServerPort
{
    private static string FilePath => Path.Combine(GameServer.Folder, "port");

    private static int Kept => File.Exists(FilePath) && ushort.TryParse(File.ReadAllText(FilePath), CultureInfo.InvariantCulture, out ushort port) ? port : 0;

    /// <summary>Listens at the kept port, or at another when somebody else has taken it.</summary>
    public static Socket Open()
    {
        if (Kept is var kept and not 0 && Listen(kept) is { } same)
            return same;
        Socket other = Listen(0)!;
        SafeFile.Write(FilePath, Encoding.ASCII.GetBytes(((IPEndPoint)other.LocalEndPoint!).Port.ToString(CultureInfo.InvariantCulture)));
        return other;
    }

    /// <summary>Null when somebody listens there.</summary>
    private static Socket? Listen(int port)
    {
        TcpListener listener = new(IPAddress.Loopback, port);
        try
        {
            listener.Start();
            return listener.Server;
        }
        catch (SocketException)
        {
            listener.Dispose();
            return null;
        }
    }
}

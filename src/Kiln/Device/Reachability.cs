using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Kiln;

/// <summary>The one answer to the question whether the machine is online.</summary>
public static class Reachability
{
    private const double KnownForSeconds = 2;

    private static NetworkKind known;
    private static double askAgainAt;

    /// <summary>The game's own server. One on this machine needs no network: when it answers, that counts as one.</summary>
    public static Uri? Server { get; set; }

    /// <summary>A fixed answer, for tests.</summary>
    internal static NetworkKind? Pretended { get; set; }

    public static NetworkKind Network
    {
        get
        {
            if (Pretended is { } pretended)
                return pretended;
            if (Clock.Now < askAgainAt)
                return known;
            known = Ask();
            askAgainAt = Clock.Now + KnownForSeconds;
            return known;
        }
    }

    private static NetworkKind Ask()
    {
        NetworkKind found = NetworkKind.None;
        try
        {
            foreach (NetworkInterface card in NetworkInterface.GetAllNetworkInterfaces())
            {
                if (card.OperationalStatus is not (OperationalStatus.Up or OperationalStatus.Unknown) || card.NetworkInterfaceType == NetworkInterfaceType.Loopback
                    || !card.GetIPProperties().UnicastAddresses.Any(static it => !it.Address.IsIPv6LinkLocal))
                    continue;
                if (card.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                    return NetworkKind.Local;
                found = NetworkKind.Carrier;
            }
        }
        catch (NetworkInformationException fault)
        {
            Log.Warning($"The network cards cannot be listed: {fault.Message}");
        }
        return found == NetworkKind.None && LocalServerAnswers() ? NetworkKind.Local : found;
    }

    private static bool LocalServerAnswers()
    {
        if (Server is not { IsLoopback: true } server)
            return false;
        try
        {
            // On the same machine somebody answers at once or nobody does.
            using TcpClient client = new();
            client.Connect(IPAddress.Loopback, server.Port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    internal static void Reset()
    {
        Server = null;
        Pretended = null;
        askAgainAt = 0;
    }
}

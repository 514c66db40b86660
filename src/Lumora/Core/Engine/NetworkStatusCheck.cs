/*
 * Turns the network kind that Reachability reports into a three-way status, read afresh at each
 * call.
 */
namespace Ext;

/// <summary>Asked before a download or a login.</summary>
public static class NetworkStatusCheck
{
    public enum NETWORK_STATUS_TYPE
    {
        NOT_CONNECT,
        WIFI,
        MOBILE,
    }

    public static bool CheckStatus() => GetNetworkType() != NETWORK_STATUS_TYPE.NOT_CONNECT;

    /// <summary>
    /// Kinds other than Local and Carrier count as no connection, which makes CheckStatus false.
    /// </summary>
    public static NETWORK_STATUS_TYPE GetNetworkType() => Reachability.Network switch
    {
        NetworkKind.Local => NETWORK_STATUS_TYPE.WIFI,
        NetworkKind.Carrier => NETWORK_STATUS_TYPE.MOBILE,
        _ => NETWORK_STATUS_TYPE.NOT_CONNECT,
    };
}

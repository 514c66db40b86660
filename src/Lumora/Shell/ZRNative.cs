namespace Lumora;

/// <summary>Serves the texts that only the product knows, through the system bridge.</summary>
public static class ZRNative
{
    public const string ZRNATIVE_VERSION = "1.0.1";

    /// <summary>The number of the payload key.</summary>
    public const int PAYLOAD_KEY = 3549345;

    private const int KeyTextRoom = 64;

    public static string PayloadKey => SystemBridgeCS.CopyStringManaged(PAYLOAD_KEY, KeyTextRoom);

    public static void Setup() => SystemBridgeCS.sysb_regist_copys(zrnative_copys);

    public static int zrnative_copys(int key, Span<byte> buffer) => key == PAYLOAD_KEY
        ? SystemBridgeCS.Write(AppSettings.PayloadKey, buffer)
        : SystemBridgeCS.SYSBRIDGE_ERROR_GET_NOTFOUND;
}

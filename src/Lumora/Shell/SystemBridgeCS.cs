using System.Text;

namespace Lumora;

/// <summary>
/// Hands out values of the system by number. Texts may come from a provider outside, into a buffer of the caller:
/// that is how the payload key gets into the game without standing in it.
/// </summary>
public static class SystemBridgeCS
{
    public const string SYSBRIDGE_VERSION = "1.0.0";
    public const int SYSBRIDGE_OK = 0;
    public const int SYSBRIDGE_WARNING = 100000;
    public const int SYSBRIDGE_INVALID = -1;
    public const int SYSBRIDGE_FAILED = -1;
    public const int SYSBRIDGE_ERROR_OPEN_NOT_OPENED = -101;
    public const int SYSBRIDGE_ERROR_OPEN_ALREADY = -102;
    public const int SYSBRIDGE_ERROR_GET_NOTFOUND = -201;
    public const int SYSBRIDGE_ERROR_GET_INVALID_PARAM = -202;
    public const int SYSBRIDGE_KEY_MONOTONIC_TIME = 0;
    public const int SYSBRIDGE_KEY_BUNDLE_IDENTIFIER = 1;
    public const int SYSBRIDGE_KEY_BUNDLE_VERSION = 2;
    public const int SYSBRIDGE_KEY_BUNDLE_VERSION_CODE = 3;

    private const int LargestText = 1024 * 1024;

    private static bool isOpened;
    private static Copys? provider;

    /// <summary>
    /// Writes a text as UTF-8 with a zero at its end. A negative result is an error; the buffer's length says that the
    /// text needs a larger one.
    /// </summary>
    public delegate int Copys(int key, Span<byte> buffer);

    public static ulong MonotonicTime => GetULongManaged(SYSBRIDGE_KEY_MONOTONIC_TIME, 0);

    public static string BundleIdentifier => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_IDENTIFIER, 256);

    public static string BundleVersion => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_VERSION, 128);

    public static int BundleVersionCode => GetIntManaged(SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, 0);

    public static void Open()
    {
        if (!sysb_is_opened())
            sysb_open();
    }

    public static void Close() => sysb_close();

    public static int sysb_open()
    {
        if (isOpened)
            return SYSBRIDGE_ERROR_OPEN_ALREADY;
        isOpened = true;
        return SYSBRIDGE_OK;
    }

    public static void sysb_close()
    {
        isOpened = false;
        provider = null;
    }

    public static bool sysb_is_opened() => isOpened;

    public static bool sysb_is_ok(int id) => id >= SYSBRIDGE_OK;

    public static bool sysb_is_error(int id) => id < SYSBRIDGE_OK;

    /// <summary>Warnings count as success.</summary>
    public static bool sysb_is_warning(int id) => id > SYSBRIDGE_WARNING;

    /// <summary>Answers for the texts that the bridge doesn't know itself.</summary>
    public static int sysb_regist_copys(Copys texts)
    {
        provider = texts;
        return SYSBRIDGE_OK;
    }

    public static int GetIntManaged(int key, int defaultValue) => Get(key, defaultValue, "GetIntManaged(){ sysb_geti }");
    public static uint GetUIntManaged(int key, uint defaultValue) => Get(key, defaultValue, "GetUIntManaged(){ sysb_getui }");
    public static long GetLongManaged(int key, long defaultValue) => Get(key, defaultValue, "GetLongManaged(){ sysb_getl }");
    public static ulong GetULongManaged(int key, ulong defaultValue) => Get(key, defaultValue, "GetULongManaged(){ sysb_getul }");
    public static float GetFloatManaged(int key, float defaultValue) => Get(key, defaultValue, "GetFloatManaged(){ sysb_getf }");
    public static double GetDoubleManaged(int key, double defaultValue) => Get(key, defaultValue, "GetDoubleManaged(){ sysb_getd }");

    private static T Get<T>(int key, T defaultValue, string at) where T : struct
    {
        object? value = key switch
        {
            _ when !isOpened => null,
            SYSBRIDGE_KEY_MONOTONIC_TIME => (ulong)Clock.MonotonicMs,
            SYSBRIDGE_KEY_BUNDLE_VERSION_CODE => AppConfig.VersionCode,
            _ => null,
        };
        if (value is T found)
            return found;
        HandleError(isOpened ? SYSBRIDGE_ERROR_GET_NOTFOUND : SYSBRIDGE_ERROR_OPEN_NOT_OPENED, key, at);
        return defaultValue;
    }

    /// <summary>The text of that number; empty when there is none.</summary>
    public static string CopyStringManaged(int key, int startSize)
    {
        for (int size = startSize; ; size *= 2)
        {
            byte[] buffer = new byte[size];
            int result = sysb_copys(key, buffer);
            if (result == size && size < LargestText)
                continue;
            if (result == size)
                result = SYSBRIDGE_FAILED;
            if (sysb_is_ok(result))
                return Encoding.UTF8.GetString(buffer, 0, Math.Max(0, Array.IndexOf(buffer, (byte)0)));
            HandleError(result, key, "CopyStringManaged(){ sysb_copys }");
            return "";
        }
    }

    public static int sysb_copys(int key, Span<byte> buffer) => key switch
    {
        _ when !isOpened => SYSBRIDGE_ERROR_OPEN_NOT_OPENED,
        SYSBRIDGE_KEY_BUNDLE_IDENTIFIER => Write(ProjectInfo.ETCInfo.GetPackageName(), buffer),
        SYSBRIDGE_KEY_BUNDLE_VERSION => Write(AppConfig.Version, buffer),
        _ => provider?.Invoke(key, buffer) ?? SYSBRIDGE_ERROR_GET_NOTFOUND,
    };

    internal static int Write(string text, Span<byte> buffer)
    {
        if (Encoding.UTF8.GetByteCount(text) >= buffer.Length)
            return buffer.Length;
        buffer[Encoding.UTF8.GetBytes(text, buffer)] = 0;
        return SYSBRIDGE_OK;
    }

    private static void HandleError(int ret, int key, string at)
    {
        if (ret != SYSBRIDGE_ERROR_GET_NOTFOUND)
            global::Kiln.Log.Warning($"SYSTEM_BRIDGE_ERROR:{ret}, KEY:{key}, AT:{at}");
    }
}

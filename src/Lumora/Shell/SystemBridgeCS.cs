/*
 * Answers requests for a numbered value, either a number of a given type or a text, and reports
 * success or failure as an int. The sysb_ methods form the lower layer: they answer the built-in
 * keys first, then ask the provider registered for that delegate type, and remember the last
 * error. The Managed methods and the properties lie on top, turning an error into a default or an
 * empty text and logging it. Nothing is answered before opening, and closing forgets the providers
 * as well as the last error.
 */
using System.Text;

namespace Lumora;

/// <summary>
/// Hands out values of the system by number. What it doesn't know itself may come from providers outside: that is how
/// the payload key gets into the game without standing in it.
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

    /// <summary>
    /// Once a buffer has reached this many bytes, CopyStringManaged stops doubling: starting from
    /// 256 that is the thirteenth try, 256 * 4096 = 1048576.
    /// </summary>
    private const int LargestText = 1024 * 1024;

    /// <summary>
    /// Keyed by the delegate's own type, such as Get&lt;int&gt; or Copys, so there is one provider
    /// per kind of value, and registering another of that kind replaces it.
    /// </summary>
    private static readonly Dictionary<Type, Delegate> providers = [];
    private static bool isOpened;
    private static int lastError;

    /// <summary>
    /// Writes a text as UTF-8 with a zero at its end. A negative result is an error; the buffer's length says that the
    /// text needs a larger one.
    /// </summary>
    public delegate int Copys(int key, Span<byte> buffer);

    /// <summary>Hands out a number. A negative result is an error.</summary>
    public delegate int Get<T>(int key, out T value);

    public static ulong MonotonicTime => GetULongManaged(SYSBRIDGE_KEY_MONOTONIC_TIME, 0);

    public static string BundleIdentifier => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_IDENTIFIER, 256);

    public static string BundleVersion => CopyStringManaged(SYSBRIDGE_KEY_BUNDLE_VERSION, 128);

    public static int BundleVersionCode => GetIntManaged(SYSBRIDGE_KEY_BUNDLE_VERSION_CODE, 0);

    public static void Open()
    {
        // Asking first makes a repeated call harmless; sysb_open itself would answer
        // SYSBRIDGE_ERROR_OPEN_ALREADY.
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
        lastError = SYSBRIDGE_OK;
        // Providers have to be registered again after this. Opening doesn't clear them, so they
        // may also be registered before it.
        providers.Clear();
    }

    public static bool sysb_is_opened() => isOpened;

    public static bool sysb_is_ok(int id) => id >= SYSBRIDGE_OK;

    public static bool sysb_is_error(int id) => id < SYSBRIDGE_OK;

    /// <summary>Warnings count as success.</summary>
    public static bool sysb_is_warning(int id) => id > SYSBRIDGE_WARNING;

    /// <summary>Result of the last call that failed.</summary>
    public static int sysb_error() => lastError;

    public static int sysb_error_clear() => lastError = SYSBRIDGE_OK;

    public static int sysb_regist_geti(Get<int> numbers) => Regist(numbers);
    public static int sysb_regist_getui(Get<uint> numbers) => Regist(numbers);
    public static int sysb_regist_getl(Get<long> numbers) => Regist(numbers);
    public static int sysb_regist_getul(Get<ulong> numbers) => Regist(numbers);
    public static int sysb_regist_getf(Get<float> numbers) => Regist(numbers);
    public static int sysb_regist_getd(Get<double> numbers) => Regist(numbers);
    public static int sysb_regist_copys(Copys texts) => Regist(texts);

    private static int Regist(Delegate provider)
    {
        providers[provider.GetType()] = provider;
        return SYSBRIDGE_OK;
    }

    public static int sysb_geti(int key, out int value) => Read(key, out value);
    public static int sysb_getui(int key, out uint value) => Read(key, out value);
    public static int sysb_getl(int key, out long value) => Read(key, out value);
    public static int sysb_getul(int key, out ulong value) => Read(key, out value);
    public static int sysb_getf(int key, out float value) => Read(key, out value);
    public static int sysb_getd(int key, out double value) => Read(key, out value);

    private static int Read<T>(int key, out T value) where T : struct
    {
        value = default;
        if (!isOpened)
            return Answer(SYSBRIDGE_ERROR_OPEN_NOT_OPENED);
        // Each value is boxed in its own type and matches only a request for exactly that type:
        // the clock is a ulong, so sysb_getl with key 0 finds no match here and goes on to the
        // provider for long.
        object? own = key switch
        {
            SYSBRIDGE_KEY_MONOTONIC_TIME => (ulong)Clock.MonotonicMs,
            SYSBRIDGE_KEY_BUNDLE_VERSION_CODE => AppConfig.VersionCode,
            _ => null,
        };
        if (own is T found)
        {
            value = found;
            return SYSBRIDGE_OK;
        }
        return Answer(providers.GetValueOrDefault(typeof(Get<T>)) is Get<T> provider ? provider(key, out value) : SYSBRIDGE_ERROR_GET_NOTFOUND);
    }

    private static int Answer(int result)
    {
        // Successes, warnings and the positive "buffer too small" result leave the last error as
        // it was.
        if (sysb_is_error(result))
            lastError = result;
        return result;
    }

    public static int GetIntManaged(int key, int defaultValue) => ReadOr(defaultValue, key, "GetIntManaged(){ sysb_geti }");
    public static uint GetUIntManaged(int key, uint defaultValue) => ReadOr(defaultValue, key, "GetUIntManaged(){ sysb_getui }");
    public static long GetLongManaged(int key, long defaultValue) => ReadOr(defaultValue, key, "GetLongManaged(){ sysb_getl }");
    public static ulong GetULongManaged(int key, ulong defaultValue) => ReadOr(defaultValue, key, "GetULongManaged(){ sysb_getul }");
    public static float GetFloatManaged(int key, float defaultValue) => ReadOr(defaultValue, key, "GetFloatManaged(){ sysb_getf }");
    public static double GetDoubleManaged(int key, double defaultValue) => ReadOr(defaultValue, key, "GetDoubleManaged(){ sysb_getd }");

    private static T ReadOr<T>(T defaultValue, int key, string at) where T : struct
    {
        // Warnings still yield the value that was read. On an error the default is returned,
        // whatever a provider may have put into value.
        int result = Read(key, out T value);
        if (sysb_is_ok(result))
            return value;
        HandleError(result, key, at);
        return defaultValue;
    }

    /// <summary>The text of that number; empty when there is none.</summary>
    public static string CopyStringManaged(int key, int startSize)
    {
        // Doubles the buffer until the text fits: 300 bytes with a startSize of 256 fail once and
        // fit into 512. The startSize must be above zero, or doubling would not enlarge it.
        for (int size = startSize; ; size *= 2)
        {
            byte[] buffer = new byte[size];
            int result = sysb_copys(key, buffer);
            // This has to come before the check for success, because a result equal to the size is
            // positive and would pass as one.
            if (result == size && size < LargestText)
                continue;
            if (result == size)
                result = SYSBRIDGE_FAILED;
            // The text ends before the first zero byte; if a provider wrote none, IndexOf gives -1
            // and the text is empty.
            if (sysb_is_ok(result))
                return Encoding.UTF8.GetString(buffer, 0, Math.Max(0, Array.IndexOf(buffer, (byte)0)));
            HandleError(result, key, "CopyStringManaged(){ sysb_copys }");
            return "";
        }
    }

    /// <summary>
    /// The arm for the closed state stands first so that it covers every key, the built-in ones
    /// included.
    /// </summary>
    public static int sysb_copys(int key, Span<byte> buffer) => Answer(key switch
    {
        _ when !isOpened => SYSBRIDGE_ERROR_OPEN_NOT_OPENED,
        SYSBRIDGE_KEY_BUNDLE_IDENTIFIER => Write(ProjectInfo.ETCInfo.GetPackageName(), buffer),
        SYSBRIDGE_KEY_BUNDLE_VERSION => Write(AppConfig.Version, buffer),
        _ => providers.GetValueOrDefault(typeof(Copys)) is Copys provider ? provider(key, buffer) : SYSBRIDGE_ERROR_GET_NOTFOUND,
    });

    internal static int Write(string text, Span<byte> buffer)
    {
        // Equal length is already too long, since the closing zero needs a byte: 255 bytes fit
        // into a buffer of 256, but 256 don't. Nothing is written in that case.
        if (Encoding.UTF8.GetByteCount(text) >= buffer.Length)
            return buffer.Length;
        buffer[Encoding.UTF8.GetBytes(text, buffer)] = 0;
        return SYSBRIDGE_OK;
    }

    private static void HandleError(int ret, int key, string at)
    {
        // A key that nobody knows is an ordinary answer and stays out of the log, though
        // sysb_error still reports it.
        if (ret != SYSBRIDGE_ERROR_GET_NOTFOUND)
            global::Kiln.Log.Warning($"SYSTEM_BRIDGE_ERROR:{ret}, KEY:{key}, AT:{at}");
    }
}

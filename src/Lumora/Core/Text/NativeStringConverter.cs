/*
 * Copies texts between managed strings and zero-ended native blocks. The ToNative methods lead to
 * ToNativeStr, which allocates the block; the readers lead to ToByte or Marshal, which copy the
 * text out, so the pointer may be freed once they return. Empty text and null pointer stand for
 * each other: one becomes 0, the other an empty string. Blocks come from AllocHGlobal and go back
 * through FreeNativeStr, arrays of them through ReleaseNativeStringArray.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Ext.String;

/// <summary>
/// Texts for native code: bytes in native memory with a zero at their end, which the length counts. Whoever asks for
/// one frees it with <see cref="FreeNativeStr"/>.
/// </summary>
public static unsafe class NativeStringConverter
{
    /// <summary>
    /// Characters beyond ASCII become question marks.
    /// </summary>
    public static nint ToNativeAscii(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.ASCII);

    public static nint ToNativeUtf8(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.UTF8);

    /// <summary>In the machine's own encoding.</summary>
    public static nint ToNativeMBCS(string? managedString, out int len) => ToNativeStr(managedString, out len, Encoding.Default);

    public static nint ToNativeMBCS(string? managedString, out int len, int codePage) => ToNativeStr(managedString, out len, Encoding.GetEncoding(codePage));

    /// <summary>0 for an empty text.</summary>
    public static nint ToNativeStr(string? managedString, out int len, Encoding encoding)
    {
        len = 0;
        if (string.IsNullOrEmpty(managedString))
            return 0;
        byte[] bytes = encoding.GetBytes(managedString);
        // Counts bytes, not characters, plus the zero: "é" in UTF-8 gives 2 + 1 = 3.
        len = bytes.Length + 1;
        nint block = Marshal.AllocHGlobal(len);
        Span<byte> native = new((void*)block, len);
        bytes.CopyTo(native);
        native[^1] = 0;
        return block;
    }

    public static void FreeNativeStr(nint p) => Marshal.FreeHGlobal(p);

    public static string ToManagedString(nint p) => Marshal.PtrToStringAnsi(p) ?? "";

    public static string ToManagedStringFromWide(nint p) => Marshal.PtrToStringUni(p) ?? "";

    public static string ToManagedStringFromUtf8(nint p) => ToManagedStringFromEncoding(p, strlen(p), Encoding.UTF8);

    /// <summary>
    /// Here len counts the bytes to decode without the closing zero; the length that ToNativeUtf8
    /// gives is one more and would leave a zero character at the end.
    /// </summary>
    public static string ToManagedStringFromUtf8(nint p, int len) => ToManagedStringFromEncoding(p, len, Encoding.UTF8);

    public static string ToManagedStringFromMBCS(nint p) => ToManagedStringFromEncoding(p, strlen(p), Encoding.Default);

    public static string ToManagedStringFromMBCS(nint p, int codePage) => ToManagedStringFromMBCS(p, strlen(p), codePage);

    public static string ToManagedStringFromMBCS(nint p, int len, int codePage) => ToManagedStringFromEncoding(p, len, Encoding.GetEncoding(codePage));

    public static string ToManagedStringFromEncoding(nint p, int len, Encoding encoding) => encoding.GetString(ToByte(p, len) ?? []);

    public static byte[]? ToByte(nint p, int len) => p == 0 ? null : new Span<byte>((void*)p, len).ToArray();

    /// <summary>The bytes before the first zero.</summary>
    public static int strlen(nint p) => p == 0 ? 0 : MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)p).Length;

    /// <summary>A block of addresses, one for each text; 0 for an empty one.</summary>
    public static nint AllocNativeStringArray(string?[] stringArrayManaged)
    {
        // The count isn't stored in the block, so the caller must keep it for
        // ReleaseNativeStringArray.
        nint block = Marshal.AllocHGlobal(stringArrayManaged.Length * nint.Size);
        for (int i = 0; i < stringArrayManaged.Length; i++)
            ((nint*)block)[i] = ToNativeAscii(stringArrayManaged[i], out _);
        return block;
    }

    public static void ReleaseNativeStringArray(nint pptr, int count)
    {
        // The texts go first, as their addresses are lost with the block; FreeHGlobal does nothing
        // for the 0 of an empty text.
        for (int i = 0; i < count; i++)
            FreeNativeStr(((nint*)pptr)[i]);
        Marshal.FreeHGlobal(pptr);
    }
}

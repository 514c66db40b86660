using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Lumora.Tests.ServerSide;

/// <summary>Lets one read of a database fail, as a disk does now and then: SQLite calls the system through a table that can be changed.</summary>
internal static unsafe partial class FailingReads
{
    /// <summary>Where SQLite's description of the system has the function that changes that table, on 64 bits.</summary>
    private const int ChangeAt = 144;

    private static int left;

    /// <summary>Reads since the last <see cref="Plan"/>.</summary>
    public static int Count { get; private set; }

    /// <param name="number">Which read from now on fails; 0 for none.</param>
    public static void Plan(int number)
    {
        (left, Count) = (number, 0);
        nint system = sqlite3_vfs_find(0);
        var change = (delegate* unmanaged[Cdecl]<nint, byte*, delegate* unmanaged[Cdecl]<int, byte*, nint, long, nint>, int>)(*(nint*)(system + ChangeAt));
        fixed (byte* name = "pread\0"u8)
            Assert.Equal(0, change(system, name, &Read));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Read(int file, byte* buffer, nint length, long place)
    {
        const int BadFile = 9;
        Count++;
        if (--left != 0)
            return pread64(file, buffer, length, place);
        Marshal.SetLastSystemError(BadFile);
        return -1;
    }

    [LibraryImport("e_sqlite3")]
    private static partial nint sqlite3_vfs_find(nint name);

    [LibraryImport("libc")]
    private static partial nint pread64(int file, byte* buffer, nint length, long place);
}

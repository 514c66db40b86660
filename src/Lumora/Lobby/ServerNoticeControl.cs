namespace Lumora;

/// <summary>The line of server notices that runs over a scene.</summary>
public static class ServerNoticeControl
{
    public static void StopServerNotice() { }

    /// <summary>Begins without notices.</summary>
    public static void Open() { }
}

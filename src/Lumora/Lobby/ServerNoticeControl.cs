namespace Lumora;

/// <summary>The line of server notices that runs over a scene.</summary>
public static class ServerNoticeControl
{
    /// <summary>Of the notices that are here; the server sends only newer ones.</summary>
    public static int ServerNoticeVersion { get; private set; }

    public static void StartServerNotice() { }

    public static void StopServerNotice() { }

    /// <summary>Begins without notices.</summary>
    public static void Open() => ServerNoticeVersion = 0;

    /// <summary>Takes what came along with another answer; null means that nothing came.</summary>
    public static void Take(List<SimpleNotice>? notices, int version)
    {
        if (notices is not null)
            ServerNoticeVersion = version;
    }
}

namespace Lumora;

/// <summary>The lines with which the server speaks to the players in the menus.</summary>
public static class ServerNoticeControl
{
    private sealed class Data(SimpleNotice notice)
    {
        private readonly Term displayTerm = notice.ToTerm(0, 0);
        private DateTime next;

        public string Text => LocaleControl.LanguageBuiltInType == Language.koKR ? notice.commentKR : notice.commentEN;

        public bool IsDue => notice.isEnable && Text.Length > 0 && TimeControl.CurrentTime > next && displayTerm.Contains(TimeControl.CurrentTime);

        public void MarkShown() => next = TimeControl.CurrentTime.AddMinutes(notice.intervalTime);
    }

    private static List<Data> notices = [];

    /// <summary>Of the notices that are here; the server sends only newer ones.</summary>
    public static int ServerNoticeVersion { get; private set; }

    /// <summary>The scene is ready to show them.</summary>
    public static bool IsStarted { get; private set; }

    public static void StartServerNotice() => IsStarted = true;

    /// <summary>One that runs may run to its end.</summary>
    public static void StopServerNotice() => IsStarted = false;

    public static void Close()
    {
        ServerNoticeVersion = 0;
        notices = [];
        IsStarted = false;
    }

    /// <summary>Takes what came along with another answer; null means that nothing came.</summary>
    public static void Take(List<SimpleNotice>? received, int version)
    {
        if (received is null || version == ServerNoticeVersion)
            return;
        ServerNoticeVersion = version;
        notices = received.ToEach(static it => new Data(it));
    }

    /// <summary>The line whose turn it is; null for none. Each one then waits for its interval.</summary>
    public static string? GetServerNotice()
    {
        foreach (Data notice in notices)
            if (notice.IsDue)
            {
                notice.MarkShown();
                return notice.Text;
            }
        return null;
    }
}

/*
 * Sorts each incoming link by whether it contains the package name followed by the announcement
 * mark, and keeps one of each kind. A later link replaces the earlier one of its kind. Both start
 * empty and become null once cleared.
 */
namespace Lumora;

/// <summary>Keeps the last link that came from outside until the lobby takes it.</summary>
public sealed class URLSchemeReceiver : SingletonActor<URLSchemeReceiver>
{
    private const string AnnouncementMark = "://ZZZZZZ_";

    public string? received { get; private set; } = "";

    public string? strAnnounceReceived { get; private set; } = "";

    public void Receive(string url)
    {
        string prefix = ProjectInfo.ETCInfo.GetPackageName() + AnnouncementMark;
        if (url.Contains(prefix, StringComparison.Ordinal))
            strAnnounceReceived = url.Replace(prefix, "", StringComparison.Ordinal);
        else
            received = url;
    }

    public void URLSchemeReceivedClear() => received = null;

    public void AnnouneVoskClear() => strAnnounceReceived = null;
}

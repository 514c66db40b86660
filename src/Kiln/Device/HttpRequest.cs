using System.Text;

namespace Kiln;

/// <summary>
/// One exchange with a web server, or the reading of a file by its "file://" address. It goes on beside the frames;
/// its outcome is there at the start of the frame in which <see cref="IsDone"/> turns true.
/// </summary>
public sealed class HttpRequest(string url, string method = "GET") : IOperation, IDisposable
{
    private const string FileStart = "file://";

    private static readonly HttpClient Client = new(new SocketsHttpHandler { UseCookies = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly List<(string Name, string Value)> headers = [];
    private readonly CancellationTokenSource abort = new();
    private volatile float progress;
    private Task exchange = Task.CompletedTask;
    private Action? outcome;

    public string Url { get; } = url;

    public string Method { get; } = method;

    /// <summary>In the order in which they were set.</summary>
    public IReadOnlyList<(string Name, string Value)> Headers => headers;

    /// <summary>Sent as it is.</summary>
    public byte[]? Body { get; set; }

    /// <summary>For the whole exchange; 0 waits as long as it takes.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>The longest that nothing may come of an answer, however long the whole of it takes; 0 for no limit.</summary>
    public int SilenceSeconds { get; set; }

    public bool IsSent { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>The received part of the answer, 0 to 1; stays at 0 while its length is unknown.</summary>
    public float Progress => progress;

    /// <summary>The status code; 0 when no answer came.</summary>
    public int Status { get; private set; }

    /// <summary>The whole answer, also of an error status.</summary>
    public byte[] Answer { get; private set; } = [];

    public string AnswerText => Encoding.UTF8.GetString(Answer);

    /// <summary>No answer came, or not all of it.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>It took longer than allowed; counts as a network error too.</summary>
    public bool IsTimeout { get; private set; }

    public bool IsSucceeded => IsDone && !IsNetworkError && Status < 400;

    /// <summary>What went wrong, for the log; empty when all went well.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Sets a header; one of the same name keeps its place.</summary>
    public void SetHeader(string name, string value)
    {
        int index = headers.FindIndex(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (index < 0)
            headers.Add((name, value));
        else
            headers[index] = (name, value);
    }

    public string? Header(string name) => headers.Find(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;

    public HttpRequest Send()
    {
        if (IsSent)
            throw new InvalidOperationException($"The request to {Url} was sent already");
        IsSent = true;
        Background.Count(begins: true);
        exchange = Task.Run(Exchange);
        return this;
    }

    /// <summary>Holds the frame for a moment; an outcome that comes meanwhile is there at once.</summary>
    public void Wait(TimeSpan moment)
    {
        if (exchange.Wait(moment))
            End();
    }

    /// <summary>Gives the exchange up; one that is under way ends as a network error.</summary>
    public void Dispose() => abort.Cancel();

    private async Task Exchange()
    {
        using CancellationTokenSource timeout = new(), silence = new();
        if (TimeoutSeconds > 0)
            timeout.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
        HearAgain(silence);
        using CancellationTokenSource either = CancellationTokenSource.CreateLinkedTokenSource(timeout.Token, silence.Token, abort.Token);

        int status = 0;
        byte[] answer = [];
        string error = "";
        bool isTimeout = false, isNetworkError = false;
        try
        {
            if (Url.StartsWith(FileStart, StringComparison.OrdinalIgnoreCase))
            {
                // The path stands there as it is: a folder may be called "a#b".
                string path = Url[FileStart.Length..];
                answer = await File.ReadAllBytesAsync(OperatingSystem.IsWindows() ? path.TrimStart('/') : path, either.Token).ConfigureAwait(false);
                status = 200;
            }
            else
            {
                using HttpRequestMessage request = MakeMessage();
                using HttpResponseMessage response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, either.Token)
                    .ConfigureAwait(false);
                status = (int)response.StatusCode;
                answer = await Receive(response.Content, silence, either.Token).ConfigureAwait(false);
                if (status >= 400)
                    error = $"HTTP/{response.Version} {status} {response.ReasonPhrase}";
            }
        }
        catch (Exception fault)
        {
            isNetworkError = true;
            isTimeout = (timeout.IsCancellationRequested || silence.IsCancellationRequested) && !abort.IsCancellationRequested;
            error = isTimeout ? "Request timeout" : fault.Message;
        }
        outcome = () =>
        {
            (Status, Answer, Error, IsTimeout, IsNetworkError) = (status, answer, error, isTimeout, isNetworkError);
            progress = 1;
            IsDone = true;
        };
        Background.Publish(End);
        Background.Count(begins: false);
    }

    private void End()
    {
        outcome?.Invoke();
        outcome = null;
    }

    private HttpRequestMessage MakeMessage()
    {
        HttpRequestMessage request = new(new(Method), Url);
        if (Body is not null)
            request.Content = new ByteArrayContent(Body);
        foreach ((string name, string value) in headers)
        {
            if (request.Headers.TryAddWithoutValidation(name, value))
                continue;
            // Headers about the body need one, even an empty one.
            request.Content ??= new ByteArrayContent([]);
            request.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    private void HearAgain(CancellationTokenSource silence)
    {
        if (SilenceSeconds > 0)
            silence.CancelAfter(TimeSpan.FromSeconds(SilenceSeconds));
    }

    private async Task<byte[]> Receive(HttpContent content, CancellationTokenSource silence, CancellationToken cancellation)
    {
        long? length = content.Headers.ContentLength;
        using MemoryStream received = new();
        using Stream stream = await content.ReadAsStreamAsync(cancellation).ConfigureAwait(false);
        byte[] buffer = new byte[64 * 1024];
        int count;
        while ((count = await stream.ReadAsync(buffer, cancellation).ConfigureAwait(false)) > 0)
        {
            HearAgain(silence);
            received.Write(buffer, 0, count);
            if (length > 0)
                progress = (float)received.Length / length.Value;
        }
        return received.ToArray();
    }
}

using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lumora;

// The way to the server and back.
public sealed partial class NetworkHandler
{
    private const string IvHeader = "X-Lumora-AES-IV";
    private const int IvLength = 16;

    private static NetworkHandler? lastCall;
    private static int count;

    private HttpRequest? www;
    private double requestStartTimeSec, pausedTimeSec;
    private double? startPauseTimeSec;

    /// <summary>Names the last call for crash reports: area, command and a running number, never its parameters.</summary>
    public static string lastInstance { get; private set; } = "";

    internal bool IsUnderWay => www is { IsDone: false } && (startPauseTimeSec ?? Clock.Now) - requestStartTimeSec - pausedTimeSec < waitTimeSec;

    /// <summary>Holds the frame for a moment, in which the answer may come.</summary>
    internal void Wait(TimeSpan moment) => www?.Wait(moment);

    /// <summary>While the game is suspended, the call that travels does not get late.</summary>
    public static void setSuspended(bool flag)
    {
        if (lastCall is not { isDone: false } call)
            return;
        if (flag)
            call.pauseTimer();
        else
            call.resumeTimer();
    }

    public void pauseTimer() => startPauseTimeSec ??= Clock.Now;

    public void resumeTimer()
    {
        pausedTimeSec += Clock.Now - (startPauseTimeSec ?? Clock.Now);
        startPauseTimeSec = null;
    }

    /// <summary>
    /// Sends the call. One of which nobody knows whether it arrived goes as the same bytes again: by them the server
    /// knows it, and does nothing twice.
    /// </summary>
    internal void Send()
    {
        lastInstance = string.Create(CultureInfo.InvariantCulture, $"{this} #{++count}");
        HttpRequest? before = www;
        www = new(Client.endpoint, "POST") { Body = before?.Body };
        if (before is null)
            Write(www);
        else
            foreach ((string name, string value) in before.Headers)
                www.SetHeader(name, value);
        (lastCall, requestStartTimeSec, pausedTimeSec) = (this, Clock.Now, 0);
        www.Send();
    }

    private void Write(HttpRequest www)
    {
        string iv = RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", IvLength);
        www.Body = Encoding.UTF8.GetBytes(Cipher.encrypt(Encoding.UTF8.GetBytes(iv), Json.Write(request)));
        www.SetHeader(IvHeader, iv);
        www.SetHeader("X-Lumora-API-Version", Client.apiVersion.ToString(CultureInfo.InvariantCulture));
        www.SetHeader("X-Lumora-Asset-Version", Client.assetVersion.ToString(CultureInfo.InvariantCulture));
        www.SetHeader("X-Lumora-Asset-Ignore", ignoreAsset ? "true" : "false");
    }

    /// <summary>Makes out what became of the call and tells it.</summary>
    internal void Receive()
    {
        double latency = Clock.Now - requestStartTimeSec;
        response = null;
        // An answer that breaks off is as good as one that comes too late.
        if (www is not { IsDone: true, IsTimeout: false } or { IsNetworkError: true, Status: > 0 })
        {
            www!.Dispose();
            status = latency > disposeTimeSec ? STATUS.FailedTimeoutAndDispose : STATUS.FailedTimeout;
            DebugX.LogWarning("CLIENT:TIMEOUT:{0}, LATENCY:{1}", waitTimeSec, latency);
        }
        else if (www.Status >= 400)
        {
            status = STATUS.FailedHttp;
            httpErrorStatus = www.Status.ToString(CultureInfo.InvariantCulture);
            DebugX.LogWarning("CLIENT:HTTP_EXCEPT:{0}, STATUS:{1}", www.Error, httpErrorStatus);
        }
        else if (www.Answer.Length == 0 || Read(www) is not { } answer)
        {
            status = STATUS.HttpDataError;
            DebugX.LogWarning("CLIENT:NO_ANSWER:{0}", www.Error);
        }
        else
        {
            setResponse(answer);
            www = null;
        }
        Dispatch();
    }

    private void setResponse(Response answer)
    {
        response = answer;
        status = answer.code < 0 ? STATUS.FailedAPI : STATUS.Succeed;
    }

    /// <summary>Null for a text that is no answer.</summary>
    private static Response? Read(HttpRequest www)
    {
        try
        {
            string? text = Client.isDecrypted ? Cipher.decrypt(Encoding.UTF8.GetBytes(www.Header(IvHeader)!), www.AnswerText) : www.AnswerText;
            if (!string.IsNullOrEmpty(text))
                return Json.Read<Response>(text);
        }
        catch (FormatException)
        {
            // Not even encrypted.
        }
        catch (JsonException fault)
        {
            DebugX.LogError(fault);
            return null;
        }
        DebugX.LogWarning("CLIENT:DECRIPT_ERROR:MISSMATCH_KEY.(FORCE 2003)");
        return new() { code = ResponseCode.NEED_CLIENT_UPDATE };
    }

    /// <summary>First what the server said besides, then a new token, then the answer itself.</summary>
    private void Dispatch()
    {
        foreach (Invoke push in response?.invoke ?? [])
            Guard(() => Client.notifyInvoke(push.method, push.paramz ?? []));
        Account.ApplyAccessToken(_ =>
        {
            if (isSucceed)
            {
                Answer();
                return;
            }
            lastErrorCode = code;
            Guard(() => Client.notifyException(this));
        });
    }
}

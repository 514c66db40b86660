using System.Collections;

namespace Ext.Kiln3D;

// JSON to plain web services, which do not speak the game server's own protocol.
public static partial class KilnExtension
{
    private const int DefaultTimeOut = 10;

    /// <summary>Which headers a service wants.</summary>
    public enum HeaderType
    {
        Normal,
        SequentialLogin,
        VexaAccount,
    }

    public sealed class RequestData
    {
        public readonly int timeOut;
        public readonly string url;
        public readonly byte[]? jsonToBytes;
        public readonly Action<ResponseData>? callBack;

        /// <param name="url">The address of the service.</param>
        /// <param name="jsonToBytes">The JSON text in UTF-8; a GET sends none.</param>
        /// <param name="callBack">Gets the outcome, whatever it is, once.</param>
        /// <param name="timeOut">In seconds; below 1 means 10.</param>
        public RequestData(string url, byte[]? jsonToBytes, Action<ResponseData>? callBack, int timeOut = -1)
        {
            if (string.IsNullOrEmpty(url) || callBack is null)
                DebugX.LogError("RequestData data is null");
            (this.url, this.jsonToBytes, this.callBack, this.timeOut) = (url, jsonToBytes, callBack, timeOut);
        }
    }

    /// <param name="url">The address that was asked.</param>
    /// <param name="responseCode">The HTTP status; 0 without an answer.</param>
    /// <param name="isSuccess">An answer came, and its status is no error.</param>
    /// <param name="isTimeOut">No answer came in time; counts as a network error too.</param>
    /// <param name="isNetworkError">No answer came.</param>
    /// <param name="response_byte">The whole answer, also of an error status.</param>
    public sealed record ResponseData(string url, long responseCode, bool isSuccess, bool isTimeOut, bool isNetworkError, byte[] response_byte);

    /// <summary>The task of one request: it is sent when the task starts, and the task ends when the callback has run.</summary>
    public static IEnumerator KilnWebRequestFromJson(RequestData data, HeaderType headerType, bool isGet)
    {
        using HttpRequest request = new(data.url, isGet ? "GET" : "POST")
        {
            TimeoutSeconds = data.timeOut > 0 ? data.timeOut : DefaultTimeOut,
            Body = isGet ? null : data.jsonToBytes,
        };
        SetRequestHeader(request, headerType);
        yield return request.Send();
        data.callBack?.Invoke(new(data.url, request.Status, request.IsSucceeded, request.IsTimeout, request.IsNetworkError, request.Answer));
    }

    public static void SetRequestHeader(HttpRequest request, HeaderType headerType)
    {
        if (!Enum.IsDefined(headerType))
            return;
        request.SetHeader("Content-Type", "application/json");
        switch (headerType)
        {
            case HeaderType.SequentialLogin:
                request.SetHeader("Accept", ProjectInfo.ETCInfo.SEQUENTIAL_REQUEST_HEADER);
                break;
            case HeaderType.VexaAccount:
                request.SetHeader("Authorization", ProjectInfo.VexaAccountAPI.API_HEADER);
                break;
        }
    }
}

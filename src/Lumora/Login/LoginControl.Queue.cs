using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Lumora;

// The queue before a full server, a service of its own.
public static partial class LoginControl
{
    private const string TicketKey = "qkwnvn34kmewk321a";
    private const int QueueSeconds = 7;

    /// <summary>Seconds in the queue: shorter waits are not shown, longer ones given up.</summary>
    public static int sequentialLoginPopupSkipTime { get; set; } = 3;

    public static int sequentialLoginMaxWaitTime { get; set; } = 1800;

    /// <summary>The player's place; null until the queue was asked.</summary>
    public static SequentialLogin? SequentialLoginData { get; private set; }

    /// <summary>The number of the place, 0 without one. It outlives the game, which may end while the player waits.</summary>
    public static ulong SequentialLoginID
    {
        get => ulong.TryParse(Prefs.GetText(TicketKey, "0"), CultureInfo.InvariantCulture, out ulong id) ? id : 0;
        private set => Prefs.SetText(TicketKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Takes a place. A service that cannot be reached means that nobody has to wait.</summary>
    /// <param name="callback">Gets false when the service itself is in trouble.</param>
    public static void SequentialLogin(Action<bool>? callback) => AskQueue(ProjectInfo.LoginControlInfo.SEQUENTIAL_LOGIN_ENTER, "{}", answer =>
    {
        bool isInTrouble = answer.responseCode is >= 500 and <= 510;
        if (!isInTrouble)
        {
            SequentialLoginData = Read(answer);
            SequentialLoginID = SequentialLoginData.id;
        }
        callback?.Invoke(!isInTrouble);
    });

    /// <summary>Gives the place back.</summary>
    public static void SequentialLoginCancel() =>
        AskQueue(ProjectInfo.LoginControlInfo.SEQUENTIAL_LOGIN_LEAVE, Json.Write(new { id = SequentialLoginID }), static _ => { });

    private static void AskQueue(string address, string json, Action<KilnExtension.ResponseData> callback) =>
        CoroutineTaskManager.AddTask(KilnExtension.KilnWebRequestFromJson(
        new(string.Format(CultureInfo.InvariantCulture, address, VersionControl.SERVERTYPE_NAME[(int)VersionControl.ServerType]), Encoding.UTF8.GetBytes(json),
            callback, QueueSeconds), KilnExtension.HeaderType.SequentialLogin, isGet: false));

    private static SequentialLogin Read(KilnExtension.ResponseData answer)
    {
        try
        {
            return answer is { isSuccess: true, responseCode: 200 } ? Json.Read<SequentialLogin>(Encoding.UTF8.GetString(answer.response_byte))
                ?? new() : new();
        }
        catch (JsonException fault)
        {
            DebugX.LogWarning($"The login queue answers unreadably: {fault.Message}");
            return new();
        }
    }
}

using System.Globalization;

namespace Lumora;

/// <summary>What the server can say besides its answers, and what the game makes of it.</summary>
internal static class PushCalls
{
    public static ClientObserver<string, object?[]> Listeners()
    {
        ClientObserver<string, object?[]> listeners = new();
        listeners.regist("refreshAccessToken", static p =>
        {
            Client.accessTokenNext = Text(p[0]);
            if (Client.accessToken.Length == 0)
                Client.accessToken = Client.accessTokenNext;
            Client.isRefreshAccessToken = true;
        });
        listeners.regist("exceedMaxCardInventory", static _ => Client.exceedMaxCardInventory = true);
        listeners.regist("comebackAttendanceAvailable", static _ => Client.isComebackAttendance = true);
        listeners.regist("diamondStatus", static p => (Client.diamondPaid, Client.diamondFree) = (Number(p[0]), Number(p[1])));
        return listeners;
    }

    private static string Text(object? value) => value?.ToString() ?? "";

    private static int Number(object? value) => int.Parse(Text(value), CultureInfo.InvariantCulture);
}

using System.Globalization;

namespace Lumora;

// Who calls, and what the server said besides its answers.
public static partial class Client
{
    internal const string PlayerKey = "fkgiruw2k3i3";

    /// <summary>The number of the signed-in player; 0 for nobody.</summary>
    public static long userObjectID
    {
        get => long.TryParse(Prefs.GetText(LocalServer.KeyOf(PlayerKey), "0"), CultureInfo.InvariantCulture, out long id) ? id : 0;
        set => Prefs.SetText(LocalServer.KeyOf(PlayerKey), value.ToString(CultureInfo.InvariantCulture));
    }

    public static bool IsExistUserObjectID => userObjectID > 0;

    /// <summary>Shows the server that the calls are the player's.</summary>
    public static string accessToken { get; set; } = "";

    /// <summary>The token that takes its place as soon as the server knows that it came.</summary>
    public static string accessTokenNext { get; set; } = "";

    /// <summary>The next token waits to be applied.</summary>
    public static bool isRefreshAccessToken { get; set; }

    /// <summary>The play that runs; its completion names it.</summary>
    public static int sessionID { get; set; }

    /// <summary>Notes that bring a coin of the league of the day.</summary>
    public static short lumNoteCount { get; set; }

    /// <summary>Something new lies in the mailbox.</summary>
    public static bool isNewMessage { get; set; }

    /// <summary>The player has more cards than the inventory holds.</summary>
    public static bool exceedMaxCardInventory { get; set; }

    /// <summary>The player was long away, and a calendar of welcome gifts waits.</summary>
    public static bool isComebackAttendance { get; set; }

    /// <summary>Names of what the server could not read, as text codes.</summary>
    public static int[] lostRecords { get; set; } = [];

    public static int diamondPaid { get; set; }

    public static int diamondFree { get; set; }

    /// <summary>The ticket with which a card can be chosen; -1 for none.</summary>
    public static int selectCardCode { get; set; } = -1;

    /// <summary>The server gives the next token besides an answer.</summary>
    internal static void TakeToken(string token)
    {
        accessTokenNext = token;
        if (accessToken.Length == 0)
            accessToken = token;
        isRefreshAccessToken = true;
    }

    /// <summary>Forgets the session; the player's number stays.</summary>
    internal static void Close()
    {
        stopAll();
        pause(false);
        work?.Stop();
        work = null;
        endpoint = accessToken = accessTokenNext = "";
        isDecrypted = isHurried = isRefreshAccessToken = isNewMessage = exceedMaxCardInventory = isComebackAttendance = false;
        lostRecords = [];
        sessionID = diamondPaid = diamondFree = lumNoteCount = 0;
        selectCardCode = -1;
    }
}

namespace Lumora;

/// <summary>The connection to the game server. Nothing is connected yet: the network counts as ready at once.</summary>
public static class NetworkControl
{
    public static bool IsOpened { get; private set; }

    /// <summary>The first contact with the server is over.</summary>
    public static bool IsDone { get; private set; }

    /// <summary>Addresses of the title's pictures, {0} being a number below their count; empty for the one that came with the game.</summary>
    public static string TitleBackgroundUrl { get; set; } = "";

    public static int TitleBackgroundCount { get; set; }

    /// <summary>Address of this season's title movie; empty for the one that came with the game.</summary>
    public static string TitleBackgroundVideoUrl { get; set; } = "";

    /// <summary>The page that tells of a maintenance; empty when there is none.</summary>
    public static string MaintenanceUrl { get; set; } = "";

    public static void Open()
    {
        Close();
        IsOpened = IsDone = true;
        ApiExceptControl.Open();
    }

    /// <summary>The clock and the player go with the connection.</summary>
    public static void Close()
    {
        IsOpened = IsDone = false;
        TimeControl.Close();
        UserControl.Close();
        ApiExceptControl.Close();
        Client.Close();
    }

    public static void OpenMaintenanceNoticeURL() => WebviewManager.Show(MaintenanceUrl, SystemControl.Quit);

    public static void Update() { }

    /// <summary>True when the server clock has drifted: the scene is then suspended until it is set anew.</summary>
    public static bool CheckTimeSync() => false;
}

using System.Globalization;

namespace Lumora;

/// <summary>The one way to the game server.</summary>
public partial class Client
{
    /// <summary>The version of the server's commands that this program speaks.</summary>
    public static int apiVersion { get; set; } = 8;

    /// <summary>The version of the data tables on this machine.</summary>
    public static int assetVersion
    {
        get => Prefs.GetInt("assetVersion");
        set => Prefs.SetInt("assetVersion", value);
    }

    /// <summary>The number of the signed-in player; 0 for nobody.</summary>
    public static long userObjectID
    {
        get => long.TryParse(Prefs.GetText("fkgiruw2k3i3", "0"), CultureInfo.InvariantCulture, out long id) ? id : 0;
        set => Prefs.SetText("fkgiruw2k3i3", value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The server says that the player has more cards than the inventory holds.</summary>
    public static bool exceedMaxCardInventory { get; set; }
}

namespace Lumora;

/// <summary>Lets the makers choose a server. A player never sees it.</summary>
public sealed class ServerPopup : Popup<ServerPopup.Params>
{
    public new class Params : Popup.Params
    {
        /// <summary>Chosen from the start.</summary>
        public VersionControl.SERVER_TYPE? server;
    }

    public ToggleGroup servers = null!;

    /// <summary>One for each <see cref="VersionControl.SERVER_TYPE"/>.</summary>
    public Toggle[] server = [];

    public InputField serverUrlText = null!;
    public InputField rankingUrlText = null!;
    public Toggle musicRankingCheck = null!;
    public Toggle maintenanceCheck = null!;

    public VersionControl.SERVER_TYPE selectServer => (VersionControl.SERVER_TYPE)Math.Max(servers.ChosenIndex, 0);

    public string serverUrl => serverUrlText.Value;

    public string rankingUrl => rankingUrlText.Value;

    /// <summary>Whether the ranking has an address of its own, and whether maintenance is passed over.</summary>
    public bool[] checkInfo => [musicRankingCheck.IsOn, maintenanceCheck.IsOn];

    protected override void OnBuild()
    {
        base.OnBuild();
        servers.SetAllOff();
        if (Given.server is { } chosen)
            server[(int)chosen].IsOn = true;
        OnSelect();
    }

    /// <summary>Without a server there is nothing to confirm, and only the servers that players use are ever under maintenance.</summary>
    public void OnSelect()
    {
        bool isChosen = servers.Chosen is not null;
        BtnOkEnable = BtnXVisible = isChosen;
        maintenanceCheck.Interactable = isChosen && selectServer >= VersionControl.SERVER_TYPE.Review;
        maintenanceCheck.IsOn &= maintenanceCheck.Interactable;
    }
}

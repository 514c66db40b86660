namespace Lumora;

/// <summary>An account of the account service, as it is shown to its owner.</summary>
public class VexaAccountInfo
{
    /// <summary>The service's number.</summary>
    public string id = "";

    /// <summary>The name with which one signs in.</summary>
    public string user_id = "";
    public string email = "";
    public string birth_year = "";
    public int gender;

    /// <summary>The owner wants mail.</summary>
    public bool mailing;

    /// <summary>It lets a player into the game.</summary>
    public bool is_linked;

    /// <summary>1 while there is a gift for that.</summary>
    public int enable_reward;
}

namespace Lumora;

/// <summary>What the server answers to a login.</summary>
public sealed class LoginResponse
{
    public short specialUserCode;
    public string nickname = "";

    /// <summary>The number of the login itself; a player may come to have another one.</summary>
    public long authObjectID;

    /// <summary>When the account was made, in milliseconds since 1970.</summary>
    public long createdAt;

    /// <summary>Which attendance calendar the account has.</summary>
    public int userType;

    /// <summary>The reward for today's playing time that can be taken, from 1 on, and whether it can: 2 for yes.</summary>
    public int playTimeTakeable, playTimeStatus;

    public Player player = new();
}

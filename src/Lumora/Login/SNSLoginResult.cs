namespace Lumora;

/// <summary>What came of a sign-in elsewhere.</summary>
public sealed class SNSLoginResult
{
    /// <summary>By which name the player is known there.</summary>
    public string account = "";

    /// <summary>What proves it to the game's server.</summary>
    public string token = "";

    public bool IsSuccess => token.Length > 0;
}

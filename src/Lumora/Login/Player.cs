namespace Lumora;

/// <summary>The account of the player who is logged in, as the server sends it.</summary>
public sealed class Player : User
{
    public int headphone;
    public int freeHeadphone;
}

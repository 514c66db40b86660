namespace Lumora;

/// <summary>What everybody may know of a player, as the server sends it.</summary>
public class User
{
    public long objectID;
    public string nickname = "";
    public short specialUserCode;
    public int userType;
    public int? profileCode;
}

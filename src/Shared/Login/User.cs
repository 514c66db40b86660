namespace Lumora;

/// <summary>What everybody may know of a player, as the server sends it.</summary>
public class User
{
    public long objectID;
    public string nickname = "";

    /// <summary>0 for ordinary players.</summary>
    public short specialUserCode;

    /// <summary>Which attendance calendar the account has.</summary>
    public int userType;

    /// <summary>The chosen profile picture.</summary>
    public int? profileCode;

    /// <summary>The leader card as others see it.</summary>
    public LeaderCard? leaderCard;

    /// <summary>Only this, also of a <see cref="Player"/>.</summary>
    public User ForOthers() => Name(new User());

    /// <summary>Says whose row it is.</summary>
    public T Name<T>(T row) where T : User
    {
        row.objectID = objectID;
        row.nickname = nickname;
        row.specialUserCode = specialUserCode;
        row.userType = userType;
        row.profileCode = profileCode;
        row.leaderCard = leaderCard;
        return row;
    }
}

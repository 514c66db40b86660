namespace Lumora;

/// <summary>A player whom a search by name has found.</summary>
public sealed class SearchUserInfo
{
    public long objectID;

    /// <summary>The code of the profile picture.</summary>
    public int? profileImage;

    public int? leagueWeeklyID;
    public string nickname = "";
}

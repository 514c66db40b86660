namespace Lumora;

/// <summary>A place in a list of the best.</summary>
public class Ranking(User user)
{
    public Person User { get; private set; } = new(user);

    /// <summary>0 for the first place.</summary>
    public int Rank { get; set; }

    public int Score { get; set; }

    /// <summary>When the score was reached, in the server's milliseconds.</summary>
    public long UpdatedTimeMs { get; init; }

    public string Name => User.Name;

    public short SpecialUserCode => User.SpecialUserCode;

    public int ProfileCode => User.ProfileCode;

    public void UpdateUser(User user) => User = new(user);
}

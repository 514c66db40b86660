namespace Lumora;

/// <summary>A player in a ranking. What the server's record says can change while it is shown.</summary>
public sealed class Person(User data)
{
    public long ObjectID => data.objectID;

    public string Name => data.nickname;

    public short SpecialUserCode => data.specialUserCode;

    /// <summary>-1 for no picture.</summary>
    public int ProfileCode => data.profileCode ?? -1;
}

namespace Lumora;

/// <summary>What greets somebody who has come back.</summary>
public sealed class ComebackResponse
{
    /// <summary>Null for everybody else.</summary>
    public ComebackStatus? status;

    /// <summary>Today's present; nothing when it was given before.</summary>
    public List<RecentProvide> take = [];
}

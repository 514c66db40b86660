namespace Lumora;

/// <summary>The server has opened a stage, and taken its ticket.</summary>
public sealed class StageStartResponse
{
    /// <summary>The number of the stage, whatever its name says. The completion names it in 32 bits.</summary>
    public long musicID;
    public Challenge? challenge;

    /// <summary>The month for which best scores count, such as 202612.</summary>
    public int yearMonth;
    public long startedAt;

    /// <summary>Null when there is nothing to tell.</summary>
    public List<SimpleNotice>? simpleNotice;

    /// <summary>Of the notices.</summary>
    public int version;
}

namespace Lumora;

/// <summary>One card to choose among sets, as the server offers it.</summary>
public sealed class PointRewardSelectContext
{
    public int grade;

    /// <summary>The codes of the sets.</summary>
    public string[]? themeList;

    /// <summary>It came with a message that offers limited cards.</summary>
    public bool isLimited;
}

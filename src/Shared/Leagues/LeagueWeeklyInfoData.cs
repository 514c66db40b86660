namespace Lumora;

/// <summary>A class of the weekly league; its code is a <see cref="LeagueWeeklyClass"/>.</summary>
public sealed class LeagueWeeklyInfoData : IAsset
{
    /// <summary>A text code.</summary>
    public int className;

    /// <summary>RRGGBBAA.</summary>
    public string classColor = "";

    /// <summary>The address of a picture with a hint.</summary>
    public string tipImage = "";

    /// <summary>So many fall from the end of a group, and so many rise from its top.</summary>
    public short degrade, promote;

    /// <summary>This part of a play's rhythm points comes on top of them.</summary>
    public double scoreRate;

    /// <summary>Text codes: how much that is, and what.</summary>
    public int rateLocale, bonusLocale;
}

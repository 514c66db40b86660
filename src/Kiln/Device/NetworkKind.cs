namespace Kiln;

/// <summary>How the machine is connected.</summary>
public enum NetworkKind
{
    None,

    /// <summary>A cable or a wireless network.</summary>
    Local,

    /// <summary>A mobile carrier, where data may cost money.</summary>
    Carrier,
}

namespace Kiln;

public enum ControlState
{
    Normal,

    /// <summary>The mouse is over it.</summary>
    Over,
    Pressed,

    /// <summary>The keyboard has come to it.</summary>
    Focused,

    /// <summary>Switched off, itself or with its group.</summary>
    Off,
}

namespace Kiln;

public enum ControlState
{
    Normal,

    /// <summary>The mouse is over it.</summary>
    Over,
    Pressed,

    /// <summary>Switched off, itself or with its group.</summary>
    Off,
}

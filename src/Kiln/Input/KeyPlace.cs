namespace Kiln;

/// <summary>A key by its place, whatever the player's keyboard has written there.</summary>
/// <param name="Name">What a US keyboard has there.</param>
public readonly record struct KeyPlace(Key Name)
{
    public bool IsDown => DeviceInput.Places.IsDown(Name);

    public bool WentDown => DeviceInput.Places.WentDown(Name);

    public bool WentUp => DeviceInput.Places.WentUp(Name);

    /// <summary>When the key changed last, in seconds as <see cref="Clock.Now"/> counts them.</summary>
    public double Time => DeviceInput.Places.TimeOf(Name);

    /// <summary>The capital or sign that the player's keyboard has there now; null for a key that has a name instead.</summary>
    public char? Letter => WindowInput.LetterAt(Name);
}

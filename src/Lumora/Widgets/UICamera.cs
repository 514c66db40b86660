namespace Lumora;

/// <summary>Draws the widget toolkit and turns fingers into its messages.</summary>
public sealed class UICamera : Component;

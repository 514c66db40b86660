namespace Lumora.Steps;

/// <summary>A step that could not be done; the message tells the player why.</summary>
public sealed class StepException(string message) : Exception(message);

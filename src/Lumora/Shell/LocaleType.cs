namespace Lumora;

/// <summary>The parts of a popup that have texts.</summary>
public enum LocaleType
{
    Icon,
    Title,
    Button,
    Message,
}

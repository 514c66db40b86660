namespace Lumora;

/// <summary>What an artist does on stage.</summary>
public enum PositionType
{
    VOCAL,
    DANCE,
    RHYTHM,
}

namespace Lumora;

/// <summary>A row with a place in a list; its JSON member is "orderIndex".</summary>
public interface ISorted
{
    short index { get; }
}

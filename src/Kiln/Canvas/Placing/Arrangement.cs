namespace Kiln;

/// <summary>The way in which a layout group places its children.</summary>
public enum Arrangement
{
    Row,
    Column,
    Grid,
}

namespace Lumora;

/// <summary>A place or a size as the tables write it: {"x":3,"y":-1}.</summary>
public readonly record struct JsonPlace(float x, float y, float z)
{
    public Vector3 Vector => new(x, y, z);
}

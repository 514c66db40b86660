namespace Kiln;

/// <summary>A picture that is being read and decoded beside the frames.</summary>
public sealed class PictureLoad : IOperation
{
    public bool IsDone { get; private set; }

    /// <summary>Null until the end, and when there is no such picture.</summary>
    public Texture? Texture { get; private set; }

    internal void End(Texture? texture)
    {
        Texture = texture;
        IsDone = true;
    }
}

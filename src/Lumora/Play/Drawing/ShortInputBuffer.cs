namespace Lumora;

/// <summary>Switches its object off a few frames after it was switched on.</summary>
public class ShortInputBuffer : Component
{
    public int MaxActiveFrames = 5;

    private int currentFrame;

    protected override void Update()
    {
        if (++currentFrame >= MaxActiveFrames)
            Object.SetActive(false);
    }
}

namespace com.vexmoor.project.app.util;

/// <summary>Lets touches fall through the clear parts of an image.</summary>
public sealed class ImageAlphaHit : Component
{
    /// <summary>What is clearer takes no touch.</summary>
    public float alpha = 0.1f;

    protected override void Start() => Set();

    public void Set()
    {
        if (Object.Get<Image>() is { } image)
            image.TouchAlpha = alpha;
    }
}

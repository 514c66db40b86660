namespace Lumora;

/// <summary>A row of stars, of which some are earned.</summary>
public sealed class StarRow : Component
{
    public Graphic[] stars = [];

    public Color earned = Color.White;

    /// <summary>For a play with nothing but super perfects.</summary>
    public Color perfect = Color.White;

    public Color missing = Color.White.WithAlpha(0.25f);

    public void Show(int count, bool isPerfect = false)
    {
        for (int i = 0; i < stars.Length; i++)
            stars[i].Color = i >= count ? missing : isPerfect ? perfect : earned;
    }
}

namespace Lumora;

/// <summary>Light that moves over a card: delivered pictures that melt into each other, again and again.</summary>
public sealed class CardGlimmer : Component
{
    /// <summary>The first; others are made like it.</summary>
    public Image[] frames = [];

    private int count;
    private double seconds;

    /// <param name="paths">None for a card on which nothing moves.</param>
    /// <param name="seconds">Of one round.</param>
    public void Show(IReadOnlyList<WWWFile.DownloadPath> paths, double seconds)
    {
        (count, this.seconds) = (Setting.IsLowQuality || seconds <= 0 ? 0 : paths.Count, seconds);
        while (frames.Length < count)
            frames = [.. frames, frames[0].Object.Clone().Get<Image>()!];
        for (int i = 0; i < frames.Length; i++)
            DeliveredPicture.On(frames[i]).Show(i < count ? paths[i] : null);
        Object.SetActive(count > 0);
    }

    protected override void Update()
    {
        double now = Clock.OrnamentTime / seconds % 1 * count;
        for (int i = 0; i < count; i++)
        {
            double away = Math.Abs(now - i);
            frames[i].Color = Color.White.WithAlpha((float)Math.Max(1 - Math.Min(away, count - away), 0));
        }
    }
}

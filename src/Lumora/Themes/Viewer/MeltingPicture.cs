namespace Lumora;

/// <summary>A large delivered picture that melts into the next one.</summary>
public sealed class MeltingPicture : Component
{
    private const float Seconds = 0.4f;

    /// <summary>Two in the same place.</summary>
    public Graphic[] pictures = [];

    private int shown;

    /// <summary>The one that is there stays until the next has come.</summary>
    public void Show(WWWFile.DownloadPath? path)
    {
        int next = 1 - shown;
        pictures[next].Color = Color.White.WithAlpha(0);
        DeliveredPicture.On(pictures[next]).Show(path, (_, _) =>
        {
            shown = next;
            pictures[next].Node.MoveToFront();
        });
    }

    protected override void Awake()
    {
        foreach (Graphic picture in pictures)
            DeliveredPicture.On(picture).Show(null);
    }

    protected override void Update()
    {
        Graphic picture = pictures[shown];
        if (picture.Color.A >= 1)
            return;
        picture.Color = Color.White.WithAlpha(Math.Min(picture.Color.A + Clock.RealDelta / Seconds, 1));
        if (picture.Color.A >= 1)
            DeliveredPicture.On(pictures[1 - shown]).Show(null);
    }
}

namespace Lumora;

/// <summary>A page of the news.</summary>
public sealed class LobbyNewsCellView : Component, ICell<NewsControl.Data>
{
    public Graphic picture = null!;

    /// <summary>Marks what leads to the list of events.</summary>
    public Graphic go = null!;

    public NewsControl.Data News { get; private set; } = null!;

    public void Show(NewsControl.Data item)
    {
        News = item;
        DeliveredPicture.On(picture).Show(item.ImagePath);
        go.Object.SetActive(item.IsOpenPopupBannerURI);
        go.Color = item.TextColor ?? Color.White;
    }
}

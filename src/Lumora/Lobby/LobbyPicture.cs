using System.Numerics;

namespace Lumora;

/// <summary>The backgrounds that the player has put up in the lobby, one after the other, in no order.</summary>
public sealed class LobbyPicture : Component
{
    private const float FadeSeconds = 0.8f, FirstSeconds = 0.4f;

    /// <summary>Where the window goes on below the screen, the artist does not end with it all at once.</summary>
    private const float FadeHeight = 180;

    /// <summary>They take turns: the next one comes over the last.</summary>
    public RawImage[] pictures = [];

    /// <summary>What shines in the colour of the picture.</summary>
    public Graphic[] lights = [];

    /// <summary>That light before there is a picture.</summary>
    public Color FirstLight = Color.White;

    /// <summary>
    /// The artist and what shines around them. The panels of the hub leave them their place on the screen, however far the stage reaches beyond it.
    /// </summary>
    public Node figure = null!;

    private int front, shown, count;
    private double next;
    private bool isTried;

    /// <summary>Null while there is none.</summary>
    public LobbyBgDataControl.Data? Shown { get; private set; }

    /// <summary>Shows this one alone, whether or not the player has it.</summary>
    public void Try(LobbyBgDataControl.Data background)
    {
        isTried = true;
        // Nothing of an earlier one.
        Shown = null;
        foreach (Graphic picture in pictures)
            picture.CrossFadeAlpha(0);
        Show(background);
    }

    protected override void Awake()
    {
        // Nothing is seen until there is something.
        foreach (Graphic picture in pictures)
            DeliveredPicture.On(picture).Show(null);
        foreach (Graphic it in lights)
            it.CrossFade(FirstLight);
    }

    protected override void Update()
    {
        bool fillsWindow = Object.GetInParents<Canvas>() is { FillsWindow: true };
        figure.LocalScale = Vector3.One / (fillsWindow ? ScreenInfo.Overhang : 1);
        foreach (RawImage picture in pictures)
            picture.Fade = fillsWindow && ScreenInfo.Viewport.YMin > 0 ? FadeHeight : 0;
        if (isTried || !UserControl.IsOpened || UserControl.MyLobbySlide is not { Count: > 0 } slide)
            return;
        int before = count;
        count = slide.Count;
        if (slide.Contains(shown) && count <= before && (Clock.RealTime < next || count == 1))
            return;
        // Any but the last one; what the player has just put up is shown at once.
        shown = slide[before == 0 ? Engine.Random.Next(count) : count > before ? count - 1 : (slide.IndexOf(shown) + Engine.Random.Next(1, count)) % count];
        next = Clock.RealTime + MyLobbyControl.SlideAppearTime + FadeSeconds;
        if (LobbyBgDataControl.Find((short)shown) is { } background)
            Show(background);
    }

    private void Show(LobbyBgDataControl.Data background) => DeliveredPicture.On(pictures[1 - front]).Show(background.BgImageLarge, (isThere, _) =>
    {
        if (isThere)
            Turn(background);
    });

    private void Turn(LobbyBgDataControl.Data background)
    {
        float seconds = Shown is null ? FirstSeconds : FadeSeconds;
        Shown = background;
        pictures[front].CrossFadeAlpha(0, seconds);
        front = 1 - front;
        pictures[front].CrossFadeAlpha(0);
        pictures[front].CrossFadeAlpha(1, seconds);
        foreach (Graphic it in lights)
            it.CrossFade(background.ProductBgColor, seconds);
    }
}

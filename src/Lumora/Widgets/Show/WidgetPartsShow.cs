/*
 * Start gives the counter its ten digit textures and puts the passing objects under the culling
 * window. Update then sets the counter and the positions from the game clock, and clicks the
 * switch when a new second begins.
 */
namespace Lumora;

/// <summary>Keeps the scene moving that shows what the widget kit's objects do for each other.</summary>
public sealed class WidgetPartsShow : Component
{
    private const float Way = 480;

    public UIButtonMessage Switch = null!;
    public UINumberTexture Count = null!;
    public UIRectCulling Window = null!;
    public SceneObject[] Passing = [];

    private int second;

    protected override void Start()
    {
        Count.SetCache(new(10, [.. Enumerable.Range(0, 10).Select(static digit => VectorArt.Get($"digits/{digit}").ToTexture2D())]));
        foreach (SceneObject star in Passing)
            Window.Add(star, includeInactive: true);
    }

    protected override void Update()
    {
        float time = (float)Clock.GameTime;
        Count.Value = (uint)(time * 10) % 10_000;
        // The objects stand Way / Passing.Length apart; the remainder takes each from 240 back to
        // -240.
        for (int i = 0; i < Passing.Length; i++)
            Passing[i].Node.SetLocalPositionX((time * 60 + i * Way / Passing.Length) % Way - Way / 2);
        if (second == (int)time)
            return;
        second = (int)time;
        Switch.OnClick();
    }
}

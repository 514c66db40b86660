namespace Lumora.Tests.Widgets;

/// <summary>A camera, a root of 1136 x 640 units and a panel; and what the kit sends to the screen.</summary>
public abstract class WidgetTest : EngineTest
{
    protected UICamera Camera { get; }
    protected UIRoot Root { get; }
    protected UIPanel Panel { get; }

    /// <summary>Four pictures of 64 x 32 in a texture of 256 x 128: "a", "b", "c" and "d" from left to right.</summary>
    protected UIAtlas Atlas { get; }

    protected WidgetTest()
    {
        Camera = new SceneObject("Camera").Add<UICamera>();
        Root = new SceneObject("Root").Add<UIRoot>();
        (Root.automatic, Root.manualHeight) = (false, 640);
        Panel = new SceneObject("Panel", Root.Node).Add<UIPanel>();
        Atlas = new SceneObject("Atlas").Add<UIAtlas>();
        Atlas.spriteMaterial = new(UIDrawCall.STR_tc) { MainTexture = new("Pictures", 256, 128) };
        for (int i = 0; i < 4; i++)
            Atlas.spriteList.Add(new() { name = "abcd"[i].ToString(), outer = new(i * 64, 0, 64, 32) });
    }

    protected T Add<T>(Vector2 at = default, Vector2? size = null, Node? parent = null) where T : UIWidget, new()
    {
        SceneObject it = new(typeof(T).Name, parent ?? Panel.Node);
        it.Node.LocalPosition = new(at, 0);
        it.Node.LocalScale = new(size ?? new(64, 32), 1);
        return it.Add<T>();
    }

    protected UISprite AddSprite(string name, Vector2 at = default, Vector2? size = null, Node? parent = null)
    {
        UISprite sprite = Add<UISprite>(at, size, parent);
        (sprite.atlas, sprite.spriteName) = (Atlas, name);
        return sprite;
    }

    /// <summary>The quads of the last frame, in units of the kit from the middle of the screen.</summary>
    protected static Rect[] Drawn => [.. Corners.Chunk(4).Select(static quad => Around(quad.Select(static it => Round(it.Position / 1.5f))))];

    /// <summary>The pictures of the last frame, in pixels of the atlas.</summary>
    protected static Rect[] Shown => [.. Corners.Chunk(4).Select(static quad => Around(quad.Select(static it => Round(it.Uv * new Vector2(256, 128)))))];

    protected static Vertex[] Corners => Renderer.Painter.Vertices.ToArray();

    private static Vector2 Round(Vector2 it) => Vector2.Round(it * 100) / 100;

    private static Rect Around(IEnumerable<Vector2> points)
    {
        Vector2 min = points.Aggregate(Vector2.Min), max = points.Aggregate(Vector2.Max);
        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }
}

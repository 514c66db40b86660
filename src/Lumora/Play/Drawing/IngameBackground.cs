namespace Lumora;

/// <summary>Makes pictures of the size 1 fill the screen, whatever its shape.</summary>
public sealed class IngameBackground : Component
{
    public enum ScreenType
    {
        /// <summary>As high as it is wide: the picture keeps its own shape.</summary>
        Background,
        GameOver,
    }

    public Node[] background = [];
    public ScreenType screentype;

    protected override void Awake()
    {
        Vector2 size = new(ScreenHelper.GetCurrentScreenSize().X);
        if (screentype == ScreenType.GameOver)
            ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out size, ScreenHelper.SizeType.Invalid);
        foreach (Node it in background)
            it.LocalScale = new(size, screentype == ScreenType.GameOver ? 0f : 1f);
    }
}

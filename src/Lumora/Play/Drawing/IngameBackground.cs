namespace Lumora;

/// <summary>Makes pictures of the size 1 fill the screen, and the window beside it, whatever their shapes.</summary>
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

    private float overhang;

    protected override void Awake() => Fit();

    protected override void Update()
    {
        if (overhang != ScreenInfo.Overhang)
            Fit();
    }

    private void Fit()
    {
        overhang = ScreenInfo.Overhang;
        Vector2 size = new(ScreenHelper.GetCurrentScreenSize().X);
        if (screentype == ScreenType.GameOver)
            ScreenHelper.ConvertExtendSize(ScreenHelper.BaseSize, out size, ScreenHelper.SizeType.Invalid);
        foreach (Node it in background)
            it.LocalScale = new(size * overhang, screentype == ScreenType.GameOver ? 0f : 1f);
    }
}

namespace Lumora;

/// <summary>Takes the first widget on or below its object, and others that are added, from one colour to another.</summary>
public class TweenColor : UITweener
{
    public Color from = Color.White;
    public Color to = Color.White;

    private readonly List<UIWidget> widgets = [];
    private UIWidget? first;

    public Color color
    {
        get => First?.color ?? Color.Black;
        set
        {
            if (First is { } widget)
                widget.color = value;
            for (int i = widgets.Count - 1; i >= 0; i--)
                if (widgets[i].IsAlive())
                    widgets[i].color = value;
                else
                    widgets.RemoveAt(i);
        }
    }

    private UIWidget? First => first.IsAlive() ? first : first = Object.GetInChildren<UIWidget>(includeInactive: true);

    public void AddWidget(UIWidget? wd)
    {
        if (wd is not null && !widgets.Contains(wd))
            widgets.Add(wd);
    }

    public void RemoveWidget(UIWidget? wd)
    {
        if (wd is not null)
            widgets.Remove(wd);
    }

    /// <summary>Fades an object from its present colour to another. Without a duration it stays as it is until the tween is played.</summary>
    public static TweenColor Begin(SceneObject go, float duration, Color color)
    {
        TweenColor tween = Begin<TweenColor>(go, duration);
        tween.from = tween.color;
        tween.to = color;
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => color = Color.Lerp(from, to, factor);
}

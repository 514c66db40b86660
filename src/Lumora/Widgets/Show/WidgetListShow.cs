namespace Lumora;

/// <summary>Fills the list of the scene that shows it, and moves it on from time to time.</summary>
public sealed class WidgetListShow : Component
{
    private const int Controls = 8;
    private const int Values = 40;

    public UIDraggableCircularPanel List = null!;

    /// <summary>The first control; the others are copies of it.</summary>
    public Node Cell = null!;
    public SceneObject Runner = null!;

    private int second;

    protected override void Awake()
    {
        Cell.Name = "0";
        for (int i = 1; i < Controls; i++)
            Cell.Object.Clone().Name = i.ToString();
        List.OnEventUpdateData += static it => it.dpo.GetInChildren<UINumber>()!.Value = (uint)it.offsetIndex;
    }

    protected override void Start() => List.SetItemCount(Values, 0, forceUpdate: true);

    protected override void Update()
    {
        if (second == (int)Clock.GameTime)
            return;
        second = (int)Clock.GameTime;
        if (second % 2 == 0 && !List.IsPressed)
            List.SetAnimateScroll(List.CurrentScrollPosition + 5 * List.ItemSize);
        SpringPosition.Begin(Runner, new(second % 2 == 0 ? -150 : 150, Runner.Node.LocalPosition.Y, 0), 10);
    }
}

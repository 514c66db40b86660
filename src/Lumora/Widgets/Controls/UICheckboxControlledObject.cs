namespace Lumora;

/// <summary>Shows an object while the checkbox on its own one is checked, or while it is not.</summary>
public class UICheckboxControlledObject : Component
{
    [LayoutField(Optional = true)] public SceneObject? target;
    public bool inverse;

    protected override void Awake()
    {
        if (Object.Get<UICheckbox>() is { } checkbox)
            checkbox.onStateChange += OnStateChange;
    }

    private void OnStateChange(UICheckbox.FLAG flag)
    {
        if (!Enabled || !target.IsAlive())
            return;
        target.SetActive(flag.HasFlag(UICheckbox.FLAG.Checked) != inverse);
        UIPanel.Find(target.Node, createIfMissing: false)?.Refresh();
    }
}

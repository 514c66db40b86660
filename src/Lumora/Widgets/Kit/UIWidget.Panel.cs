namespace Lumora;

// The panel that draws the widget: the nearest one above it.
public partial class UIWidget
{
    /// <summary>Belongs to a panel that keeps all its widgets, hidden ones too.</summary>
    private bool isFixed;

    internal UIPanel? linkedPanel { get; private set; }

    public UIPanel? panel
    {
        get
        {
            if (!linkedPanel.IsAlive())
                CreatePanel();
            return linkedPanel;
        }
    }

    /// <summary>Keeps its material when it is moved below another panel.</summary>
    public bool keepMaterial => OnKeepMaterial || isFixed;

    protected virtual bool OnKeepMaterial => false;

    /// <summary>Joins the nearest panel above, if there is anything to draw.</summary>
    public void CreatePanel()
    {
        if (Object is null || !isFixed && !visible || material is null || linkedPanel.IsAlive())
            return;
        if (UIPanel.Find(Node, createIfMissing: false) is not { } found || !visible && !found.fixedRendering)
        {
            isFixed = false;
            return;
        }
        Join(found);
        isFixed = found.fixedRendering;
    }

    /// <summary>Lets a panel that keeps all its widgets have this one, even while it is hidden.</summary>
    public void ForceSetFixedRenderPanel(UIPanel keeper)
    {
        if (linkedPanel.IsAlive())
            return;
        isFixed = true;
        Join(keeper);
    }

    private void Join(UIPanel joined)
    {
        linkedPanel = joined;
        CheckLayer();
        joined.AddWidget(this);
        isChanged = true;
    }

    /// <summary>Takes the widget out of its panel while it changes parent; <see cref="ResetPanelEnd"/> puts it back.</summary>
    public UIPanel? ResetPanelBegin()
    {
        UIPanel? left = linkedPanel;
        LeavePanel();
        isChanged = true;
        return left;
    }

    public void ResetPanelEnd(UIPanel? next)
    {
        if (!Enabled)
            return;
        if (next.IsAlive())
            Join(next);
        else
            CreatePanel();
    }

    private void LeavePanel()
    {
        if (linkedPanel.IsAlive())
            linkedPanel.RemoveWidget(this, -1, isUnregistRenderSet: true);
        linkedPanel = null;
    }

    /// <summary>For the panel, which forgets the widget by itself.</summary>
    internal void ClearPanel_Internal() => linkedPanel = null;

    /// <summary>A panel and its widgets are seen by the same cameras.</summary>
    public void CheckLayer()
    {
        if (!linkedPanel.IsAlive() || linkedPanel.Object.Layer == Object.Layer)
            return;
        DebugX.LogWarning("You can't place widgets on a layer different than the UIPanel that manages them.\n"
            + "If you want to move widgets to a different layer, parent them to a new panel instead.");
        DebugX.LogWarning($"{Name}, panel:{linkedPanel.Name}, {Name}.layer:{Object.Layer}, panel.layer:{linkedPanel.Object.Layer}");
        Object.Layer = linkedPanel.Object.Layer;
    }

    /// <summary>Changes to the panel that the widget stands under now.</summary>
    public void CheckParent()
    {
        if (!linkedPanel.IsAlive() || UIPanel.Find(Node, createIfMissing: false) == linkedPanel)
            return;
        if (keepMaterial)
            LeavePanel();
        else
            material = null;
        CreatePanel();
    }
}

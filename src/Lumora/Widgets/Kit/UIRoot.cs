namespace Lumora;

/// <summary>
/// The top of everything that the kit draws. It scales what is below it, so that a camera of size 1 shows as many units
/// from top to bottom as the root is high, and has the panels work once a frame.
/// </summary>
public class UIRoot : Component
{
    /// <summary>A unit is a pixel of the screen, within the limits below.</summary>
    public bool automatic = true;
    public int manualHeight = 800;
    public int minimumHeight = 320;
    public int maximumHeight = 1080;

    /// <summary>Every root there is.</summary>
    public static List<UIRoot> list { get; } = [];

    /// <summary>Every panel that is switched on.</summary>
    public static FastArray<UIPanel> Panels { get; } = new(16);

    public int activeHeight => HeightOn(ScreenInfo.Height);

    /// <summary>Units for one pixel of the screen.</summary>
    public float pixelSizeAdjustment => (float)activeHeight / ScreenInfo.Height;

    internal int HeightOn(int screenHeight)
    {
        int height = Math.Max(2, screenHeight);
        return height < minimumHeight ? minimumHeight : height > maximumHeight ? maximumHeight : automatic ? height : manualHeight;
    }

    public static void AddPanel(UIPanel panel)
    {
        if (!Panels.Contains(panel))
            Panels.Add(panel);
    }

    public static int FindPanelIndex(UIPanel panel) => Panels.IndexOf(panel);

    public static void RemovePanel(UIPanel panel) => Panels.Remove(panel);

    /// <summary>Sends a message to everything below every root.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (UIRoot root in list)
            root.Object.BroadcastMessage(funcName, param);
    }

    protected override void Awake()
    {
        list.Add(this);
        // Whatever starts before the first update finds itself at its final size.
        Fit();
    }

    protected override void OnDestroy() => list.Remove(this);

    protected override void Update()
    {
        Fit();
        for (int i = 0; i < Panels.Count; i++)
            if (Panels[i].root == this)
                Panels[i].updateState = UIPanel.UPDATE_STATE.Ready;
    }

    private void Fit() => Node.LocalScale = new(2f / activeHeight);
}

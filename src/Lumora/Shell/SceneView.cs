/*
 * Gathers the canvases of a scene on waking, unless the layout has already filled the field, and
 * shows or hides them together.
 */
namespace com.vexmoor.project.app.control.based;

/// <summary>The root of a scene that is drawn with canvases; each scene has its own subclass.</summary>
public class SceneView : View
{
    [LayoutField(Optional = true)] private Canvas[]? canvases;

    public Canvas[]? Canvases => canvases;

    public Canvas? FirstCanvas => canvases is [var first, ..] ? first : null;

    protected override void Awake()
    {
        if (canvases is not { Length: > 0 })
            CollectCanvases();
    }

    public void CollectCanvases() => canvases = [.. Object.GetAllInChildren<Canvas>()];

    public void ShowCanvases() => SetVisible(true);

    public void HideCanvases() => SetVisible(false);

    private void SetVisible(bool visible)
    {
        foreach (Canvas canvas in canvases ?? [])
        {
            if (!canvas.IsAlive())
                continue;
            // A canvas with a group stays enabled and only turns transparent, so it must also stop
            // taking touches, or it would catch presses unseen; one without a group is switched
            // off.
            if (canvas.Object.Get<CanvasGroup>() is { } group)
            {
                group.Alpha = visible ? 1 : 0;
                group.TakesTouches = visible;
            }
            else
                canvas.Enabled = visible;
        }
    }
}

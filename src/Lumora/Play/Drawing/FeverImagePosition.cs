namespace Lumora;

/// <summary>Moves a fever picture up on screens that are squarer than usual.</summary>
public class FeverImagePosition : Component
{
    public Node anchorTransform = null!;
    public Node parentTransform = null!;

    protected override void OnEnable()
    {
        float height = anchorTransform.LocalPosition.Y + parentTransform.LocalPosition.Y;
        if (height != 0f && ScreenHelper.GetAspectRatio(KilnExtension.ScreenSize) >= ScreenHelper.RATIO_16V10)
            Node.LocalPosition = new Vector3(0f, MathF.Abs(height), 0f);
    }
}

namespace Ext.Kiln3D.UI;

/// <summary>Moves the one check mark of a row to the object that was pressed.</summary>
public sealed class ToggleSwitch : View
{
    public SceneObject checkMarkSelf = null!;

    /// <summary>Those of the others.</summary>
    public SceneObject[] checkMark = [];

    public void OnClickToggle(SceneObject go)
    {
        if (go != Object)
            return;
        checkMarkSelf.SetActive(true);
        foreach (SceneObject other in checkMark)
            other.SetActive(false);
    }
}

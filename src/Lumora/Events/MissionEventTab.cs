/*
 * Puts one title on all texts of the tab, inactive ones included, so that its different looks
 * agree, and switches its marks and lock.
 */
namespace Lumora;

/// <summary>The tab of a group of missions.</summary>
public sealed class MissionEventTab : Component
{
    public SceneObject[] marks = [];
    public SceneObject locked = null!;

    public void Show(string title, bool isNew, bool isLocked)
    {
        foreach (Text text in Object.GetAllInChildren<Text>(includeInactive: true))
            text.Value = title;
        foreach (SceneObject mark in marks)
            mark.SetActive(isNew);
        locked.SetActive(isLocked);
    }
}

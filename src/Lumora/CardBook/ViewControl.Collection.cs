namespace com.vexmoor.project.app.control;

// The ways to what the player has collected.
public static partial class ViewControl
{
    /// <summary>Asks which collection to see, while there is more than one.</summary>
    public static void OpenMyCollectionPopupOrCardBookScene()
    {
        if (LiveThemeControl.IsLiveThemeOpen)
            OpenPopup("Custom/Popup_MyCollection_Index", new(), null);
        else
            OpenCardBook();
    }

    /// <summary>The player's own, whoever's was seen last.</summary>
    public static void OpenCardBook()
    {
        CardBookControl.ShareOwn();
        SceneControl.SceneInstance?.LeaveFor(SceneControl.SCENE_TYPE.CardBook);
    }

    public static void OpenLiveThemeBook() => SceneControl.SceneInstance?.LeaveFor(SceneControl.SCENE_TYPE.LiveThemeBook);
}

/*
 * Shows the general options and writes them back. Refresh copies the stored state into the
 * controls, and the handlers go the other way through the inherited Change, which stores only a
 * differing value and tells whether it did. What needs another popup is handed to Popup.StepAside
 * as a task.
 */
using System.Collections;

namespace Lumora;

/// <summary>Notices, order of the decks, language, and the files that can be fetched again.</summary>
public sealed class SettingDefaultView : SettingView
{
    public Toggle simpleNotice = null!;
    public ToggleGroup inventorySort = null!;
    public SceneObject languageCell = null!;

    public override void Refresh()
    {
        simpleNotice.IsOn = Setting.LocalNotice;
        // Index 0 stands for sorting switched on; OnInventorySort reads the index back by the same
        // rule.
        inventorySort.ChosenIndex = Setting.InventorySort ? 0 : 1;
        languageCell.SetActive(!ZRT.IsTaiwan());
    }

    public void OnSimpleNotice(bool isOn) => Change(isOn, Setting.LocalNotice, static it => Setting.LocalNotice = it);

    public void OnInventorySort(int index)
    {
        // Change stands first, so the option is stored in whatever scene this is; only the
        // inventory scene needs its lists sorted and redrawn now.
        if (!Change(index == 0, Setting.InventorySort, static it => Setting.InventorySort = it) || SceneControl.SceneId != SceneControl.SCENE_TYPE.Inventory)
            return;
        InventoryControl.SortDisplayGroupList(true);
        MusicControl.SortDisplayList();
        Scene.RefreshScene();
    }

    public void OnEventLanguage()
    {
        PlaySelect();
        Popup.StepAside(ChangeLanguage());
    }

    public void OnEventClearData()
    {
        PlaySelect();
        Popup.StepAside(ViewControl.Ask("Custom/Popup_CacheClear"));
    }

    private IEnumerator ChangeLanguage()
    {
        PopupAnswer answer = LanguagePopup.Ask(isFirst: false);
        yield return answer;
        // A missing result fails this pattern too, so nothing is sent unless another language was
        // confirmed.
        if (answer.Result is not LanguagePopup.Result { isOk: true, isChanged: true } chosen)
            yield break;
        Flow<int> agreed = Flow.Of<int>(done => UserControl.ChangeLanguage(chosen.language, done));
        yield return LoadingIndicator.While(agreed);
        if (agreed.Answer != GameControl.Succeeded)
            yield break;
        // Set only after the server agreed, so a refused call leaves the local language alone.
        LocaleControl.LanguageCode = chosen.language;
        GroupControl.SortNames();
        MusicControl.SortNames();
        SettingAssist.Reload(Popup.Close);
    }
}

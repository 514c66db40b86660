/*
 * Works the setting popup as a player would and compares what the settings hold afterwards. The
 * constructor opens it anew for each test and finds its parts, and what the popup answers on
 * closing is gathered in answers. Questions that open on top push the contents aside, so tests
 * step the game on before they look at the focus again.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Settings;

public sealed class SettingTest : ViewsTest
{
    private readonly List<bool> answers = [];
    private readonly SettingPopup popup;
    private readonly SettingDefaultView basics;
    private readonly SettingSoundView sound;
    private readonly SettingDisplayView display;

    public SettingTest()
    {
        LocaleControl.Open();
        SettingAssist.Open(answers.Add);
        // The popup takes the focus only after some steps, and its views are searched for from
        // there.
        Step(2);
        popup = (SettingPopup)Popup.Focused!;
        basics = popup.Object.GetInChildren<SettingDefaultView>()!;
        sound = popup.Object.GetInChildren<SettingSoundView>()!;
        display = popup.Object.GetInChildren<SettingDisplayView>()!;
    }

    /// <summary>
    /// True while the contents are moved away to make room for another popup.
    /// </summary>
    private bool IsAside => popup.contentsBase.transform.IsHideTransform();

    [Fact]
    public void Opening_stores_nothing_and_each_touch_is_stored_at_once()
    {
        string[] keys = ["LOCALNOTICE_SWITCH", "INVENTORY_SORT", "dftkmvoiusso", "zswwlkmjvhdf", "BLUETOOTHEARPHONES_SWITCH", "setting_sync",
            "setting_quality", "setting_note_scale"];
        // Merely building the views must not write their starting values back.
        Assert.DoesNotContain(keys, Prefs.Has);

        foreach (Toggle it in (Toggle[])[basics.simpleNotice, sound.bgm, sound.effect])
            it.OnSubmit();
        basics.inventorySort.ChosenIndex = 1;
        sound.timing.ChosenIndex = 3;
        display.graphic.ChosenIndex = 1;
        display.noteScale.ChosenIndex = 2;
        Assert.Equal((false, false, false, false),
            (Setting.LocalNotice, Setting.InventorySort, LoginControl.IsPlayBgmSound, LoginControl.IsPlayEffectSound));
        // Each list stores by position: the third note scale has index 2 and stands for 0.8.
        Assert.Equal((3, true, 2, 0.8f), (Setting.NoteSync, Setting.IsLowQuality, GameControl.NoteScaleIndex, GameControl.NoteScale));
        popup.OnX();
        Assert.Equal([false], answers);
    }

    [Theory]
    [InlineData(true, "Custom/Popup_BluetoothTiming")]
    [InlineData(false, "Custom/Popup_Setting")]
    public void Earphones_are_on_whatever_is_said_of_their_delay(bool isMeasured, string next)
    {
        // Switching on asks about the delay. OK leads to a popup for measuring it and X straight
        // back, but the earphones are on either way.
        sound.earphones.OnSubmit();
        Assert.True(IsAside);
        if (isMeasured)
            Popup.Focused!.OnOk();
        else
            Popup.Focused!.OnX();
        Step(12);
        Assert.Equal((true, next), (GameControl.IsBluetooth, Popup.Focused!.Name));
        if (isMeasured)
            Popup.Focused.OnX();
        Step(12);
        Assert.False(IsAside);
        // Switching off asks nothing, so the setting popup keeps the focus.
        sound.earphones.OnSubmit();
        Assert.Equal((false, popup), (GameControl.IsBluetooth, Popup.Focused));
    }

    [Fact]
    public void A_language_that_the_server_does_not_take_changes_nothing()
    {
        short before = LocaleControl.LanguageCode;
        basics.OnEventLanguage();
        LanguagePopup question = (LanguagePopup)Popup.Focused!;
        (before == (short)Language.koKR ? question.japan : question.korean).OnSubmit();
        Step(2);
        Click(question.btnOk!.transform!);
        Step(12);
        Assert.Equal((before, false, popup), (LocaleControl.LanguageCode, IsAside, Popup.Focused));
    }

    [Fact]
    public void Tabs_lead_to_their_parts_and_follow_the_list()
    {
        popup.tabs[2].OnSubmit();
        Step(30);
        // The third tab scrolls until the top edge of the sound part meets that of the list.
        Assert.Equal(popup.list.CanvasNode!.WorldRect.YMax, sound.CanvasNode!.WorldRect.YMax, 1f);
        popup.list.ScrollTo(Vector2.Zero, 0);
        // Scrolling the list itself moves the mark back to the first tab.
        Assert.Equal([true, false, false, false, false], popup.tabs.Select(static it => it.IsOn));
    }

    /// <summary>
    /// A unit is left only when its limit is exceeded: 1024 stays in bytes, and 1025 / 1024 is cut
    /// to 1 KB. Only gigabytes have decimals: 3 × 2^29 bytes are 1.5 × 2^30, told as 1.50 GB.
    /// </summary>
    [Theory]
    [InlineData(1024, "1024 B")]
    [InlineData(1025, "1 KB")]
    [InlineData(1 << 20, "1024 KB")]
    [InlineData(1 << 30, "1024 MB")]
    [InlineData(3L << 29, "1.50 GB")]
    public void The_size_of_what_can_be_cleared_is_told_in_round_numbers(long size, string told) => Assert.Equal(told, CacheClearPopup.GetMemorySize(size));
}

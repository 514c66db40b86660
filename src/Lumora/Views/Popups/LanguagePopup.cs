namespace com.vexmoor.project.app.view.popup;

/// <summary>Asks for the player's language and speaks the chosen one at once.</summary>
public sealed class LanguagePopup : Popup<LanguagePopup.Params>
{
    public new class Params : Popup.Params
    {
        /// <summary>A <see cref="Language"/>; -1 while none was ever chosen.</summary>
        public short language = -1;

        /// <summary>A language was pressed.</summary>
        public Action<LanguagePopup, short>? updateCallback;
    }

    public new class Result : Popup.Result
    {
        public bool isChanged;

        /// <summary>A <see cref="Language"/>; -1 for none.</summary>
        public short language;

        public override void Clear()
        {
            base.Clear();
            isChanged = false;
            language = -1;
        }
    }

    public Toggle japan = null!, taiwan = null!, korean = null!;

    private short prevLanguage, nextLanguage;

    /// <summary>Asks for a language, and speaks each one that is pressed. The game does so when the caller takes the answer over.</summary>
    /// <param name="isFirst">None was ever chosen, and there is no way around the question.</param>
    public static PopupAnswer Ask(bool isFirst) => ViewControl.Ask("Custom/Popup_Language", new Params
    {
        language = isFirst ? (short)-1 : LocaleControl.LanguageCode,
        useBtnX = !isFirst,
        backBtnLock = isFirst,
        updateCallback = static (popup, language) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            popup.icon!.Value = LocaleControl.GetStringWantlang(40801001, language);
            popup.TitleString = LocaleControl.GetStringWantlang(40802001, language);
            popup.Refresh(language, LocaleControl.GetStringWantlang(40803001, language));
            popup.BtnOkString = LocaleControl.GetStringWantlang(40804001, language);
        },
    });

    /// <summary>Shows a language as chosen, with a message in it.</summary>
    public void Refresh(short language, string? message)
    {
        nextLanguage = language;
        bool isSelected = language != -1;
        japan.SetQuietly(language == (short)Language.jaJP);
        taiwan.SetQuietly(language == (short)Language.zhTW);
        korean.SetQuietly(language == (short)Language.koKR);
        if (isSelected)
            Startup.SwitchFontToMatchLangaugeSetting((Language)language);
        // Each name in the shapes of its own language.
        SetFont(japan, Startup.JapaneseFont);
        SetFont(korean, Startup.JapaneseFont);
        SetFont(taiwan, Startup.ChineseFont);
        if (!string.IsNullOrEmpty(message))
            MessageString = message;
        BtnOkEnable = isSelected;
        BtnXVisible = isSelected && Given.useBtnX;
    }

    /// <summary>Called by the layout for the language that is chosen and for the one that no longer is.</summary>
    public void OnSelect(Toggle toggle)
    {
        if (!toggle.IsOn)
            return;
        short language = (short)(toggle == taiwan ? Language.zhTW : toggle == korean ? Language.koKR : Language.jaJP);
        if (Given.updateCallback is { } update)
            update(this, language);
        else
            Refresh(language, null);
    }

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnBuild()
    {
        base.OnBuild();
        prevLanguage = Given.language;
        Refresh(prevLanguage, null);
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (IsOK && Answer is Result answer)
            (answer.isChanged, answer.language) = (nextLanguage != prevLanguage, nextLanguage);
        return true;
    }

    /// <summary>Back to the font of the game's language, unless the pressed one has become it.</summary>
    protected override void OnClose() => Startup.SwitchFontToMatchLangaugeSetting();

    private static void SetFont(Toggle toggle, string font)
    {
        foreach (Text text in toggle.Object.GetAllInChildren<Text>(includeInactive: true))
            text.Font = "Fonts/" + font;
    }
}

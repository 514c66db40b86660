namespace com.vexmoor.project.app.view.popup;

/// <summary>Asks for one or more lines of text.</summary>
public class InputPopup : Popup<InputPopup.Params>
{
    public delegate bool ValidCheckCallback(InputPopup pop);

    /// <summary>What a field starts with.</summary>
    /// <param name="characterLimit">0 is any length.</param>
    /// <param name="text">The text.</param>
    /// <param name="placeHolder">Seen while the field is empty; null keeps that of the layout.</param>
    public readonly record struct DefaultInput(int characterLimit, string? text, string? placeHolder);

    /// <summary>Arrays hold one entry for each field; a missing one asks for nothing.</summary>
    public new class Params : Popup.Params
    {
        /// <summary>Confirm is off while a field is empty.</summary>
        public bool isAutoDisableIfEmpty;

        public DefaultInput[]? defaultInputValues;

        /// <summary>Told of every change.</summary>
        public Action<InputPopup, string>?[]? updateCallback;

        /// <summary>Told when the player is done with a field.</summary>
        public Action<InputPopup, string>?[]? endEditCallback;

        /// <summary>Gets the text, a place in it and the character written there; answers the one to take, or '\0' to refuse it.</summary>
        public Func<InputPopup, string, int, char, char>?[]? onValidateCallback;

        /// <summary>Hears what was written in a field that has refused some of it.</summary>
        public Action<InputPopup, string>? refusedCallback;

        /// <summary>A hint below the fields.</summary>
        public string? verify;

        /// <summary>Asked when the player confirms; false keeps the popup open.</summary>
        public ValidCheckCallback? tryConfirmCallback;
    }

    public UICache? inputBase;

    /// <summary>The main one comes first.</summary>
    public InputField?[] input = [];

    public UICache? verifyBase;

    /// <summary>A hint, or what is wrong with the text.</summary>
    public Text? verify;

    /// <summary>Stand before the line while it says what is wrong, and while a rule is kept.</summary>
    public SceneObject? wrongMark, rightMark;

    public Color hintColor = Color.White;
    public Color wrongColor = Color.White;
    public Color rightColor = Color.White;

    private readonly List<Action> hooks = [];

    public InputField? Input => GetInputField(0);

    public int InputCount => input.Length;

    public string InputString { get => GetInputString(0); set => SetInputString(0, value); }

    public Text? Verify => verify;

    /// <summary>Says what is wrong with the text; empty when nothing is.</summary>
    public string VerifyString { get => verify?.Value ?? ""; set => ShowVerify(value, wrongColor, wrongMark); }

    public bool VerifyVisible
    {
        get => verifyBase is { gameObject.ActiveSelf: true };
        set => verifyBase?.gameObject?.SetActive(value);
    }

    /// <summary>Tells the rule for the text, and whether the text keeps it.</summary>
    public void ShowRule(string rule, bool isKept) => ShowVerify(rule, isKept ? rightColor : hintColor, isKept ? rightMark : null);

    public InputField? GetInputField(int index) => index >= 0 && index < input.Length ? input[index] : null;

    public string GetInputString(int index) => GetInputField(index)?.Value ?? "";

    public void SetInputString(int index, string? value)
    {
        if (GetInputField(index) is { } field)
            field.Value = value ?? "";
    }

    public void ClearInputFields()
    {
        foreach (InputField? field in input)
            field?.Object.SetActive(false);
    }

    /// <summary>Whoever comes back to it goes on where something is missing.</summary>
    public override void Show()
    {
        base.Show();
        (Array.Find(input, static field => field is { Value: "" }) ?? Input)?.FocusAll();
    }

    /// <summary>Confirm is on when every field holds something.</summary>
    public virtual void OnCheckEmpty(string text) => BtnOkEnable = Array.TrueForAll(input, static field => field is null or { Value: not "" });

    protected override void OnBuild()
    {
        base.OnBuild();
        Unhook();
        Params p = Given;
        BtnOkEnable = true;
        ShowRule(p.verify ?? "", isKept: false);
        for (int i = 0; i < input.Length; i++)
            if (input[i] is { } field)
                Prepare(field, i, p);
        if (p.isAutoDisableIfEmpty)
            OnCheckEmpty("");
        Input?.FocusAll();
    }

    protected override void OnAnswer() => UserInputData = [.. input.Select(static field => field?.Value ?? "")];

    protected override void OnClose()
    {
        base.OnClose();
        Unhook();
        foreach (InputField? field in input)
        {
            if (field is null)
                continue;
            field.Unfocus();
            field.Value = "";
        }
    }

    protected override bool OnClickOverride(object? pressed) => !IsOK || Given.tryConfirmCallback is not { } check || check(this);

    private static T? At<T>(T?[]? array, int index) where T : class => array is not null && index < array.Length ? array[index] : null;

    private void Prepare(InputField field, int index, Params p)
    {
        field.Value = "";
        field.Object.SetActive(true);
        if (p.isAutoDisableIfEmpty)
            Hook(OnCheckEmpty, it => field.Changed += it, it => field.Changed -= it);
        if (At(p.onValidateCallback, index) is { } validate)
        {
            field.Validate = (text, place, added) => validate(this, text, place, added);
            hooks.Add(() => field.Validate = null);
        }
        if (At(p.updateCallback, index) is { } update)
            Hook(text => update(this, text), it => field.Changed += it, it => field.Changed -= it);
        if (At(p.endEditCallback, index) is { } end)
            Hook(text => end(this, text), it => field.EndEdit += it, it => field.EndEdit -= it);
        if (p.refusedCallback is { } refused)
            Hook(text => refused(this, text), it => field.Refused += it, it => field.Refused -= it);
        if (p.defaultInputValues is not { } values || index >= values.Length)
            return;
        field.Limit = values[index].characterLimit;
        field.Value = values[index].text ?? "";
        if (values[index].placeHolder is { } hint && field.Placeholder is { } placeholder)
            placeholder.Value = hint;
    }

    private void Hook(Action<string> listener, Action<Action<string>> add, Action<Action<string>> remove)
    {
        add(listener);
        hooks.Add(() => remove(listener));
    }

    private void Unhook()
    {
        hooks.ForEach(static remove => remove());
        hooks.Clear();
    }

    private void ShowVerify(string text, Color color, SceneObject? mark)
    {
        if (verify is not null)
            (verify.Value, verify.Color) = (text, color);
        VerifyVisible = VerifyString != "";
        bool isWrong = color == wrongColor && VerifyVisible;
        wrongMark?.SetActive(mark == wrongMark);
        rightMark?.SetActive(mark == rightMark);
        // Of several fields nobody can tell which one is meant.
        if (input is [{ } only])
            only.IsWrong = isWrong;
    }
}

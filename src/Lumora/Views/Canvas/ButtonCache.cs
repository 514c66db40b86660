namespace Ext.Kiln3D.UI;

/// <summary>A button with its parts, found by their names below the button or below its child "Base".</summary>
public class ButtonCache : UICache
{
    private AnimationPlayer? sweep;
    private bool showsStateItself;

    public ButtonCache() { }

    public ButtonCache(SceneObject? target) : base(target) { }

    public ButtonCache(Node? target) : base(target) { }

    public Button? Button { get; private set; }

    /// <summary>Its face while it can be pressed.</summary>
    public Graphic? Box { get; private set; }

    /// <summary>Its face while it cannot.</summary>
    public Graphic? Disabled { get; private set; }

    public Text? Label { get; private set; }

    public Graphic? PriceBox { get; private set; }

    public Text? PriceLabel { get; private set; }

    public bool Interactable
    {
        get => Button is { Interactable: true };
        set
        {
            if (Button is not null)
                Button.Interactable = value;
            Disabled?.Object.SetActive(!value);
            if (!showsStateItself)
                Box?.Object.SetActive(value);
        }
    }

    public string Text
    {
        get => Label?.Value ?? "";
        set => SetText(Label, value);
    }

    public string Price
    {
        get => PriceLabel?.Value ?? "";
        set => SetText(PriceLabel, value);
    }

    /// <summary>The light that runs over the button to draw the eye.</summary>
    public bool IsSweep
    {
        get => sweep is { Object.ActiveSelf: true };
        set => sweep?.Object.SetActive(value);
    }

    public override void Assign(SceneObject? target)
    {
        base.Assign(target);
        string from = transform?.Find("Base") is null ? "" : "Base/";
        Button = gameObject?.Get<Button>();
        Box = transform.FindComponent<Graphic>(from + "Box");
        Disabled = transform.FindComponent<Graphic>(from + "Disabled");
        Label = transform.FindComponent<Text>(from + "Text");
        PriceBox = transform.FindComponent<Graphic>(from + "Price");
        PriceLabel = transform.FindComponent<Text>(from + "Price/Text");
        sweep = transform.FindComponent<AnimationPlayer>(from + "Sweep");
        // A control with a look of its own for this state changes the colours of its box.
        showsStateItself = transform?.Find("Off") is not null;
        IsSweep = false;
    }

    public override string ToString() =>
        $"{{BUTTON:{(Button is null ? "null" : Button.Click == "" ? "Empty" : Button.Click)}, TEXT:{Label?.Value ?? "null"}, BASE:{base.ToString()}}}";

    private static void SetText(Text? label, string text)
    {
        if (label is not null)
            label.Value = text;
    }
}

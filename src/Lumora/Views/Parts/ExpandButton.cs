/*
 * Draws a button from parts that may be missing (a picture, an icon, a label and a price) and
 * styles them by a few type fields. Awake passes the types already in the fields through their
 * setters with forceUpdate, so that the parts match them from the start, and then orders icon and
 * label. Later a state change arrives in DoStateTransition, which tints the picture and lets
 * CheckInteractable switch between the usable and the switched-off look. SetSeen and SetColor pass
 * over a part that is not alive, so callers need no check of their own.
 */
namespace Lumora;

/// <summary>A button of one of several colours, with an icon, a label and a price as the layout or the game wants them.</summary>
public sealed class ExpandButton : Button
{
    /// <summary>
    /// The number of a colour goes to basicsSprites.GetSprite, so the order here must match the
    /// sprites there: Blue asks for 0, Pink for 2, Sky for 5. SetButtonType turns None away before
    /// it gets that far.
    /// </summary>
    public enum ButtonType
    {
        Blue,
        Gray,
        Pink,
        Purple,
        Cyan,
        Sky,
        None,
    }

    public enum LayoutType
    {
        None,
        Icon,
        Text,
        Both,
    }

    public enum AlignmentType
    {
        IconAndLabel,
        LabelAndIcon,
    }

    /// <summary>
    /// Numbers pick the sprite from priceIconSprites in the same way: Headphone asks for 0, Ruby
    /// for 3. A new currency belongs before None and needs its sprite at the same place.
    /// </summary>
    public enum PriceType
    {
        Headphone,
        RhythmPoint,
        Diamond,
        Ruby,
        None,
    }

    /// <summary>How it shows that it is switched off: by fading, or by a cover in place of its picture.</summary>
    public enum DisabledType
    {
        Normal,
        Cover,
    }

    /// <summary>Whether everything darkens while it is pressed, or only its picture.</summary>
    public enum PressedType
    {
        Normal,
        Cover,
    }

    private const float OffAlpha = 0.3f, FadeSeconds = 0.1f;

    private static readonly Color32 DisabledGrey = new(119, 119, 119, 255);

    public ButtonType buttonType;
    public Image? basics;

    /// <summary>The picture of each colour.</summary>
    public SpritesComponent? basicsSprites;

    public LayoutType layoutType = LayoutType.Text;
    public Image? icon;
    public Text? label;
    public Color labelNormalColor = Color.White;

    /// <summary>Icon and label stand side by side, in a layout group around both.</summary>
    public bool isAlignment;
    public AlignmentType alignmentType;

    /// <summary>Room between icon and label.</summary>
    public float padding;

    public PressedType pressedType;
    public DisabledType disabledType;
    public Graphic? disabled;

    public PriceType priceType = PriceType.None;
    public Color priceBaseColor = Color.White;
    public Graphic? priceBase;
    public Image? priceIcon;

    /// <summary>The picture of each currency.</summary>
    public SpritesComponent? priceIconSprites;
    public Text? priceLabel;

    /// <summary>Light that belongs to <see cref="ButtonType.Cyan"/> alone.</summary>
    public Node? selectEffect;

    /// <summary>Darken and fade with the picture.</summary>
    public Graphic?[] followers = [];

    /// <summary>Tints of the picture.</summary>
    public Color highlightedColor = new(1.12f, 1.12f, 1.12f), pressedColor = new(0.8f, 0.8f, 0.8f);

    /// <summary>The look that it has now: of a button that can be pressed, or not.</summary>
    [LayoutField(Optional = true)] private bool isEnabled;

    public ExpandButton() => OffText = DisabledGrey; // It fades by itself.

    public CanvasNode? CachedRectTransform => CanvasNode;

    public bool BasicsVisible
    {
        get => IsSeen(basics);
        set => SetSeen(basics, value);
    }

    /// <summary>
    /// Takes on the native size of the new sprite too, whereas SetButtonType swaps the sprite and
    /// leaves the size alone.
    /// </summary>
    public Sprite? BasicsSprite
    {
        set
        {
            if (!basics.IsAlive())
                return;
            basics.Sprite = value;
            basics.SetNativeSize();
        }
    }

    public bool IsIcon => layoutType is LayoutType.Icon or LayoutType.Both;

    public bool IsText => layoutType is LayoutType.Text or LayoutType.Both;

    /// <summary>
    /// Null while the layout has no icon, even if the field is filled; the icon properties then
    /// read as defaults and ignore what is written. It goes by the remembered layout, so hiding
    /// with LayoutType.None does not make it null.
    /// </summary>
    public Image? Icon => IsIcon ? icon : null;

    public Text? Label => IsText ? label : null;

    public bool IconVisible
    {
        get => Icon is { Object.ActiveSelf: true };
        set => SetSeen(Icon, value);
    }

    public Color IconColor
    {
        get => Icon?.Color ?? Color.White;
        set => SetColor(Icon, value);
    }

    public Sprite? IconSprite
    {
        get => Icon?.Sprite;
        set
        {
            if (Icon is not { } shown)
                return;
            shown.Sprite = value;
            shown.MakePixelPerfect();
        }
    }

    public Color TextColor
    {
        get => Label?.Color ?? Color.White;
        set => SetColor(Label, value);
    }

    public new string Text
    {
        get => Label?.Value ?? "";
        set
        {
            if (Label is { } shown)
                shown.Value = value;
        }
    }

    public bool UsePriceTag => priceType != PriceType.None;

    /// <summary>
    /// Depends on the layout and not on the price type; Price does the reverse.
    /// </summary>
    public Text? PriceLabel => IsText ? priceLabel : null;

    public string Price
    {
        get => UsePriceTag ? priceLabel?.Value ?? "" : "";
        set
        {
            if (UsePriceTag && priceLabel.IsAlive())
                priceLabel.Value = value;
        }
    }

    public void ActiveButtonImage() => BasicsVisible = true;

    public void InActiveButtonImage() => BasicsVisible = false;

    /// <summary><see cref="LayoutType.None"/> hides icon and label and remembers what was there.</summary>
    public void SetLayoutType(LayoutType type, bool forceUpdate)
    {
        // Hiding with None leaves layoutType as it was, so the same layout needs forceUpdate to be
        // seen again.
        if (type == layoutType && !forceUpdate)
            return;
        if (type != LayoutType.None)
            layoutType = type;
        SetSeen(icon, type is LayoutType.Icon or LayoutType.Both);
        SetSeen(label, type is LayoutType.Text or LayoutType.Both);
    }

    public void SetButtonType(ButtonType type, bool forceUpdate)
    {
        if (type == ButtonType.None || type == buttonType && !forceUpdate)
            return;
        buttonType = type;
        if (basics.IsAlive() && basicsSprites.IsAlive())
            basics.Sprite = basicsSprites.GetSprite((int)type);
        selectEffect?.Object.SetActive(type == ButtonType.Cyan);
    }

    /// <summary><see cref="PriceType.None"/> hides the price and remembers its currency.</summary>
    public void SetPriceType(PriceType type, bool forceUpdate)
    {
        // A button without a colour type shows no price, whatever currency is asked for. As
        // priceType is kept, UsePriceTag does not change here, and the same currency needs
        // forceUpdate to come back.
        if (buttonType == ButtonType.None || type == PriceType.None)
        {
            SetSeen(priceBase, false);
            return;
        }
        if (type == priceType && !forceUpdate)
            return;
        priceType = type;
        SetSeen(priceBase, true);
        SetColor(priceBase, priceBaseColor);
        if (priceIcon.IsAlive() && priceIconSprites.IsAlive())
            priceIcon.Sprite = priceIconSprites.GetSprite((int)type);
    }

    /// <summary>
    /// Restyles nothing at once: CheckInteractable reads it at the next change between usable and
    /// switched off.
    /// </summary>
    public void SetDisabledType(DisabledType type) => disabledType = type;

    public void SetPressedType(PressedType type) => pressedType = type;

    protected override void Awake()
    {
        base.Awake();
        SetButtonType(buttonType, true);
        SetLayoutType(layoutType, true);
        SetPriceType(priceType, true);
        ResetPosition();
    }

    protected override void DoStateTransition(ControlState state, bool instant)
    {
        // Off falls through to white, because its look comes from CheckInteractable at the end and
        // a tint would add to it.
        Color tint = state switch
        {
            ControlState.Over or ControlState.Focused => highlightedColor,
            ControlState.Pressed => pressedColor,
            _ => Color.White,
        };
        float seconds = instant ? 0 : FadeSeconds;
        basics?.CrossFade(tint, seconds);
        if (pressedType == PressedType.Normal)
            foreach (Graphic? follower in followers)
                follower?.CrossFade(tint, seconds);
        CheckInteractable(state != ControlState.Off);
    }

    private void CheckInteractable(bool isUsable)
    {
        // Moves among the usable states, such as from Over to Pressed, end here, so colours and
        // alphas that the game has set meanwhile survive them.
        if (isEnabled == isUsable)
            return;
        isEnabled = isUsable;
        float alpha = isUsable ? 1 : OffAlpha;
        // Fading reaches the picture and the followers alone; label, icon and price keep their
        // look unless they are listed as followers.
        if (disabledType == DisabledType.Normal)
        {
            basics?.SetAlpha(alpha);
            foreach (Graphic? follower in followers)
                follower?.SetAlpha(alpha);
            return;
        }
        SetSeen(basics, isUsable);
        SetSeen(disabled, !isUsable);
        // Becoming usable again writes labelNormalColor, so a colour given through TextColor is
        // lost after a spell of being off. To last, it has to be put into labelNormalColor.
        Color words = isUsable ? labelNormalColor : DisabledGrey;
        SetColor(Label, words);
        // An icon that stands alone keeps its own colour; it is recoloured just when it
        // accompanies a label.
        if (layoutType == LayoutType.Both)
            SetColor(icon, words);
        if (!UsePriceTag)
            return;
        priceBase?.SetAlpha(alpha);
        priceIcon?.SetAlpha(alpha);
        SetSeen(priceLabel, isUsable);
    }

    /// <summary>The row that holds them sees to the rest, whatever the label says.</summary>
    private void ResetPosition()
    {
        // Called from Awake alone, so later changes of padding or alignmentType do not move
        // anything. Without a LayoutGroup on the icon's parent the places from the layout stay.
        if (!isAlignment || !icon.IsAlive() || icon.Node.Parent?.Object.Get<LayoutGroup>() is not { } row)
            return;
        row.Gap.X = padding;
        // Index 0 puts the icon before the label and 1 behind it, which supposes that the row
        // holds just these two.
        icon.Node.SiblingIndex = alignmentType == AlignmentType.IconAndLabel ? 0 : 1;
    }

    private static bool IsSeen(Graphic? it) => it.IsAlive() && it.Enabled && it.Object.ActiveSelf;

    private static void SetSeen(Graphic? it, bool isSeen)
    {
        if (it.IsAlive())
            it.Object.SetActive(isSeen);
    }

    private static void SetColor(Graphic? it, Color color)
    {
        if (it.IsAlive())
            it.Color = color;
    }
}

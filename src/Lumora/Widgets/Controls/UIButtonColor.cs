/*
 * Fades a target between its default and its pressed colour through one TweenColor, which is found
 * or added on first use and then kept. Presses and colour updates go through Fade, while switching
 * off writes the default colour directly. Derived buttons choose their colour on switching on in
 * OnEnableVirtual.
 */
namespace Lumora;

/// <summary>Tints an object while it is pressed.</summary>
public class UIButtonColor : Component
{
    /// <summary>What is tinted; the own object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public SceneObject? tweenTarget;

    /// <summary>Further objects, tinted with all below them.</summary>
    [LayoutField(Optional = true)] public SceneObject[] includeHierarchy = [];
    public Color defaultColor = Color.White;
    public Color pressed = new(0.5f, 0.5f, 0.5f);
    public float duration = 0.2f;

    private TweenColor? tween;

    public TouchBox? buttonCollider { get; protected set; }

    /// <summary>The look stays as it is when the button is switched on.</summary>
    public bool animLock { get; set; }

    public bool isPressed { get; protected set; }

    protected override void Awake() => _ = Tween;

    protected sealed override void OnEnable()
    {
        buttonCollider = Object.Get<TouchBox>();
        if (!animLock)
            OnEnableVirtual();
    }

    protected virtual void OnEnableVirtual() { }

    protected override void OnDisable()
    {
        // Asks the field and not the Tween property, which could add a component while this one is
        // being switched off.
        if (!tween.IsAlive())
            return;
        // Written at once, so an object switched off while pressed does not come back tinted.
        tween.color = defaultColor;
        tween.Enabled = false;
    }

    private TweenColor Tween
    {
        get
        {
            if (tween.IsAlive())
                return tween;
            tweenTarget ??= Object;
            tween = tweenTarget.Get<TweenColor>();
            if (tween is null)
            {
                tween = tweenTarget.Add<TweenColor>();
                // Stays off until Fade starts it.
                tween.Enabled = false;
            }
            tween.from = tween.to = defaultColor;
            // Inactive widgets are included, but ones that join these objects later are not picked
            // up while the tween lives.
            foreach (SceneObject further in includeHierarchy)
                foreach (UIWidget widget in further.GetAllInChildren<UIWidget>(includeInactive: true))
                    tween.AddWidget(widget);
            return tween;
        }
    }

    public virtual void OnPress(bool isPressed)
    {
        if (Enabled)
            PressColor(isPressed);
    }

    /// <summary>
    /// Tints even when this component is switched off; only OnPress asks for Enabled.
    /// </summary>
    public void PressColor(bool isPressed)
    {
        Fade(isPressed ? pressed : defaultColor, immediate: false);
        this.isPressed = isPressed;
    }

    public void UpdateColor(bool immediate) => Fade(defaultColor, immediate);

    protected void Fade(Color to, bool immediate)
    {
        TweenColor used = Tween;
        // Starts from the colour shown now, so letting go in the middle of a fade turns back
        // without a jump.
        TweenColor.Begin(used.Object, duration, to);
        if (!immediate)
            return;
        used.color = to;
        // Begin has just set the tween up to fade, which would otherwise run over the colour
        // written here.
        used.Enabled = false;
    }
}

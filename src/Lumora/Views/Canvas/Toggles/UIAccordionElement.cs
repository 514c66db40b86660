/*
 * Opens and folds one section by writing the preferred height of its LayoutElement. Awake finds
 * that element and the Accordion above, then subscribes OnValueChanged, which either sets the
 * height at once or starts a tween, as the Accordion says. tweenState remembers the state last
 * shown, so repeated calls with the same state do nothing. Without a LayoutElement the section
 * neither moves nor updates tweenState.
 */
using System.Collections;

namespace Vexmoor;

/// <summary>One section of a folding list: its header stays, its contents come and go with a press.</summary>
public sealed class UIAccordionElement : Toggle
{
    private const float ColorSeconds = 0.1f, TweenSeconds = 0.3f;

    /// <summary>Height while it is folded.</summary>
    public float m_MinHeight = 18;

    public Color normalColor = Color.White, highlightColor = Color.White, pressedColor = Color.White, disabledColor = Color.White;

    /// <summary>The header's background.</summary>
    public Graphic? pressImage;

    /// <summary>Seen while the section is open.</summary>
    public Graphic? selectImage;

    public SceneObject? childrenObject;

    private Accordion? m_Accordion;
    private LayoutElement? m_LayoutElement;
    private FrameTask? tween;

    public UIAccordionElement() => PressedScale = 1;

    /// <summary>The state last shown: open or folded.</summary>
    public bool tweenState { get; private set; }

    /// <summary>Finds the list that the section stands in now, and shows the section as the toggle is.</summary>
    public void SetAccordion()
    {
        // A live accordion is kept; the search is made only when none is held or the held one is
        // gone.
        if (!m_Accordion.IsAlive())
            m_Accordion = Object.GetInParents<Accordion>();
        OnValueChanged(IsOn);
    }

    public void OnValueChanged(bool state)
    {
        if (m_LayoutElement is null || state == tweenState)
            return;
        tweenState = state;
        // Holds also when there is no accordion, so such a section changes at once. A height of -1
        // sets no fixed number, as in the measuring of GetExpandedHeight.
        if (m_Accordion is not { transition: Accordion.TRANSITION.Tween })
        {
            SetPreferredHeight(state ? -1 : m_MinHeight);
            return;
        }
        // Done before the height moves: when folding, the contents vanish at once and only the
        // empty space shrinks.
        if (childrenObject.IsAlive())
            childrenObject.Node.LocalScale = state ? Vector3.One : Vector3.Zero;
        if (state)
            StartTween(m_MinHeight, GetExpandedHeight());
        else
            StartTween(CanvasNode!.Size.Y, m_MinHeight);
    }

    /// <param name="height">Below 0 folds the section at once.</param>
    public void SetHeight(float height) => SetPreferredHeight(height < 0 ? m_MinHeight : height);

    protected override void Awake()
    {
        if (selectImage.IsAlive())
            On = selectImage.Object;
        base.Awake();
        m_Accordion = Object.GetInParents<Accordion>();
        m_LayoutElement = Object.Get<LayoutElement>();
        ValueChanged += OnValueChanged;
        if (!IsOn)
            return;
        // Set by hand, because the toggle was on before it could report a change; a later call
        // with true then does nothing.
        tweenState = true;
        SetPreferredHeight(-1);
    }

    protected override void DoStateTransition(ControlState state, bool instant) => pressImage?.CrossFade(state switch
    {
        ControlState.Over or ControlState.Focused => highlightColor,
        ControlState.Pressed => pressedColor,
        ControlState.Off => disabledColor,
        _ => normalColor,
    }, instant ? 0 : ColorSeconds);

    /// <summary>
    /// Lifts the fixed height for the measuring and puts it back afterwards. It uses
    /// SetPreferredHeight, since SetHeight would turn -1 into the folded height.
    /// </summary>
    private float GetExpandedHeight()
    {
        if (m_LayoutElement is null)
            return m_MinHeight;
        float before = m_LayoutElement.PreferredSize.Y;
        SetPreferredHeight(-1);
        float height = LayoutSize.Height(CanvasNode!);
        SetPreferredHeight(before);
        return height;
    }

    private void StartTween(float startFloat, float targetFloat)
    {
        // Two running tweens would both write the height, so the earlier one is stopped first.
        tween?.Stop();
        tween = StartTask(Tween(startFloat, targetFloat, m_Accordion?.transitionDuration ?? TweenSeconds));
    }

    private IEnumerator Tween(float from, float to, float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Clock.RealDelta)
        {
            float left = 1 - passed / seconds;
            // Fast at first, then slowing: from 18 to 118, half the time leaves 0.5 squared, or
            // 0.25, of the way, which gives 93.
            SetHeight(to + (from - to) * left * left);
            yield return Until.NextFrame;
        }
        // Lands exactly on the target, which the loop only approaches; with a duration of 0 this
        // is the only step.
        SetHeight(to);
    }

    private void SetPreferredHeight(float height)
    {
        if (m_LayoutElement is not null)
            m_LayoutElement.PreferredSize.Y = height;
    }
}

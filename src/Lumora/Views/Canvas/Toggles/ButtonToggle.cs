using System.Collections;

namespace Ext.Kiln3D.UI;

/// <summary>A switch whose knob glides between its two ends. It can ask somebody before it moves.</summary>
public class ButtonToggle : View
{
    /// <summary>One end of the switch.</summary>
    public sealed class Item : Component
    {
        /// <summary>Colour of the switch while it stands here.</summary>
        public Color backgroundColor = Color.White;

        /// <summary>Seen only while the switch stands here; a press goes to the other end.</summary>
        public Button button = null!;

        /// <summary>Where the knob rests. It rides along when the knob leaves.</summary>
        public Node target = null!;

        /// <summary>A text or an image.</summary>
        public Graphic? text;

        public string textString = "";
        public Sprite? textSprite;

        internal void Show(Item words)
        {
            if (text is Text label)
                label.Value = words.textString;
            else if (text is Image image && words.textSprite is not null)
                image.Sprite = words.textSprite;
        }
    }

    public delegate void OnChangeEvent(bool isOn);

    /// <param name="proceed">Lets the switch move; without this call it stays. The move releases one hold of the loading indicator when it ends.</param>
    public delegate void OnPopupOpenEvent(Action proceed);

    public Graphic? background;
    public Item onItem = null!, offItem = null!;
    public Node follower = null!;

    /// <summary>Labels on the knob.</summary>
    public Text? followerOn, followerOff;

    /// <summary>Seconds of the move, and the moment in it at which the labels change.</summary>
    public float totalTime = 0.2f, switchTime = 0.1f;

    [LayoutField(Optional = true)] protected bool isOn;

    /// <summary>Tells of the change when the knob leaves instead of on its way.</summary>
    public bool isCallOnChangeEventImmediately;

    /// <summary>The labels change only when the knob arrives.</summary>
    public bool isAfterChangeText;

    private bool isSwitch;

    public event OnChangeEvent? onValueChanged;

    public event OnPopupOpenEvent? onPopupOpenEvent;

    public bool IsOn => isOn;

    public bool IsMoving { get; private set; }

    public Color32 OnColor
    {
        get => onItem.backgroundColor;
        set => onItem.backgroundColor = value;
    }

    public Color32 BackgroundColor
    {
        get => OnColor;
        set => OnColor = value;
    }

    /// <summary>Sets the state without a move or an event; empty texts keep what is there.</summary>
    public void Setup(bool isOn, string onText, string offText)
    {
        if (!string.IsNullOrEmpty(onText))
            onItem.textString = onText;
        if (!string.IsNullOrEmpty(offText))
            offItem.textString = offText;
        onItem.Show(onItem);
        offItem.Show(offItem);
        follower.SetLocalPositionX((isOn ? onItem : offItem).target.LocalPosition.X);
        SetSwitch(isOn);
    }

    public void SetSwitch(bool isOn)
    {
        this.isOn = isOn;
        onItem.button.Object.SetActive(isOn);
        offItem.button.Object.SetActive(!isOn);
        if (background.IsAlive())
            background.Color = (isOn ? onItem : offItem).backgroundColor;
    }

    public void SetText(string onTextString, string offTextString)
    {
        (onItem.textString, offItem.textString) = (onTextString, offTextString);
        onItem.Show(onItem);
        offItem.Show(offItem);
    }

    public void SetText(Sprite onTextSprite, Sprite offTextSprite)
    {
        (onItem.textSprite, offItem.textSprite) = (onTextSprite, offTextSprite);
        onItem.Show(onItem);
        offItem.Show(offItem);
        (onItem.text as Image)?.SetNativeSize();
        (offItem.text as Image)?.SetNativeSize();
    }

    public void SetFollowerText(string onText, string offText)
    {
        if (followerOn.IsAlive())
            followerOn.Value = onText;
        if (followerOff.IsAlive())
            followerOff.Value = offText;
    }

    /// <summary>Lets the player press the switch or not.</summary>
    public void SetButton(bool isOn) => onItem.button.Interactable = offItem.button.Interactable = isOn;

    /// <summary>Called by the buttons with the state to go to.</summary>
    public virtual void OnClick(bool isOn)
    {
        if (onPopupOpenEvent is null)
            Slide(isOn, isLoading: false);
        else
            onPopupOpenEvent(() => Slide(isOn, isLoading: true));
    }

    /// <param name="isLoading">Somebody holds the loading indicator until the knob has arrived.</param>
    protected void Slide(bool isOn, bool isLoading)
    {
        Item start = isOn ? offItem : onItem, end = isOn ? onItem : offItem;
        IsMoving = true;
        if (isCallOnChangeEventImmediately)
            onValueChanged?.Invoke(isOn);
        FrameTask? task = CoroutineTaskManager.AddTask(TweenPosition(start, end, totalTime, () =>
        {
            if (!isAfterChangeText)
            {
                onItem.Show(offItem);
                offItem.Show(onItem);
            }
            // The screen may have gone meanwhile.
            if (!isCallOnChangeEventImmediately && this.IsAlive())
                onValueChanged?.Invoke(isOn);
        }, () =>
        {
            onItem.Show(onItem);
            offItem.Show(offItem);
            SetSwitch(isOn);
            IsMoving = false;
            if (isLoading)
                LoadingIndicator.Complete();
        }));
        if (task is null)
            IsMoving = false;
    }

    public IEnumerator TweenPosition(Item startItem, Item endItem, float time, Action switchCallback, Action resultCallback)
    {
        float start = startItem.target.LocalPosition.X, end = endItem.target.LocalPosition.X;
        follower.SetLocalPositionX(start);
        startItem.button.Interactable = isSwitch = false;
        for (float passed = 0; passed < time;)
        {
            float share = passed / time, x = easeOutQuad(start, end, share);
            follower.SetLocalPositionX(x);
            startItem.target.SetLocalPositionX(x);
            if (background.IsAlive())
                background.Color = Color.Lerp(startItem.backgroundColor, endItem.backgroundColor, easeOutQuad(0, 1, share));
            passed += Clock.RealDelta;
            if (!isSwitch && passed >= switchTime)
                Switch();
            yield return Until.EndOfFrame;
        }
        follower.SetLocalPositionX(end);
        startItem.target.SetLocalPositionX(start);
        startItem.button.Interactable = true;
        if (!isSwitch)
            Switch();
        resultCallback();

        void Switch()
        {
            isSwitch = true;
            switchCallback();
        }
    }

    public static float easeOutQuad(float start, float end, float val) => start - (end - start) * val * (val - 2);

    protected override void Awake() => Setup(isOn, "", "");
}

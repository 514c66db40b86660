using System.Numerics;
using Label = Kiln.Text;

namespace Kiln;

/// <summary>
/// One line of text that the player writes, with input methods for Japanese, Korean and Chinese. It shows it in the
/// label that <see cref="Control.Text"/> names.
/// </summary>
public class InputField : Control, IDraggable
{
    private const double ClickSeconds = 0.4;

    private readonly TextEditor editor = new();
    [LayoutField(Optional = true)] private string value = "";
    private InputCaret? caret;
    private Rect textArea;
    private (string Text, int Caret, int Anchor, string Composition, int Cursor) seen;
    private double lastClick = double.MinValue;
    private int clicks;

    public InputField() => PressedScale = 1;

    /// <summary>Seen while nothing is written.</summary>
    public Label? Placeholder;

    /// <summary>Says how much of the limit is used: "3 / 10".</summary>
    public Label? Count;

    /// <summary>Longest text in UTF-16 units; 0 is any length.</summary>
    public int Limit;

    /// <summary>Shows dots in place of the characters.</summary>
    public bool IsSecret;

    /// <summary>Seen only while the field has the focus, and only while the text cannot be taken.</summary>
    public SceneObject? Typing, Wrong;

    /// <summary>
    /// Asked for each UTF-16 unit that is written: the text so far, the unit's place in it and the unit itself; answers the one
    /// to take, or '\0' to refuse it.
    /// </summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>The text is another one now, by the player or by the game.</summary>
    public event Action<string>? Changed;

    /// <summary>Hears what was written when <see cref="Validate"/> has refused some of it.</summary>
    public event Action<string>? Refused;

    /// <summary>The player is done: return key, or the focus went elsewhere.</summary>
    public event Action<string>? EndEdit;

    public string Value
    {
        get => value;
        set
        {
            editor.Limit = Limit;
            editor.Set(value ?? "");
            Publish();
        }
    }

    /// <summary>The game's judgement on the text.</summary>
    public bool IsWrong
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool IsFocused => CanvasFocus.Current == this;

    /// <summary>What is written on the keyboard goes into this field from now on.</summary>
    public void Focus() => CanvasFocus.Set(this);

    /// <summary>The same, and what is written next takes the place of the text.</summary>
    public void FocusAll()
    {
        Focus();
        editor.SelectAll();
    }

    public void Unfocus()
    {
        if (IsFocused)
            CanvasFocus.Set(null);
    }

    protected internal override void Awake()
    {
        base.Awake();
        if (Text is Label label)
            (label.Wrap, label.IsCutOff) = (false, true);
        caret = Object.GetInChildren<InputCaret>(includeInactive: true);
        if (caret is null)
        {
            SceneObject it = new($"{Name} Input Caret", Node);
            it.CanvasNode!.Stretch();
            it.Node.MoveToBack();
            caret = it.Add<InputCaret>();
        }
        editor.Set(value);
        Show();
    }

    protected internal override void OnDisable()
    {
        Unfocus();
        base.OnDisable();
    }

    /// <summary>After all updates: whoever asks in an update whether text is being written gets the answer of this frame's start.</summary>
    protected internal override void LateUpdate()
    {
        if (!IsFocused)
            return;
        Write(DeviceInput.TakeText());
        // A key that came with the last syllable finds the text judged with it.
        Publish();
        // The input method has the keys while it composes.
        if (DeviceInput.Composition == "")
            ReadKeys();
        else if (editor.HasSelection)
            editor.Delete(-1);
        var state = (editor.Value, editor.Caret, editor.Anchor, DeviceInput.Composition, DeviceInput.CompositionCursor);
        if (!IsFocused || state == seen)
            return;
        seen = state;
        caret!.Blink();
        Publish();
        Show();
    }

    public override void OnFocus(bool focused)
    {
        base.OnFocus(focused);
        if (focused)
        {
            editor.Set(value);
            editor.MoveTo(value.Length);
            textArea = default;
            seen = default;
            caret!.Blink();
            Show();
            return;
        }
        // A syllable that is still being composed, or came with this very key or touch, belongs to the text.
        Write(DeviceInput.TakeText() + DeviceInput.Composition);
        DeviceInput.StopTextInput();
        editor.MoveTo(0);
        Publish();
        Show();
        EndEdit?.Invoke(value);
    }

    public override void OnSubmit() { }

    public override void OnPointerDown(CanvasTouch touch)
    {
        base.OnPointerDown(touch);
        if (!IsUsable)
            return;
        Focus();
        // The input method knows nothing of another place.
        if (DeviceInput.Composition != "")
            return;
        int place = PlaceOf(touch);
        clicks = Clock.RealTime - lastClick < ClickSeconds ? clicks + 1 : 1;
        lastClick = Clock.RealTime;
        if (clicks == 1)
            editor.MoveTo(place, select: DeviceInput.IsDown(Key.Shift));
        else if (clicks == 2)
            editor.SelectWord(place);
        else
            editor.SelectAll();
    }

    public bool WantsDrag(CanvasTouch touch) => IsFocused && MathF.Abs(touch.Position.X - touch.Start.X) > MathF.Abs(touch.Position.Y - touch.Start.Y);

    public void OnBeginDrag(CanvasTouch touch) { }

    public void OnDrag(CanvasTouch touch)
    {
        if (DeviceInput.Composition == "")
            editor.MoveTo(PlaceOf(touch), select: true);
    }

    public void OnEndDrag(CanvasTouch touch) { }

    private void ReadKeys()
    {
        bool command = DeviceInput.IsDown(Key.Control) || DeviceInput.IsDown(Key.Command), select = DeviceInput.IsDown(Key.Shift);
        bool word = command || DeviceInput.IsDown(Key.Alt);
        if (DeviceInput.WasTyped(Key.Left))
            editor.Move(-1, word, select);
        if (DeviceInput.WasTyped(Key.Right))
            editor.Move(1, word, select);
        if (DeviceInput.WasTyped(Key.Home) || DeviceInput.WasTyped(Key.Up))
            editor.MoveTo(0, select);
        if (DeviceInput.WasTyped(Key.End) || DeviceInput.WasTyped(Key.Down))
            editor.MoveTo(editor.Value.Length, select);
        if (DeviceInput.WasTyped(Key.Backspace))
            editor.Delete(-1, word);
        if (DeviceInput.WasTyped(Key.Delete))
            editor.Delete(1, word);
        if (command && DeviceInput.WasTyped(Key.A))
            editor.SelectAll();
        if (command && (DeviceInput.WasTyped(Key.C) || DeviceInput.WasTyped(Key.X)) && editor.HasSelection && !IsSecret)
        {
            Clipboard.Text = editor.Selected;
            if (DeviceInput.WasTyped(Key.X))
                editor.Delete(-1);
        }
        if (command && DeviceInput.WasTyped(Key.V))
            Write(Clipboard.Text);
        if (DeviceInput.WentDown(Key.Escape))
            Unfocus();
        // Nobody is done with an empty field, or a wrong one.
        if (DeviceInput.WentDown(Key.Return) && editor.Value != "" && !IsWrong)
        {
            Unfocus();
            CanvasFocus.GoOn();
        }
    }

    private void Write(string text)
    {
        if (text == "")
            return;
        (editor.Limit, editor.Validate) = (Limit, Validate);
        if (editor.Insert(text))
            return;
        Publish();
        Refused?.Invoke(text);
    }

    private void Publish()
    {
        if (value == editor.Value)
            return;
        value = editor.Value;
        Show();
        Changed?.Invoke(value);
    }

    /// <summary>Brings label, placeholder and caret up to date.</summary>
    private void Show()
    {
        Typing?.SetActive(IsFocused && !IsWrong);
        Wrong?.SetActive(IsWrong);
        if (Text is not Label label || !label.IsAlive())
            return;
        string composition = IsFocused ? DeviceInput.Composition : "";
        string shown = composition == "" ? editor.Value : editor.Value.Insert(editor.Caret, composition);
        label.Value = IsSecret ? new('•', shown.Length) : shown;
        if (Placeholder.IsAlive())
            Placeholder.Enabled = shown == "";
        if (Count.IsAlive())
            Count.Value = Limit > 0 ? $"{shown.Length} / {Limit}" : "";
        if (!IsFocused)
        {
            label.Scroll = 0;
            caret?.Hide();
            return;
        }
        int at = editor.Caret + (composition == "" ? 0 : DeviceInput.CompositionCursor);
        ScrollTo(label, at);
        caret!.Show(label, at, editor.Caret, composition.Length, editor.SelectionStart, editor.SelectionEnd);
        ReportArea(label, editor.Caret);
    }

    /// <summary>Moves a text that is too long so that the caret is seen, and no more than that.</summary>
    private static void ScrollTo(Label label, int caret)
    {
        Rect room = label.CanvasNode!.Rect;
        float before = label.Scroll, end = label.XOf(int.MaxValue) + before, start = label.XOf(0) + before, x = label.XOf(caret) + before;
        label.Scroll = end - start + InputCaret.Width <= room.Width || room.Width <= InputCaret.Width ? 0
            : Math.Clamp(Math.Clamp(before, x + InputCaret.Width - room.XMax, x - room.XMin), start - room.XMin, end + InputCaret.Width - room.XMax);
    }

    /// <summary>The input method opens its window at the caret.</summary>
    private void ReportArea(Label label, int caret)
    {
        Rect room = label.CanvasNode!.Rect;
        Vector3 corner = label.Node.ToWorld(new(label.XOf(caret), room.YMin, 0)), top = label.Node.ToWorld(new(label.XOf(caret), room.YMax, 0));
        Rect area = Rect.FromEdges(corner.X, corner.Y, corner.X + InputCaret.Width, top.Y);
        if (area == textArea)
            return;
        textArea = area;
        DeviceInput.StartTextInput(area);
    }

    private int PlaceOf(CanvasTouch touch)
        => Text is Label label ? label.IndexAt(label.Node.ToLocal(new(touch.Position, label.Node.WorldPosition.Z)).X) : 0;
}

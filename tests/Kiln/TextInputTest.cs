/*
 * Checks the InputField through fed keys, text, compositions and touches, as a player would use
 * it. The constructor builds a canvas with one field, its label and its placeholder, and records
 * the field's events in "told". Input is fed into DeviceInput first and takes effect only when
 * Step runs a frame, so the helpers each end with one. Tests that feed several things before one
 * Step check how the field handles them within the same frame.
 */
namespace Lumora.Tests.Kiln;

public sealed class TextInputTest : EngineTest
{
    /// <summary>
    /// Also the width of one full-width letter, so the field of 10 * Size has room for ten of them.
    /// </summary>
    private const float Size = 20f;

    private readonly InputField field;
    private readonly Text label, placeholder;
    private readonly List<string> told = [];

    public TextInputTest()
    {
        SceneObject canvas = new("Canvas", onCanvas: true);
        canvas.Add<Canvas>();
        // Inactive until the labels, the placeholder and the listeners are set, so the field
        // doesn't wake half built.
        SceneObject root = new("Nickname", canvas.Node, active: false);
        root.CanvasNode!.SetSize(new(10 * Size, 40));
        label = MakeLabel("Text", root);
        placeholder = MakeLabel("Placeholder", root);
        field = root.Add<InputField>();
        field.Placeholder = placeholder;
        field.Changed += text => told.Add("changed " + text);
        field.EndEdit += text => told.Add("ended " + text);
        root.SetActive(true);
        Step();
    }

    private static Text MakeLabel(string name, SceneObject parent)
    {
        SceneObject it = new(name, parent.Node);
        it.CanvasNode!.Stretch();
        Text text = it.Add<Text>();
        (text.Size, text.Align) = (Size, Place.Left);
        return text;
    }

    private static void Type(string text)
    {
        DeviceInput.FeedText(text);
        Step();
    }

    private static void Press(params Key[] keys)
    {
        // All keys go down in one frame and up in the next, so Control and X count as pressed
        // together.
        foreach (Key key in keys)
            DeviceInput.FeedKey(key, true);
        Step();
        foreach (Key key in keys)
            DeviceInput.FeedKey(key, false);
        Step();
    }

    /// <summary>A touch at so many letters from the left edge.</summary>
    private static void Touch(float letters, TouchPhase phase)
    {
        // The field lies in the middle of the screen and is ten letters wide, so 5 letters left of
        // the centre is its left edge.
        DeviceInput.FeedTouch(0, ScreenInfo.Size / 2 + new Vector2((letters - 5) * Size, 0), phase);
        Step();
    }

    [Fact]
    public void WhatIsTypedGoesIntoTheFieldUntilReturn()
    {
        Type("lost");
        Assert.Equal(("", true), (field.Value, placeholder.Enabled));
        field.Focus();
        field.Limit = 4;
        Type("そら<b>");
        // The fifth character is cut off by the limit. The rest of the tag is shown as plain
        // letters.
        Assert.Equal(("そら<b", false), (label.Value, placeholder.Enabled));
        Press(Key.Backspace);
        Press(Key.Return);
        Assert.Equal(["changed そら<b", "changed そら<", "ended そら<"], told);
        Assert.False(field.IsFocused || DeviceInput.IsTextInputOn);

        SceneObject copy = field.Object.Clone();
        Assert.Equal("そら<", copy.Get<InputField>()!.Value);
        // The caret is an object under the field and is cloned with it, so the copy mustn't make a
        // second one.
        Assert.Single(copy.Node.Children, it => it.Name == "Nickname Input Caret");
    }

    [Fact]
    public void ReturnGoesToTheNextFieldAndStaysWhereNothingIsWritten()
    {
        SceneObject below = field.Object.Clone();
        below.CanvasNode!.AnchoredPosition = new(0, -100);
        SceneObject send = new("Send", field.Node.Parent);
        send.CanvasNode!.SetSize(new(40, 40));
        send.CanvasNode.AnchoredPosition = new(0, 100);
        send.Add<Box>();
        // Lies above and is switched off, so Return has to go past it to the field below.
        Button button = send.Add<Button>();
        (button.GoesOn, button.Interactable) = (true, false);
        field.Focus();
        Press(Key.Return);
        Assert.True(field.IsFocused);
        Type("そら");
        Press(Key.Return);
        Assert.Same(below.Get<InputField>(), CanvasFocus.Current);
    }

    [Fact]
    public void CompositionIsSeenAtTheCaretAndKeptWhenTheFocusGoes()
    {
        field.Value = "가다";
        field.Focus();
        Press(Key.Left);
        DeviceInput.FeedComposition("나", 1);
        Press(Key.Backspace);
        // While a syllable is composed, Backspace belongs to the composition: the value stays, and
        // the label shows the syllable between the two letters.
        Assert.Equal(("가다", "가나다"), (field.Value, label.Value));
        // Losing the focus writes the open syllable into the value before EndEdit is told.
        field.Unfocus();
        Assert.Equal("가나다", field.Value);
        Assert.Equal("ended 가나다", told[^1]);
    }

    [Fact]
    public void NeitherATouchNorAnotherWindowTakesWhatIsComposed()
    {
        field.Value = "가다";
        field.Focus();
        DeviceInput.FeedComposition("나", 1);
        Touch(0.2f, TouchPhase.Began);
        Touch(1.5f, TouchPhase.Moved);
        Touch(1.5f, TouchPhase.Ended);
        // The touches would have put the caret near the front, but the syllable is still shown at
        // the end.
        Assert.Equal("가다나", label.Value);
        DeviceInput.FeedLoss();
        Step();
        DeviceInput.FeedComposition("라", 1);
        Step();
        // The last syllable and the key that leads on often come together.
        DeviceInput.FeedText("라");
        // The typed 라 takes the place of the composed one, so it appears once and not twice.
        Press(Key.Tab);
        Assert.Equal("가다나라", field.Value);

        field.IsWrong = true;
        field.Changed += _ => field.IsWrong = false;
        field.Focus();
        DeviceInput.FeedText("마");
        // The text must be handled before the Return of the same frame: Changed clears IsWrong,
        // and only then does the field let go.
        Press(Key.Return);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void ALongFrameKeepsTheOrderOfLettersAndKeys()
    {
        field.Focus();
        DeviceInput.FeedText("あい");
        foreach (string next in new[] { "う", "え" })
        {
            DeviceInput.FeedKey(Key.Backspace, true);
            DeviceInput.FeedKey(Key.Backspace, false);
            DeviceInput.FeedText(next);
        }
        // In order: あい, あ, あう, あ, あえ. With all the text first and the keys after it, あい would
        // remain.
        Step(6);
        Assert.Equal("あえ", field.Value);
    }

    [Fact]
    public void TouchesPlaceTheCaretAndSelect()
    {
        field.Value = "あいうえお";
        Touch(1.1f, TouchPhase.Began);
        Assert.True(field.IsFocused);
        Touch(3.2f, TouchPhase.Moved);
        Touch(3.2f, TouchPhase.Ended);
        // The drag from 1.1 to 3.2 selects the letters from place 1 to 3, いう. Cutting leaves あえお,
        // and the paste at the end gives あえおいう.
        Press(Key.Control, Key.X);
        Press(Key.End);
        Press(Key.Control, Key.V);
        Assert.Equal("あえおいう", field.Value);

        // Twelve letters from the left edge is outside the field, so this touch takes the focus
        // away.
        Touch(12f, TouchPhase.Began);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void ALongTextFollowsTheCaret()
    {
        field.Focus();
        Type("一二三四五六七八九十百千");
        // Twelve letters stand in room for ten, so the text moves by two, and by the caret's width
        // so that it stays visible at the end.
        Assert.Equal(2 * Size + InputCaret.Width, label.Scroll, 0.01f);
        Press(Key.Home);
        Assert.Equal(0, label.Scroll);
        // The caret is still within view, so the text doesn't move.
        Press(Key.Right);
        Assert.Equal(0, label.Scroll);
        field.IsSecret = true;
        Press(Key.End);
        Assert.Equal(new('•', 12), label.Value);

        long before = GC.GetAllocatedBytesForCurrentThread();
        // Called directly, so that only the field's own work is measured while nothing changes.
        for (int i = 0; i < 20; i++)
            field.LateUpdate();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void AFieldThatDisappearsLetsTheKeyboardGo()
    {
        field.Focus();
        Step();
        Assert.True(DeviceInput.IsTextInputOn);
        // The field has to give up the focus and the keyboard by itself, as nobody calls Unfocus
        // here.
        field.Object.Destroy();
        Step();
        Assert.False(DeviceInput.IsTextInputOn);
        Assert.Null(CanvasFocus.Current);
        Assert.Empty(Errors);
    }
}

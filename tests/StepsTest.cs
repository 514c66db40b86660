/*
 * Checks the script steps that play the game like a finger: press, drag, type, key, wait, look and
 * wander. Each test puts nodes on a canvas, runs steps with Do and compares the list pressed, to
 * which each button of PutButton adds its name when clicked. Steps that cannot be done must throw
 * a StepException whose message tells why.
 */
using Lumora.Steps;

namespace Lumora.Tests;

public class StepsTest : Kiln.CanvasTest
{
    private readonly List<string> pressed = [];

    /// <summary>
    /// Its own handler is added first, so a click is noted in pressed before handlers that a test
    /// adds later run.
    /// </summary>
    private Button PutButton(Node parent, string name, float x, float y, string text) => Put<Button>(parent, name, x, y, 200, 60, it =>
    {
        it.Object.Add<Box>();
        it.Clicked += () => pressed.Add(name);
        Put<Text>(it.Node, "Label", 0, 0, 200, 60, label => label.Markup = text);
    });

    private static void Fails(string step, string why) => Assert.Contains(why, Assert.Throws<StepException>(() => Do(step)).Message);

    [Fact]
    public void A_finger_presses_what_it_can_reach_and_names_what_is_in_its_way()
    {
        PutButton(Screen, "btnAll", 100, 100, "Take all");
        PutButton(Screen, "btnFirst", 100, 200, "Take");
        // Tags and the line break do not count when texts are compared, so this one also reads
        // Take.
        PutButton(Screen, "btnSecond", 100, 300, "<b>Ta</b>\nke");
        Do("""
            # The whole text comes before a part of one, and the upper row before the lower.
            press Take
            press "Take all"
            press screen/BTNSECOND
            """);
        Assert.Equal(["btnFirst", "btnAll", "btnSecond"], pressed);

        // Reaches down to 280 on a canvas with a higher order, so it covers the first two buttons
        // but not btnSecond at 300. The same step therefore goes to the next match that can be
        // reached.
        Box veil = Put<Box>(NewCanvas("Popups", order: 5).Node, "veil", 0, 0, 1000, 280);
        Do("press Take");
        Assert.Equal("btnSecond", pressed[^1]);
        Fails("press btnFirst", "Screen/btnFirst is covered by Popups/veil");
        veil.Object.Destroy();
        Screen.Find("btnFirst")!.Object.Get<Button>()!.Interactable = false;
        Fails("press btnFirst", "switched off");
        Fails("press Nothing", "no scene shows \"Take all\", \"Take\", \"Ta\\nke\"");
        // Three presses from the script and one under the veil: a step that fails clicks nothing.
        Assert.Equal(4, pressed.Count);
    }

    [Fact]
    public void Lists_are_dragged_and_fields_written_in()
    {
        ScrollView list = Put<ScrollView>(Screen, "list", 100, 100, 300, 400, it =>
        {
            it.Content = Put<Box>(it.Node, "Content", 0, 0, 300, 2000).CanvasNode;
            // At 700 it lies below the 400 that the list shows, so it cannot be pressed until the
            // drag by -400 brings it to 300.
            PutButton(it.Content!, "btnFar", 0, 700, "Far");
        });
        InputField field = Put<InputField>(Screen, "name", 500, 100, 300, 60, it => Put<Text>(it.Node, "Text", 0, 0, 300, 60));
        Fails("press Far", "nothing to press is called \"Far\"");
        // Nothing has been pressed that takes text; in the script, press name has to come before
        // type.
        Fails("type x", "no field takes text");
        Do("""
            drag list 0 -400
            press Far
            press name
            type "そらまめ 2"
            key Backspace
            wait text そらまめ
            """);
        // Backspace takes only the 2, so the space before it stays in the value.
        Assert.Equal((400f, "そらまめ ", "btnFar"), (MathF.Round(list.Offset.Y), field.Value, Assert.Single(pressed)));
        Assert.Contains("Screen/name \"そらまめ \" 500,100 300x60 pressable", Do("look"));
    }

    [Fact]
    public void A_wanderer_does_the_same_for_the_same_seed_and_tells_its_way_to_a_fault()
    {
        for (int i = 0; i < 5; i++)
            PutButton(Screen, $"btn{i}", 300 * i, 100, $"{i}");
        // Thirty presses with seed 7; the same numbers must give the same order again.
        Do("wander 30 7");
        List<string> first = [.. pressed];
        pressed.Clear();
        Do("wander 30 7");
        Assert.Equal(first, pressed);
        Assert.Equal(5, first.Distinct().Count());

        // The default colour is fully transparent. The pane lies exactly over btn1, and a wanderer
        // reports such an unseen cover as a fault.
        Box pane = Put<Box>(NewCanvas("Pane", order: 5).Node, "pane", 300, 100, 200, 60, static it => it.Color = default);
        Fails("wander 60 7", "Screen/btn1 is covered by Pane/pane, which nobody sees");
        pane.Object.Destroy();

        Button last = Screen.Find("btn3")!.Object.Get<Button>()!;
        last.Clicked += static () => Log.Error("it broke");
        string told = Assert.Throws<StepException>(static () => Do("wander 30 7")).Message;
        Assert.Contains("it broke", told);
        pressed.Clear();
        // The message holds a script from its first # on, which can be run as it is. Only wander
        // takes a logged error for a fault, so the replay runs through and ends on the press that
        // caused it.
        Do(told[told.IndexOf('#')..]);
        Assert.Equal("btn3", pressed[^1]);

        // Once btn3 is pressed, this covers the whole screen, and the wanderer has to stop with a
        // reason of its own.
        last.Clicked += static () => Put<Box>(NewCanvas("Veil", order: 5).Node, "veil", 0, 0, ScreenInfo.Width, ScreenInfo.Height);
        Do("press btn3");
        Fails("wander 60 7", "nothing can be pressed any more");
    }
}

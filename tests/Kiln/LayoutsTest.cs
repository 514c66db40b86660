/*
 * Tests how XML layouts become scene objects: placement, styles, parameters, slots, field filling,
 * fault reports, texts and reloading. Each test works in a temporary assets folder, into which the
 * constructor writes the styles. Make writes a layout called Made and creates it, going the same
 * way through the disk as a real one. The small components below exist to be named in that XML and
 * show what the loader put into their fields.
 */
namespace Lumora.Tests.Kiln;

public class LayoutsTest : EngineTest
{
    /// <summary>
    /// Nodes fill the fields that bear their names, and attributes fill the plain values. Body must
    /// be given, while nullable fields and empty lists may go without a node.
    /// </summary>
    private sealed class SamplePanel : Component
    {
        public SceneObject Body = null!;
        public SampleText? Caption;
        public SampleText[] Lines = [];
        public List<CanvasNode> Spots = [];
        public SampleHandle? Ok;
        public SampleText? Chosen;
        public float Speed;
        public Vector2 Step;
        public Color Shade;
        public Arrangement Way;
        public int[] Counts = [];
        /// <summary>
        /// A private field can be filled too: a node called "hint" finds it despite the underscore.
        /// </summary>
        [LayoutField(Optional = true)] private Node? _hint;

        public Node? Hint => _hint;
        /// <summary>
        /// Copied in Awake, so it holds the caption only if the fields were filled before waking.
        /// </summary>
        public string? CaptionAtStart { get; private set; }

        protected internal override void Awake() => CaptionAtStart = Caption?.Value;
    }

    private sealed class SampleText : Graphic
    {
        public string Value = "";
        public float Size;
        public override Vector2 PreferredSize => new(Size * Value.Length, Size);
        protected internal override void Draw(Painter painter, Color tint) { }
    }

    private sealed class SampleHandle : IHandle
    {
        public SceneObject? Target { get; private set; }
        public void Bind(SceneObject? target) => Target = target;
    }

    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the folder that
    /// was in use before.
    /// </summary>
    private readonly string assetsBefore = AppFolders.Assets;
    private readonly string folder = Directory.CreateTempSubdirectory("layouts").FullName;

    public LayoutsTest()
    {
        AppFolders.Assets = folder;
        // "accent" leads on to "rose", and "title" takes its height of 30 from "line" while its
        // own size of 40 replaces 20.
        Write("style.xml", """
            <Styles>
              <Tokens rose="#FF4F9A" wide="300" accent="rose" />
              <Style name="line" size="20" h="30" />
              <Style name="title" extends="line" size="40" />
            </Styles>
            """);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The folder is static, so without this later tests would look for their assets in the
        // deleted one.
        AppFolders.Assets = assetsBefore;
        Directory.Delete(folder, recursive: true);
    }

    private void Write(string file, string text)
    {
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private SceneObject Make(string text)
    {
        // Each call overwrites the same file, so a second layout in the same test replaces the
        // first on disk.
        Write("layouts/Made.xml", text);
        return Layouts.Create("Made", null)!;
    }

    [Fact]
    public void What_has_no_name_never_stands_for_the_one_beside_it_that_has()
    {
        SceneObject root = Make("<Node><Box /><Box name='Box' /><Node><Box /></Node></Node>");
        // Both boxes answer to "Box", the first merely by its element name. The given name wins
        // though it comes later.
        Assert.Same(root.Node.ChildList[1], root.Node.Find("Box"));
        // With no named box beside it, the unnamed one is found by its element name.
        Assert.NotNull(root.Node.ChildList[2].Find("Box"));
    }

    [Fact]
    public void Names_fill_the_fields_of_the_nearest_component_before_anything_wakes()
    {
        SceneObject root = Make("""
            <Node is="SamplePanel" speed="1.5" step="1,2" shade="accent/.5" way="grid" counts="1, 2" chosen="b">
              <Node name="Body">
                <SampleText name="Caption" sampleText="Hello" style="title" size="44" />
                <SampleText name="Lines[1]" value="second" />
                <SampleText name="Lines[0]" value="first" />
                <Node name="Spots" /><Node name="Spots" />
                <Node name="Ok" /><Node name="hint" />
                <Node is="SamplePanel" name="inner"><Node name="Body" /><SampleText name="b" /></Node>
              </Node>
            </Node>
            """);
        Assert.Empty(Errors);
        SamplePanel panel = root.Get<SamplePanel>()!;
        Assert.Equal("Made", root.Name);
        Assert.Equal("Body", panel.Body.Name);
        // The attribute "sampleText", the component's own name, fills Value just as "value" does.
        Assert.Equal("Hello", panel.CaptionAtStart);
        // The element's own size of 44 beats the 40 of its style.
        Assert.Equal(44, panel.Caption!.Size);
        // The index in the name decides the place, not the order in the file, where the second
        // comes first.
        Assert.Equal(["first", "second"], panel.Lines.Select(static it => it.Value));
        // Nodes of the same name gather in a list, whereas a field for one node reports a second
        // as a fault.
        Assert.Equal(2, panel.Spots.Count);
        Assert.Equal("Ok", panel.Ok!.Target!.Name);
        Assert.Equal("hint", panel.Hint!.Name);
        // An attribute can name a node for a field. This one is found even inside the inner panel,
        // whose own Body did not go to the outer panel.
        Assert.Equal("b", panel.Chosen!.Name);
        Assert.Equal((1.5f, new Vector2(1, 2), Arrangement.Grid), (panel.Speed, panel.Step, panel.Way));
        // "accent/.5" is followed to the rose #FF4F9A and given half its opacity, 128 of 255.
        Assert.Equal(new Color32(255, 0x4F, 0x9A, 128), (Color32)panel.Shade);
        Assert.Equal([1, 2], panel.Counts);
        // Each creation gets its own array, so a change to one panel's counts cannot reach
        // another.
        Assert.NotSame(panel.Counts, Layouts.Create("Made", null)!.Get<SamplePanel>()!.Counts);
    }

    // Centres in world space: the screen is 1704 x 960 with its origin in the middle, y up.
    [Theory]
    [InlineData("""x="10" y="20" w="100" h="50" """, -792, 435, 100, 50)]
    [InlineData("", 0, 0, 1704, 960)]
    [InlineData("""margin="10,20,30,40" """, -10, 10, 1664, 900)]
    [InlineData("""anchor="top" h="100" """, 0, 430, 1704, 100)]
    [InlineData("""anchor="top" y="-2" w="160" h="4" """, 0, 480, 160, 4)]
    [InlineData("""anchor="bottom right" margin="16" w="56" h="56" """, 808, -436, 56, 56)]
    [InlineData("""anchor="left" w="wide" """, -702, 0, 300, 960)]
    public void Elements_stand_where_the_design_says(string place, float x, float y, float width, float height)
    {
        // The same element is tried as a child of a full-screen node and as the root of a layout.
        // In the first case its centre is at -852 + 10 + 50 = -792 across and 480 - 20 - 25 = 435
        // up.
        SceneObject below = Make($"<Node><SampleText {place}/></Node>").Node.Children[0].Object;
        SceneObject root = Make2($"<SampleText {place}/>");
        foreach (CanvasNode node in new[] { below.CanvasNode!, root.CanvasNode! })
        {
            Assert.Equal(new(width, height), node.Size);
            // Margins run left, top, right, bottom: 10,20,30,40 leaves 1664 x 900, and the uneven
            // sides move the centre by (10 - 30) / 2 and (40 - 20) / 2.
            Assert.Equal(new(x, y, 0), node.WorldPosition);
        }

        SceneObject Make2(string text)
        {
            Write("layouts/Root.xml", text);
            return Layouts.Create("Root", null)!;
        }
    }

    [Fact]
    public void A_frame_takes_parameters_and_contents()
    {
        Write("layouts/Frame.xml", """
            <Layout title="" width="100">
              <Node w="{width}" h="50" is="LayoutElement" grow="2">
                <SampleText if="{title}" value="{title} {0}" name="title" />
                <Slot name="buttons"><Node name="standard" /></Slot>
                <Slot />
              </Node>
            </Layout>
            """);
        SceneObject root = Make("""
            <Node>
              <Include layout="Frame" title="A" is="SamplePanel LayoutElement" x="5" speed="3">
                <Node name="Body" />
                <Node slot="buttons" name="own" />
              </Include>
              <Include layout="Frame" name="second" width="200" />
            </Node>
            """);
        Assert.Empty(Errors);
        SceneObject first = root.Node.Children[0].Object, second = root.Node.Children[1].Object;
        // Content marked for "buttons" replaces what that slot held, and the unmarked Body goes to
        // the slot without a name. The order is the frame's, not that of the contents.
        Assert.Equal(["title", "own", "Body"], first.Node.Children.Select(static it => it.Name));
        // Frame and Include both ask for a LayoutElement. There must be just one, and it keeps the
        // grow of 2 from the frame.
        Assert.Equal(2, first.Components.OfType<LayoutElement>().Single().Grow);
        // "{0}" is no parameter of the frame, so it stays in the text for the game to fill in.
        Assert.Equal("A {0}", first.Node.Children[0].Object.Get<SampleText>()!.Value);
        Assert.Equal((3f, "Body"), (first.Get<SamplePanel>()!.Speed, first.Get<SamplePanel>()!.Body.Name));
        Assert.Equal(("second", 200f), (second.Name, second.CanvasNode!.Size.X));
        // The empty title drops the text by its "if", and with nothing passed in the slot keeps
        // its standard content.
        Assert.Equal("standard", Assert.Single(second.Node.Children).Name);
    }

    [Theory]
    [InlineData("""<Node is="SamplePanel">|<Node/></Node>""", "SamplePanel.Body needs a node")]
    [InlineData("""<Node is="SamplePanel"><Node name="Body"/>|<Node name="Caption"/></Node>""",
        "SamplePanel.Caption takes a SampleText, but 'Caption' is a bare node")]
    [InlineData("""<Node is="SamplePanel"><Node name="Body"/>|<Node name="Body"/></Node>""", "SamplePanel.Body takes one node")]
    [InlineData("""<Node>|<SampleText size="big"/></Node>""", "SampleText.Size wants a number, not 'big'")]
    [InlineData("""<Node>|<SampleText colour="rose"/></Node>""", "<SampleText> has no field 'colour'")]
    [InlineData("""<Node>|<SampleText color="rouge"/></Node>""", "wants a colour")]
    [InlineData("""<Node>|<Nothing/></Node>""", "There is no component 'Nothing'")]
    [InlineData("""<Node>|<SampleText style="loud"/></Node>""", "There is no style 'loud'")]
    [InlineData("""<Node>|<Include layout="Gone"/></Node>""", "There is no layout 'Gone'")]
    [InlineData("""<Node>|<Include layout="Made"/></Node>""", "includes itself")]
    [InlineData("""<Node>|<Node anchor="middle"/></Node>""", "anchor wants")]
    public void A_fault_names_file_and_line_and_the_rest_is_built(string text, string problem)
    {
        // The line break stands before the faulty element, except where the parent is at fault.
        int line = problem.Contains("needs a node") ? 1 : 2;
        SceneObject root = Make(text.Replace("|", "\n"));
        string error = Assert.Single(Errors);
        Assert.StartsWith($"layouts/Made.xml:{line}: ", error);
        Assert.Contains(problem, error);
        Assert.NotNull(root);
        // Check finds the same fault with the same words without building objects.
        Assert.Equal(error, Assert.Single(Layouts.Check("Made")).ToString());
    }

    [Fact]
    public void Broken_or_missing_files_give_a_line_and_no_objects()
    {
        Write("layouts/Broken.xml", "<Node>\n<Node></Node>");
        Assert.Null(Layouts.Create("Broken", null));
        Assert.Null(Layouts.Create("Missing", null));
        // Exists asks just for the file, so a broken layout exists too, and All lists it.
        Assert.Equal((true, false), (Layouts.Exists("Broken"), Layouts.Exists("Missing")));
        Assert.Equal(["Broken"], Layouts.All);
        Assert.Collection(Errors, static it => Assert.StartsWith("layouts/Broken.xml:2:", it), static it => Assert.Contains("no layout 'Missing'", it));
    }

    [Fact]
    public void Codes_become_texts_of_the_language_unless_the_game_wrote_another()
    {
        Layouts.TextOf = static code => "ja " + code;
        Node root = Make("""<Node><SampleText value="@101"/><SampleText value="@102"/></Node>""").Node;
        // Cloned while it shows "ja 101", the copy must also carry the code, or it could not
        // change language below.
        SceneObject copy = root.Children[0].Object.Clone();
        SampleText first = root.Children[0].Object.Get<SampleText>()!, second = root.Children[1].Object.Get<SampleText>()!;
        Assert.Equal("ja 101", first.Value);
        // The text no longer matches what the code gave, so a refresh has to leave it alone.
        second.Value = "Mina";
        Layouts.TextOf = static code => "ko " + code;
        Layouts.RefreshTexts();
        Assert.Equal(("ko 101", "Mina", "ko 101"), (first.Value, second.Value, copy.Get<SampleText>()!.Value));
    }

    [Fact]
    public void A_saved_file_changes_what_is_shown()
    {
        Write("layouts/Part.xml", """<SampleText name="part" size="10" value="a" x="1"/>""");
        Write("layouts/Made.xml", """<Node><Include layout="Part"/></Node>""");
        // Watching starts once both files are there, so that only the later writes count as
        // changes.
        LayoutWatch.Start();
        // Neighbours on both sides show whether a rebuilt layout returns to its old place among
        // the children.
        SceneObject scene = new("scene", onCanvas: true), before = new("before", scene.Node);
        SceneObject root = Layouts.Create("Made", scene.Node)!;
        SceneObject after = new("after", scene.Node);
        SampleText text = root.Node.Children[0].Object.Get<SampleText>()!;
        text.Value = "by the game";

        // Only attributes change, so the living object is updated. The value is the same in both
        // versions of the file, so the game's text stays.
        Write("layouts/Part.xml", """<SampleText name="part" size="20" value="a" x="5"/>""");
        StepUntil(() => text.Size == 20);
        Assert.Equal("by the game", text.Value);

        // Another name cannot be patched in, so the whole of Made is built again, though only the
        // included part was saved.
        Write("layouts/Part.xml", """<SampleText name="other" size="20"/>""");
        StepUntil(() => !root.IsAlive());
        Assert.Equal([before.Name, "Made", after.Name], scene.Node.Children.Select(static it => it.Name));

        // A file that cannot be read, such as one saved half finished, gives an error and leaves
        // the last good objects standing.
        Write("layouts/Part.xml", "<SampleText ");
        StepUntil(() => Errors.Any());
        Assert.Equal("other", scene.Node.Children[1].Children[0].Name);
    }
}

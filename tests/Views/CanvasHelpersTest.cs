/*
 * Checks the small helpers around canvas elements: placing and sizing, texture parts of sprites,
 * the handles ButtonCache and UICache, pictures chosen by number, and the culling of long lists.
 * Each test builds its elements with Make under a common screen node and reads them back, after
 * Step where the component does its work in a frame. Several cases also hold what the helpers
 * answer when an object is destroyed or an index lies outside.
 */
namespace Lumora.Tests.Views;

public class CanvasHelpersTest : EngineTest
{
    private readonly CanvasNode screen;

    /// <summary>
    /// The screen is made in the constructor body because the scene needs what EngineTest has set
    /// up before.
    /// </summary>
    public CanvasHelpersTest() => screen = new SceneObject("Screen", onCanvas: true).CanvasNode!;

    private T Make<T>(string name = "it", Node? parent = null, Vector2 size = default) where T : Component, new()
        => UIExtension.CreateUIObject<T>(name, parent ?? screen, size: size);

    private static Sprite Picture(string name, Rect pixels = default) => new(name, new Texture(name, 256, 128), pixels);

    [Fact]
    public void Elements_grow_about_their_pivot_and_are_placed_by_their_edges()
    {
        // With the pivot on the left edge, the extra 100 of width goes to the right and the lower
        // left corner stays.
        CanvasNode box = Make<Box>(size: new(100, 50)).CanvasNode!;
        box.Pivot = new(0, 0.5f);
        Vector2 low = box.OffsetMin;
        box.SetWidth(200);
        Assert.Equal((low, new Vector2(200, 50)), (box.OffsetMin, box.GetSize()));

        // Back in the middle, the pivot is half a size away from each edge. For a box of 100 by 50
        // with its left top corner at zero, that is 50 to the right and 25 down.
        box.Pivot = new(0.5f);
        box.SetWidth(100);
        (Action<Vector2> Place, Vector2 Pivot)[] cases =
        [
            (at => box.SetLeftTopPosition(at), new(50, -25)),
            (at => box.SetRightBottomPosition(at), new(-50, 25)),
            (at => box.SetTopPosition(at), new(0, -25)),
            (at => box.SetRightPosition(at), new(-50, 0)),
        ];
        foreach ((Action<Vector2> place, Vector2 pivot) in cases)
        {
            place(Vector2.Zero);
            Assert.Equal(new Vector3(pivot, 0), box.LocalPosition);
        }
        CanvasNode other = Make<Box>(size: new(60, 50)).CanvasNode!;
        // The two numbers are the edges beside the gap, not centres. 100, 10 and 60 make a row of
        // 170 from -85 to 85, so the first box ends at 15 and the second begins at 25.
        Assert.Equal(new UIExtension.CenterPositionAB(15, 25), UIExtension.CalculateCenterLeftRight(box, other, 10));

        // A destroyed element takes calls without throwing and reports a width of 0.
        other.Object.DestroyNow();
        other.SetLeftPosition(5);
        Assert.Equal(0, other.GetWidth());
    }

    [Fact]
    public void A_sprites_part_of_its_texture_counts_from_the_lower_left()
    {
        // The pixels count from the top and the result from the bottom: 128 - 64 - 64 leaves 0
        // below, and 64 of 256 is 0.25.
        Sprite lower = Picture("lower", new(64, 64, 64, 64));
        Assert.Equal(new Rect(0.25f, 0, 0.25f, 0.5f), lower.GetUVRect());
        // The border is taken off in the order left, bottom, right, top: 64 + 8 = 72, 0 + 4 = 4,
        // 128 - 8 = 120 and 64 - 16 = 48.
        Assert.Equal(Rect.FromEdges(72 / 256f, 4 / 128f, 120 / 256f, 48 / 128f), lower.GetUVRect(new Vector4(8, 4, 8, 16)));
    }

    [Fact]
    public void A_button_handle_finds_its_parts_and_shows_whether_it_can_be_pressed()
    {
        Button button = Make<Button>();
        // This Box lies directly under the button as a decoy. The handle has to choose the one
        // within Base.
        Make<Box>("Box", button.Node);
        CanvasNode inner = Make<Box>("Base", button.Node).CanvasNode!;
        Box face = Make<Box>("Box", inner), off = Make<Box>("Disabled", inner);
        Make<Text>("Text", inner);
        SceneObject light = Make<AnimationPlayer>("Sweep", inner).Object;

        ButtonCache handle = new(button.Object);
        Assert.Same(face, handle.Box);
        // Making the handle is enough to switch the Sweep effect off.
        Assert.False(light.ActiveSelf);
        handle.Text = "OK";
        handle.Price = "12";
        // There is no text for a price here, so setting one is ignored and reading it gives an
        // empty string.
        Assert.Equal(("OK", ""), (handle.Text, handle.Price));
        handle.Interactable = false;
        Assert.Equal((false, true, false), (face.Object.ActiveSelf, off.Object.ActiveSelf, button.Interactable));

        button.Object.DestroyNow();
        // The handle still counts as true after its button is destroyed, so only IsValid tells
        // whether it can be used.
        Assert.True(handle);
        Assert.False(ButtonCache.IsValid(handle));
        Assert.Equal("{GO:null, TRANS:null, G:null, RT:null, ANIM:null, A_S:null}", new UICache((Node?)null).ToString());
    }

    [Fact]
    public void A_button_that_colours_itself_keeps_its_box_while_it_is_off()
    {
        ButtonCache handle = new(Layouts.Create("Controls/Button", screen));
        handle.Interactable = false;
        // The Box of the hand-built button above gives way to Disabled, but the one from this
        // layout has to stay on.
        Assert.True(handle.Box!.Object.ActiveSelf);
    }

    [Fact]
    public void An_effect_restarts_only_when_told_to_and_hides_itself_after_its_end()
    {
        AnimationPlayer player = Make<AnimationPlayer>();
        player.AddClip(new("Shine", 0.5f));
        UICache handle = new(player.Object);
        handle.AnimationPlayAndShow(true, isRewind: true);
        Step(10);
        float time = handle.DefaultAnimState!.Time;
        // Without a rewind, a clip that is running keeps its time. With one it starts again at 0.
        handle.AnimationPlayAndShow(true, isRewind: false);
        Assert.Equal(time, handle.DefaultAnimState.Time);
        Assert.False(handle.AnimationAutoHide());
        handle.AnimationPlayAndShow(true, isRewind: true);
        Assert.Equal(0, handle.DefaultAnimState.Time);
        Step(40);
        // Forty frames are longer than the clip of half a second. The call that hides the effect
        // answers true, and the next finds nothing left to hide.
        Assert.True(handle.AnimationAutoHide());
        Assert.False(handle.AnimationAutoHide());
    }

    /// <summary>
    /// With four pictures, a circular number wraps round, 5 to 1 and -1 to 3, while otherwise 9
    /// stops at the last one, 3.
    /// </summary>
    [Theory]
    [InlineData(true, 5, 1)]
    [InlineData(true, -1, 3)]
    [InlineData(false, 9, 3)]
    public void A_number_chooses_the_picture_that_shows(bool isCircular, int number, int shown)
    {
        SpritesComponent pictures = Make<SpritesComponent>();
        pictures.Pictures = [Picture("a"), Picture("b"), Picture("b"), Picture("d")];
        SpriteAnimation animation = Make<SpriteAnimation>();
        (animation.Sprites, animation.Target, animation.IsCircular) = (pictures, Make<Image>(), isCircular);
        Step();
        Assert.Same(pictures.GetSprite(0), ((Image)animation.Target).Sprite);
        animation.CurrentIndex = number;
        Assert.Same(pictures.GetSprite(shown), ((Image)animation.Target).Sprite);

        // Two pictures are called "b", and a search by name gives the first. An index past the end
        // gives null.
        Assert.Same(pictures.GetSprite(1), pictures.GetSprite("b"));
        Assert.Null(pictures.GetSprite(4));
    }

    [Fact]
    public void Long_lists_keep_only_what_is_seen_switched_on()
    {
        RectCulling culling = Make<RectCulling>();
        culling.CullRectTrans = Make<Box>(size: new(200, 100)).CanvasNode;
        CanvasNode seen = Make<Box>(size: new(50, 50)).CanvasNode!, touching = Make<Box>(size: new(50, 50)).CanvasNode!,
            hidden = Make<Box>(size: new(50, 50)).CanvasNode!;
        // The frame reaches up to 50 and the element is 50 high, so at 75 its lower edge just
        // meets the frame, which counts as outside. At 74 it reaches in by one unit and is
        // switched on.
        touching.AnchoredPosition = new(0, 75);
        // An element that was off when it was added stays off, even in the middle of the frame.
        hidden.Object.SetActive(false);
        foreach (CanvasNode it in new[] { seen, touching, hidden })
            culling.Add(it);
        Step();
        Assert.Equal((true, false, false), (seen.Object.ActiveSelf, touching.Object.ActiveSelf, hidden.Object.ActiveSelf));
        touching.AnchoredPosition = new(0, 74);
        seen.AnchoredPosition = new(500, 0);
        Step();
        Assert.Equal((false, true, false), (seen.Object.ActiveSelf, touching.Object.ActiveSelf, hidden.Object.ActiveSelf));
    }
}

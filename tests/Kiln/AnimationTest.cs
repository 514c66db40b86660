/*
 * Checks clips read from XML and played on a small component that keeps what was written to it and
 * called on it. Tests add clips to one player and then either set a state's time and sample it, or
 * play and step frames. The frame counts rest on sixty frames a second, with the first frame after
 * Play still at time 0. Besides values and events, the tests cover faulty clips, switching objects
 * off and on, and memory use.
 */
using System.Xml.Linq;

namespace Lumora.Tests.Kiln;

public sealed class AnimationTest : EngineTest
{
    private const float Frame = (float)Engine.FrameSeconds;

    /// <summary>
    /// A target with members of many kinds: fields, a property, a setter that throws, an overloaded
    /// method and one that fails. Calls keeps the order in which events arrive.
    /// </summary>
    private sealed class Lamp : Component
    {
        public float Power;
        public int Number;
        public bool IsOn;
        public Place Place;
        public Rect Window = new(0, 0, 1, 1);
        /// <summary>
        /// The alpha of 0.5 shows whether a colour key without alpha leaves it alone.
        /// </summary>
        public Color Tint { get; set; } = new(0, 0, 0, 0.5f);
        public float Fuse { get => 0; set => throw new InvalidOperationException("blown fuse"); }
        public List<string> Calls { get; } = [];

        /// <summary>
        /// The two overloads tell how an event's value was read: "1" arrives as a number, "half" as
        /// text.
        /// </summary>
        public void OnEvent(int value) => Calls.Add($"number {value}");
        public void OnEvent(string value) => Calls.Add($"text {value}");
        public void Done() => Calls.Add("done");
        public void Fail() => throw new InvalidOperationException("broken lamp");
    }

    private readonly Lamp lamp;
    private readonly AnimationPlayer player;

    public AnimationTest()
    {
        SceneObject root = new("Root", onCanvas: true);
        lamp = root.Add<Lamp>();
        player = root.Add<AnimationPlayer>();
        // A second lamp two levels down, which tracks reach by the path Stand/Shade.
        new SceneObject("Shade", new SceneObject("Stand", root.Node).Node).Add<Lamp>();
    }

    private AnimationClip Add(string xml)
    {
        AnimationClip clip = AnimationClip.Read(XElement.Parse(xml));
        player.AddClip(clip);
        return clip;
    }

    [Fact]
    public void TracksWriteAnyFieldByName()
    {
        // Keys may give fewer numbers than the field has. "1" scales both x and y, while "0 .5"
        // sets the first two numbers of the rectangle and leaves its size.
        Add("""
            <AnimationClip name="all" length="1">
              <Track field="Node.LocalScale"><Key t="0" v="1"/><Key t="1" v="3 5"/></Track>
              <Track field="Node.AnchoredPosition.Y"><Key t="0" v="10"/><Key t="1" v="20"/></Track>
              <Track path="Stand/Shade" field="Lamp.Power"><Key t="0" v="0"/><Key t="1" v="8" /></Track>
              <Track path="Stand" field="Active"><Key t="0" v="true"/><Key t=".6" v="false"/></Track>
              <Track field="Number"><Key t="0" v="0"/><Key t="1" v="5"/></Track>
              <Track field="IsOn"><Key t="0" v="false"/><Key t=".5" v="true"/></Track>
              <Track field="Place"><Key t="0" v="2" ease="step"/><Key t="1" v="4"/></Track>
              <Track field="Window"><Key t="0" v="0 .5"/></Track>
              <Track field="Tint"><Key t="0" v="#FF0000"/><Key t="1" v="#0000FF"/></Track>
            </AnimationClip>
            """);
        // Halfway, x goes from 1 to 3 and gives 2, y from 1 to 5 gives 3. The whole number would
        // be 2.5 and is expected as 2. IsOn is already true, since a key counts from its exact
        // time.
        player.State("all")!.Time = 0.5f;
        player.Sample();

        Assert.Equal(new Vector3(2, 3, 1), lamp.Node.LocalScale);
        Assert.Equal(new Vector2(0, 15), lamp.CanvasNode!.AnchoredPosition);
        Assert.Equal(4, lamp.Node.Find("Stand/Shade")!.Object.Get<Lamp>()!.Power);
        Assert.Equal((2, true, (Place)2, new Rect(0, 0.5f, 1, 1)), (lamp.Number, lamp.IsOn, lamp.Place, lamp.Window));
        Assert.Equal(new Color(0.5f, 0, 0.5f, 0.5f), lamp.Tint);

        // Past the key at 0.6, which switches Stand off.
        player.State("all")!.NormalizedTime = 0.7f;
        player.Sample();
        Assert.False(lamp.Node.Find("Stand")!.Object.ActiveSelf);
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Values at the middle of the way: "in" gives 0.5² = 0.25 and "out" 1 − 0.5² = 0.75. "back"
    /// overshoots its goal: 1 − 2.70158 × 0.5³ + 1.70158 × 0.5² = 1.0877.
    /// </summary>
    [Theory]
    [InlineData("linear", 0.5f)]
    [InlineData("in", 0.25f)]
    [InlineData("out", 0.75f)]
    [InlineData("in-out", 0.5f)]
    [InlineData("step", 0f)]
    [InlineData("back", 1.0877f)]
    public void KeysSayHowToReachTheNext(string ease, float halfWay)
    {
        Add($"""<AnimationClip name="a" length="2"><Track field="Power"><Key t="0" v="0" ease="{ease}"/><Key t="2" v="1"/></Track></AnimationClip>""");
        // Time 5 lies beyond the clip's two seconds and has to hold the last value.
        foreach ((float time, float expected) in new[] { (0f, 0f), (1f, halfWay), (2f, 1f), (5f, 1f) })
        {
            player.State("a")!.Time = time;
            player.Sample();
            Assert.Equal(expected, lamp.Power, 0.001f);
        }
    }

    [Fact]
    public void AClipLastsItsLengthAndStartsAgain()
    {
        Add("""<AnimationClip name="a" length=".2"><Track field="Power"><Key t="0" v="1"/><Key t=".2" v="13"/></Track></AnimationClip>""");
        Assert.True(player.Play());
        Assert.Equal(1, lamp.Power);
        Step(4);
        // Four steps move the time by three frames, or 0.05 s: 1 + 12 × 0.05 / 0.2 = 4.
        Assert.Equal(4, lamp.Power, 0.001f);
        // Playing a clip that already runs must not restart it. The 0.2 s last twelve frames, so
        // together with the unmoved first one it ends at step 13, which is 4 + 8 + 1.
        Assert.True(player.Play("a"));
        Step(8);
        Assert.True(player.IsPlaying);
        Step();
        Assert.False(player.IsPlaying);
        Assert.Equal((13f, 1f), (lamp.Power, player.State("a")!.NormalizedTime));

        // After its end the clip does start again from the first key. At speed 4, three moving
        // frames cover the twelve that it lasts.
        player.Play();
        Assert.Equal(1, lamp.Power);
        player.State("a")!.Speed = 4;
        Step(4);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void EventsAreSentOnceAsTheirTimePasses()
    {
        // The events are deliberately out of order in the XML, and one lies on the very end of the
        // loop.
        Add("""
            <AnimationClip name="a" length=".1" loop="true">
              <Event t=".1" method="Done"/><Event t="0" method="OnEvent" value="1"/><Event t=".05" method="OnEvent" value="half"/>
            </AnimationClip>
            """);
        player.Play();
        Step(4);
        Assert.Equal(["number 1", "text half"], lamp.Calls);
        lamp.Calls.Clear();
        // Six frames are one whole round, from 0.05 to 0.15 s. The event at the end comes before
        // the one at the start of the next round.
        Step(6);
        Assert.Equal(["done", "number 1", "text half"], lamp.Calls);
        Assert.True(player.State("a")!.NormalizedTime >= 1);

        lamp.Calls.Clear();
        Clock.Scale = 0;
        // Time stands still, and the event at the present moment must not be sent over and over.
        Step(20);
        Assert.Empty(lamp.Calls);
        player.UsesRealTime = true;
        // A single long frame of 0.2 s spans two rounds of three events, and none may be skipped.
        Engine.Step(0.2);
        Assert.Equal(6, lamp.Calls.Count);
    }

    [Fact]
    public void WhatIsMissingIsNamedOnceAndHoldsNobodyUp()
    {
        Add("""
            <AnimationClip name="a" length="0">
              <Track path="Nobody" field="Power"><Key t="0" v="1"/></Track><Track field="Colour"><Key t="0" v="1"/></Track>
              <Track field="Fuse"><Key t="0" v="1"/></Track>
              <Event t="0" method="Nothing"/><Event t="0" method="Fail"/><Event t="0" method="Done"/>
            </AnimationClip>
            """);
        for (int i = 0; i < 3; i++)
        {
            Assert.False(player.Play("none"));
            Assert.False(player.IsPlaying);
        }
        // Three attempts at an unknown clip leave one message.
        Assert.Single(Logged);
        player.Play();
        Step();
        Assert.False(player.IsPlaying);
        Assert.Equal(["done"], lamp.Calls);
        // The unknown clip, the missing path, the missing field, the throwing setter, the missing
        // method and the failing method make six. Done is still called after the failure before
        // it.
        Assert.Equal(6, Logged.Count);
        Assert.Single(Errors, it => it.Contains("broken lamp"));
        Assert.Single(Errors, it => it.Contains("blown fuse"));
    }

    [Fact]
    public void AppearsPlayingAndDisappearsStopped()
    {
        Add("""<AnimationClip name="a" length="1"><Track field="Power"><Key t="0" v="5"/><Key t="1" v="6"/></Track></AnimationClip>""");
        Add("""<AnimationClip name="b" length="1"><Track field="Power"><Key t="0" v="8"/></Track></AnimationClip>""");
        // The copy starts by itself with the first clip added and has that clip's first value at
        // once, while the original's lamp stays untouched.
        SceneObject copy = player.Object.Clone();
        Assert.True(copy.Get<AnimationPlayer>()!.IsPlaying);
        Assert.Equal((5f, 0f), (copy.Get<Lamp>()!.Power, lamp.Power));
        Step(10);
        copy.SetActive(false);
        Assert.False(copy.Get<AnimationPlayer>()!.IsPlaying);
        copy.SetActive(true);
        // Switched on again, it begins anew at 5 and does not go on from where it was ten frames
        // in.
        Assert.Equal(5, copy.Get<Lamp>()!.Power);

        // A disabled player refuses to play, and with automatic play off, enabling it starts
        // nothing.
        player.PlayAutomatically = player.Enabled = false;
        Assert.False(player.Play("b"));
        player.Enabled = true;
        Assert.False(player.IsPlaying);
        player.Play("b");
        // Destroyed while playing, so the next frame has to cope with a player that is gone.
        player.Object.DestroyNow();
        Step();
        Assert.Empty(Errors);
    }

    [Fact]
    public void PlayingAllocatesNothing()
    {
        Add("""
            <AnimationClip name="a" length=".1" loop="true">
              <Track field="Node.LocalScale"><Key t="0" v="1"/><Key t=".1" v="2" ease="back"/></Track>
              <Track field="Tint.A"><Key t="0" v="1"/><Key t=".1" v="0"/></Track>
            </AnimationClip>
            """);
        player.Play();
        // Three rounds first, so that whatever is made once on first use is not counted.
        Step(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
        {
            // Runs the players directly instead of a whole engine step, so the count covers
            // animation alone. A hundred frames pass the loop's end many times.
            Clock.Advance(Frame);
            AnimationPlayer.RunAll();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The second value is a word that the message has to contain, so that whoever wrote the clip
    /// can find the mistake.
    /// </summary>
    [Theory]
    [InlineData("""<AnimationClip length="1"/>""", "name")]
    [InlineData("""<AnimationClip name="a" length="long"/>""", "length")]
    [InlineData("""<AnimationClip name="a" length="1"><Trak/></AnimationClip>""", "Trak")]
    [InlineData("""<AnimationClip name="a" length="1"><Track field="x"/></AnimationClip>""", "Key")]
    [InlineData("""<AnimationClip name="a" length="1"><Track field="x"><Key t="0" v="red"/></Track></AnimationClip>""", "red")]
    [InlineData("""<AnimationClip name="a" length="1"><Track field="x"><Key t="0" v="1" ease="fast"/></Track></AnimationClip>""", "fast")]
    public void ABrokenClipSaysWhatIsWrong(string xml, string named)
        => Assert.Contains(named, Assert.Throws<FormatException>(() => AnimationClip.Read(XElement.Parse(xml, LoadOptions.SetLineInfo))).Message);
}

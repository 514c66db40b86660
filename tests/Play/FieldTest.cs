/*
 * Checks the parts of the play field without playing a song: lane geometry, angles, the way from a
 * finger to a channel, the choice of keys and the particles. Lanes and particles sit on inactive
 * objects, get their values first and are then started by calling Reset by hand, because Reset
 * works from what is already set. The finger test loads the scene layout instead, and the key test
 * goes through the settings file on disk.
 */
namespace Lumora.Tests.Play;

public class FieldTest : EngineTest
{
    private static Perspective2dSettings Lanes(int count, bool divide = false, float degree = 45, float bottom = -1)
    {
        var lanes = new SceneObject("lanes", active: false).Add<Perspective2dSettings>();
        (lanes.Top, lanes.Bottom, lanes.Degree, lanes.Count, lanes.IsDivide, lanes.Acceleration) = (0, bottom, degree, count, divide, 2);
        lanes.Reset();
        return lanes;
    }

    [Theory]
    [InlineData(5, false, "-0.833 -0.333 0 0.333 0.833")]
    [InlineData(5, true, "-0.833 -0.417 0 0.417 0.833")]
    [InlineData(4, false, "-0.75 -0.25 0.25 0.75")]
    [InlineData(4, true, "-0.75 -0.25 0.25 0.75")]
    public void Spreads_lane_lines_over_the_bottom(int count, bool divide, string expected)
    {
        Perspective2dSettings lanes = Lanes(count, divide);
        // Adding 0f turns a negative zero into a plain one, which would otherwise print as "-0".
        // The invariant format keeps the decimal point in any culture.
        Assert.Equal(expected, string.Join(' ', lanes.BottomPos.Select(it => FormattableString.Invariant($"{it.X + 0f:0.###}").Replace("-0 ", "0 "))));
        Assert.Equal(count - 1, lanes.CenCount);
        // With Acceleration 2, a time of 0.5 becomes 0.25 of the way down. The lanes start at the
        // origin, so the point is the bottom middle times 0.25: for four lines, X goes from -0.5
        // to -0.125.
        Assert.Equal((lanes.BottomPos[0] + lanes.BottomPos[1]) / 2 * 0.25f, lanes.SampleTopToBottomCen(0, lanes.ToAcceleration(0.5f)));
    }

    [Fact]
    public void Stays_empty_without_a_shape()
    {
        Assert.Empty(Lanes(5, degree: 90).BottomPos);
        Assert.Empty(Lanes(5, bottom: 0).BottomPos);
        Assert.Empty(Lanes(0).BottomCenPos);
    }

    /// <summary>
    /// The sweep is counter-clockwise even if that is the long way: 10 to 350 covers 340 degrees,
    /// so its middle is 10 + 170 = 180, while 350 to 10 covers 20 and wraps to 0.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 0)]
    [InlineData(10, 350, 180)]
    [InlineData(-90, 90, 0)]
    public void Turns_counter_clockwise_between_angles(float from, float to, float middle) =>
        Assert.Equal(middle, Perspective2dSphereSettings.LerpDegree(from, to, 0.5f), 3);

    [Theory]
    [InlineData(4, "0 4 4 8 12 12", 1f)]
    [InlineData(2, "0 2 6 8 12 12", 1f)]
    [InlineData(1, "0 2 5 8 11 12", 0.545f)]
    public void Finds_the_lane_under_a_finger(int stride, string expected, float noteScale)
    {
        PlayField field = Layouts.Create("Scenes/IngameScene", null)!.Get<IngameView>()!.Field;
        field.SetLanes(stride);
        float[] places = [-560, -230, -50, 130, 310, 560];
        Assert.Equal(expected, string.Join(' ', places.Select(x => field.ChannelAt(new(x, -240)))));
        Assert.Equal(-1, field.ChannelAt(new(0, 0)));

        // A note never covers its neighbour's middle, or it would catch the keys of that lane.
        var context = new SeqContext();
        Note note = new(context, new SEQEvent { channelId = 4 }, true, 0, 0);
        field.Place(note, 1f, 1f);
        Assert.Equal(110 * noteScale, note.RenderSize2d.X, 0.1f);
        // BottomCenPos is indexed by channel and not by a running lane number, so the neighbour of
        // channel 4 is at 4 + stride.
        Assert.False(note.TouchRect2d.Contains(field.Lanes.BottomCenPos[4 + stride]));
        Assert.True(note.TouchRect2d.Contains(field.Lanes.BottomCenPos[4]));
    }

    [Theory]
    [InlineData("a s k l", "A S K L")]
    [InlineData("A S K", "D F J K")]
    [InlineData("A A K L", "D F J K")]
    [InlineData("A S Nokey L", "D F J K")]
    public void Lets_players_choose_their_keys(string chosen, string expected)
    {
        Directory.CreateDirectory(AppFolders.Persistent);
        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), $$"""{ "keys4": "{{chosen}}" }""");
        // Forgets settings loaded earlier, so that the next read takes the file just written. Too
        // few, doubled or unknown names refuse the whole list and give the default keys.
        AppSettings.Reset();
        Assert.Equal(expected, string.Join(' ', PlayKeys.For(4).Select(static key => key.Name)));
        AppSettings.Reset();
    }

    [Fact]
    public void Streams_particles_to_the_centre_without_making_new_ones()
    {
        SceneObject owner = new("particles", active: false);
        var circle = owner.Add<Perspective2dSphereSettings>();
        circle.Center = new(10, 20);
        circle.Reset();
        var field = owner.Add<Perspective2dParticle>();
        var look = owner.Add<Perspective2dParticle.PolyInfo>();
        look.SpriteIndexes = [3];
        look.SizeMin = look.SizeMax = new(8, 4);
        var kind = owner.Add<Perspective2dParticle.ParticleInfo>();
        kind.PolyIndexes = [0];
        (field.Perspective2dSetting, field.Polygons, field.Particles, field.DegreeIndexes) = (circle, [look], [kind], [0]);
        (field.CountMin, field.CountMax, field.IsZ_Sorting) = (5, 20, true);
        field.Reset();
        field.StartRandom(0, 100, 100);
        // CountMax caps the larger number asked for.
        Assert.Equal(20, field.ParticlePool!.Count);

        field.UpdateParticles(0, isGen: false);
        var particle = field.ParticleList[0];
        Vector3 goal = new(10, 20, 0);
        Assert.Equal(particle.Mag * (1 - particle.Time01), Vector3.Distance(goal, particle.Pos), 0.5f);
        Span<Vector2> corners = stackalloc Vector2[4];
        field.CornersOf(particle, particle.Units[0], corners);
        Assert.True(Vector2.Distance(corners[2], new(10, 20)) > Vector2.Distance(corners[0], new(10, 20)));

        // The first twenty seconds let the pool and its lists grow, so that the next twenty can be
        // held to no allocation at all on this thread.
        for (float time = 0; time < 20; time += 1 / 60f)
            field.UpdateParticles(time, isGen: true);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (float time = 20; time < 40; time += 1 / 60f)
            field.UpdateParticles(time, isGen: true);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(field.ParticlePool.Count, 5, 20);
        field.UpdateParticles(60, isGen: false);
        Assert.Equal(0, field.ParticlePool.Count);
    }
}

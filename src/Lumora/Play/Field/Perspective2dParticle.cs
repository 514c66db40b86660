/*
 * Runs a pooled field of particles that fly from places around CenterPos towards it, and works out
 * their colours and corners for drawing. Reset, called by Awake, sizes the pool and derives the
 * rate of new particles; UpdateParticles then moves the running ones, drops those that have ended
 * and starts others. StartRandom can seed the field beforehand. Both get the time from the caller
 * and need the same clock, since a flight is computed from its start time. ColorOf and CornersOf
 * turn a particle's state into what is drawn; ParticleList is filled only while IsZ_Sorting is
 * set.
 */
namespace Lumora;

/// <summary>
/// Particles that start around a circle and stream towards its centre. They come from a pool; a running field makes
/// nothing new.
/// </summary>
public class Perspective2dParticle : Component
{
    /// <summary>A look that a part of a particle can take; a value between the two limits is drawn by chance.</summary>
    public class PolyInfo : Component
    {
        /// <summary>Sprites to choose from.</summary>
        public int[] SpriteIndexes = [];

        public Vector2 SizeMin;
        public Vector2 SizeMax;
        public Color ColorMin = Color.White;
        public Color ColorMax = Color.White;

        /// <summary>Until this part of the flight the colour comes out of <see cref="ColorIn"/>.</summary>
        public float ColorInTime01;
        public Color ColorIn = Color.White;

        /// <summary>From this part of the flight on it goes over into <see cref="ColorOut"/>.</summary>
        public float ColorOutTime01 = 1f;
        public Color ColorOut = Color.White;
    }

    /// <summary>A kind of particle, by the looks of its parts.</summary>
    public class ParticleInfo : Component
    {
        /// <summary>
        /// Indexes into Polygons, one for each part; entries beyond ParticleUnitCapacity are not
        /// shown.
        /// </summary>
        public int[] PolyIndexes = [];
    }

    public sealed class ParticleUnit
    {
        public PolyInfo PolyInfo { get; internal set; } = null!;
        public int SprIdx { get; internal set; }
        public Vector2 Size { get; internal set; }
        public Color Color { get; internal set; }
    }

    public sealed class ParticleObject
    {
        public ParticleInfo ParticleInfo { get; internal set; } = null!;
        public ParticleUnit[] Units { get; internal set; } = [];

        /// <summary>Units in use.</summary>
        public int UnitCount { get; internal set; }

        public Vector3 PosStart { get; internal set; }
        public Vector3 Pos { get; internal set; }
        /// <summary>
        /// The whole way from start to centre, which Move scales by Time01; Direction is the same
        /// way with length one.
        /// </summary>
        public Vector3 Distance { get; internal set; }
        public Vector3 Direction { get; internal set; }
        public float Mag { get; internal set; }
        public float Accel { get; internal set; }
        public float Decel { get; internal set; }
        public float TimeStartSec { get; internal set; }
        public float TimeLengthSec { get; internal set; }

        /// <summary>Part of the flight that is done.</summary>
        public float Time01 { get; internal set; }
    }

    public Perspective2dSphereSettings Perspective2dSetting = null!;
    public PolyInfo[] Polygons = [];
    public ParticleInfo[] Particles = [];
    public int ParticleUnitCapacity = 2;

    /// <summary>Sectors of the circle in which particles start.</summary>
    public int[] DegreeIndexes = [];

    public float FramePerSec = 60f;
    public float GenerateRandomScale = 1f;
    public float Density = 0.5f;
    public float DistanceMin = 2048f;
    public float DistanceMax = 2048f;
    public float Z_AxisMin = 2048f;
    public float Z_AxisMax = 2048f;
    public int CountMin;
    public int CountMax = 30;
    public float TimeSecMin = 2f;
    public float TimeSecMax = 5f;

    /// <summary>Part of the flight at which a particle is gone.</summary>
    public float Time01CutOut = 0.95f;

    public float AccelMin = 1f;
    public float AccelMax = 1f;
    public float DecelMin = 1f;
    public float DecelMax = 1f;

    /// <summary>Fades the whole field.</summary>
    public float ForceAlpha = 1f;

    public bool IsZ_Sorting;

    /// <summary>Particles by depth, when they are sorted.</summary>
    public FastArray<ParticleObject> ParticleList { get; private set; } = new(0);

    public CachedPool<ParticleObject>? ParticlePool { get; private set; }

    /// <summary>
    /// Taken over from the settings in Reset, so a centre moved later has no effect until Reset
    /// runs again.
    /// </summary>
    public Vector3 CenterPos { get; private set; }

    /// <summary>Particles that a frame brings on average.</summary>
    public float ParticleGenerateRangePerFrame { get; private set; }

    /// <summary>The part of a particle that the next frame inherits.</summary>
    public float AddCountMomentum { get; private set; }

    protected override void Awake() => Reset();

    /// <summary>Makes room for all particles and takes the fields over.</summary>
    public void Reset()
    {
        ParticlePool ??= new(0, static _ => new ParticleObject());
        ParticlePool.Clear();
        ParticlePool.Reserve(CountMax);
        ParticleList.Clear();
        ParticleList.Reserve(CountMax);
        // Units are made here once and reused by each flight, so a new ParticleUnitCapacity needs
        // another Reset.
        foreach (ParticleObject particle in ParticlePool.AccessCache)
            particle.Units = [.. Enumerable.Range(0, ParticleUnitCapacity).Select(static _ => new ParticleUnit())];
        if (Perspective2dSetting is not null)
            CenterPos = new(Perspective2dSetting.Center, 0f);
        // With the default fields this is 15 / 60 = 0.25 particles a frame. It is worked out only
        // here, so changes to these fields need another Reset.
        ParticleGenerateRangePerFrame = float.Lerp(CountMin, CountMax, Density) / FramePerSec * GenerateRandomScale;
    }

    /// <summary>Puts fields right that contradict each other.</summary>
    public void ResetFactors()
    {
        // Lower limits are put right first, because the upper limits below are raised to them:
        // DistanceMin 3000 with DistanceMax 2048 makes both 3000. The rate and the pool stay as
        // they are until Reset.
        ParticleUnitCapacity = ParticleUnitCapacity < 0 ? 1 : ParticleUnitCapacity;
        FramePerSec = FramePerSec < 0f ? 30f : FramePerSec;
        GenerateRandomScale = GenerateRandomScale < 0f ? 1f : GenerateRandomScale;
        Density = Math.Max(0f, Density);
        CountMin = Math.Max(0, CountMin);
        TimeSecMin = Math.Max(0f, TimeSecMin);
        AccelMin = Math.Max(0f, AccelMin);
        DecelMin = Math.Max(0f, DecelMin);
        DistanceMax = Math.Max(DistanceMin, DistanceMax);
        Z_AxisMax = Math.Max(Z_AxisMin, Z_AxisMax);
        CountMax = Math.Max(CountMin, CountMax);
        TimeSecMax = Math.Max(TimeSecMin, TimeSecMax);
        AccelMax = Math.Max(AccelMin, AccelMax);
        DecelMax = Math.Max(DecelMin, DecelMax);
        Time01CutOut = Math.Clamp(Time01CutOut, 0f, 1f);
        foreach (PolyInfo look in Polygons)
        {
            look.ColorInTime01 = Math.Clamp(look.ColorInTime01, 0f, 1f);
            look.ColorOutTime01 = Math.Clamp(look.ColorOutTime01, 0f, 1f);
        }
    }

    public void ResetSphereSetting() => Perspective2dSetting.Reset();

    public void Clear()
    {
        // Clear may come before Awake has made the pool.
        if (ParticlePool is null)
            Reset();
        ParticlePool!.Clear();
        ParticleList.Clear();
        AddCountMomentum = 0f;
    }

    /// <summary>Begins with a field full of particles at all stages of their flight.</summary>
    public void StartRandom(float timeSec, float randScaleMin, float randScaleMax) =>
        GenerateParticles(timeSec, randScaleMin, randScaleMax, isRandomTime: true);

    public void UpdateParticles(float timeSec, bool isGen)
    {
        for (LinkedListNode<ParticleObject>? at = ParticlePool!.First, next; at is not null; at = next)
        {
            // Read before the particle can be removed, as a removed node no longer leads to the
            // next one.
            next = at.Next;
            if (!Move(at.Value, timeSec))
                ParticlePool.Remove(at);
        }
        // Comes after the moves, so places freed in this frame can be filled at once and new
        // particles stay at their start until the next update.
        if (isGen)
            GenerateParticles(timeSec, 0f, GenerateRandomScale, isRandomTime: false);
        if (!IsZ_Sorting)
            return;
        ParticleList.Clear();
        for (LinkedListNode<ParticleObject>? at = ParticlePool.First; at is not null; at = at.Next)
            ParticleList.Add(at.Value);
        // Lowest Z first, which means the small ones near the centre before the large ones further
        // out; at equal depth the one further on in its flight comes first.
        ParticleList.Sort(static (a, b) => a.Pos.Z != b.Pos.Z ? a.Pos.Z.CompareTo(b.Pos.Z) : b.Time01.CompareTo(a.Time01));
    }

    /// <summary>The colour of a part at this stage of its flight.</summary>
    public Color ColorOf(ParticleObject particle, ParticleUnit unit)
    {
        PolyInfo look = unit.PolyInfo;
        float time = particle.Time01;
        Color color = unit.Color;
        // With ColorInTime01 at 0 this is not entered, which also avoids dividing by zero. At 0.2
        // and a time of 0.05, the colour is a quarter of the way from ColorIn to the unit's own.
        if (time < look.ColorInTime01)
            color = Color.Lerp(look.ColorIn, color, time / look.ColorInTime01);
        // Starts from the result of the fade-in, so the two may overlap. A ColorOutTime01 of 1
        // switches it off, since the time does not pass 1, and keeps the divisor above zero.
        if (time > look.ColorOutTime01)
            color = Color.Lerp(color, look.ColorOut, (time - look.ColorOutTime01) / (1f - look.ColorOutTime01));
        return color with { A = color.A * ForceAlpha };
    }

    /// <summary>The four corners of a part: a streak that points back along its flight.</summary>
    public void CornersOf(ParticleObject particle, ParticleUnit unit, Span<Vector2> corners)
    {
        Vector3 pos = particle.Pos;
        // The centre lies at Z 0, so a particle shrinks to nothing on its way there; at half of
        // Z_AxisMax it has half its size.
        float scale = pos.Z / Z_AxisMax, length = unit.Size.X * scale, half = unit.Size.Y * scale * 0.5f;
        Vector2 tail = new(pos.X - particle.Direction.X * length, pos.Y - particle.Direction.Y * length);
        // Adds the scales at head and tail, so the streak widens backwards: with Size.Y 10 and the
        // head at half of Z_AxisMax, half the height is 2.5 at the head and a little over 5 at the
        // tail.
        float tailHalf = unit.Size.Y * (scale + (pos.Z - length * particle.Direction.Z) / Z_AxisMax) * 0.5f;
        // The corners run around the outline, two at the head and then two at the tail; the span
        // needs room for four.
        corners[0] = new(pos.X, pos.Y - half);
        corners[1] = new(pos.X, pos.Y + half);
        corners[2] = new(tail.X, tail.Y + tailHalf);
        corners[3] = new(tail.X, tail.Y - tailHalf);
    }

    private void GenerateParticles(float timeSec, float randScaleMin, float randScaleMax, bool isRandomTime)
    {
        if (Particles.Length == 0 || ParticlePool!.Count >= CountMax)
            return;
        // Fills up to CountMin at once, whatever the rate says.
        while (ParticlePool.Count < CountMin)
            StartParticle(timeSec, isRandomTime);
        // A rate below one still brings particles, because the fraction is carried over: 0.9 left
        // and 0.25 added give 1.15, so one starts and 0.15 remains.
        float momentum = AddCountMomentum + RandomIn(randScaleMin, randScaleMax) * ParticleGenerateRangePerFrame;
        int count = (int)momentum;
        AddCountMomentum = momentum - count;
        // Whole particles that do not fit under CountMax are dropped, not saved for later.
        for (count = Math.Min(count, CountMax - ParticlePool.Count); count > 0; count--)
            StartParticle(timeSec, isRandomTime);
    }

    private void StartParticle(float timeSec, bool isRandomTime)
    {
        // The object may have flown before, so everything that is read later has to be set anew
        // here.
        ParticleObject particle = ParticlePool!.AllocLast().Value;
        // One draw ties several traits together: at 0 a particle starts furthest out, at
        // Z_AxisMin, with the smallest size and the longest flight; towards 1 all of these turn
        // round.
        float v = Engine.Random.NextSingle();
        particle.ParticleInfo = OneOf(Particles);

        // DegreeIndexes picks from the settings' Degrees; a sector listed twice is chosen twice as
        // often.
        Perspective2dSphereSettings.DegreeInfo sector = Perspective2dSetting.Degrees[OneOf(DegreeIndexes)];
        float degree = Perspective2dSphereSettings.LerpDegree(sector.DegreeStart, sector.DegreeEnd, Engine.Random.NextSingle());
        Vector2 beside = Perspective2dSphereSettings.DegreeToDirection(degree) * float.Lerp(DistanceMax, DistanceMin, v);
        particle.PosStart = particle.Pos = new(CenterPos.X + beside.X, CenterPos.Y + beside.Y, float.Lerp(Z_AxisMin, Z_AxisMax, v));
        particle.Distance = CenterPos - particle.PosStart;
        particle.Mag = particle.Distance.Length();
        particle.Direction = particle.Distance / particle.Mag;

        // Shared by all parts, so that they take matching shades from their own colour ranges.
        float shade = Engine.Random.NextSingle();
        // Units past this count keep values from an earlier flight and must not be read.
        particle.UnitCount = Math.Min(particle.ParticleInfo.PolyIndexes.Length, particle.Units.Length);
        for (int i = 0; i < particle.UnitCount; i++)
        {
            PolyInfo look = Polygons[particle.ParticleInfo.PolyIndexes[i]];
            ParticleUnit unit = particle.Units[i];
            unit.PolyInfo = look;
            unit.SprIdx = OneOf(look.SpriteIndexes);
            unit.Color = Color.Lerp(look.ColorMin, look.ColorMax, shade);
            unit.Size = Vector2.Lerp(look.SizeMin, look.SizeMax, v);
        }
        particle.Accel = RandomIn(AccelMin, AccelMax);
        particle.Decel = float.Lerp(DecelMin, DecelMax, v);
        particle.TimeStartSec = timeSec;
        // The factor runs from 1.5 down to 1, so limits of 2 and 5 seconds become 3 to 7.5 for a v
        // of 0.
        particle.TimeLengthSec = (1.5f - 0.5f * v) * RandomIn(TimeSecMin, TimeSecMax);
        particle.Time01 = 0f;
        if (isRandomTime)
        {
            particle.Time01 = Engine.Random.NextSingle();
            // Dated back so that Move arrives at the same stage: 0.25 of a 4 second flight puts
            // the start 1 second earlier. Pos stays at the start until that first Move.
            particle.TimeStartSec -= particle.Time01 * particle.TimeLengthSec;
        }
    }

    /// <summary>False when the flight is over.</summary>
    private bool Move(ParticleObject particle, float timeSec)
    {
        float time = (timeSec - particle.TimeStartSec) / particle.TimeLengthSec;
        // Tested before the easing below, so Accel and Decel do not change how long a particle
        // lives: 4 seconds with a cut at 0.95 last 3.8.
        if (time >= Time01CutOut)
            return false;
        // Above 1 the flight starts slowly: an Accel of 2 turns 0.5 into 0.25.
        if (particle.Accel != 1f)
            time = MathF.Pow(time, particle.Accel);
        // The exponent itself falls as time grows: a Decel of 2 at 0.5 gives 0.5 to the power of
        // 4, or 0.0625. Exactly 1 skips the step, and the check on time prevents a division by
        // zero.
        if (particle.Decel != 1f && time > 0f)
            time = MathF.Pow(time, particle.Decel / time);
        // The eased time is kept, so the colours follow the way covered and not the seconds
        // passed.
        particle.Time01 = time;
        particle.Pos = particle.PosStart + particle.Distance * time;
        return true;
    }

    private static float RandomIn(float min, float max) => float.Lerp(min, max, Engine.Random.NextSingle());

    /// <summary>
    /// The array must have at least one entry; GenerateParticles checks this for Particles only.
    /// </summary>
    private static T OneOf<T>(T[] choices) => choices[Engine.Random.Next(choices.Length)];
}

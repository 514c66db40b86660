/*
 * Completes the records of a chart once, then converts between ticks, seconds and measures with
 * them. The constructor's order matters: CompleteTempos fills the rates and the start tables,
 * CompleteEvents needs them for its seconds, and FindMeasures needs them and the sorted events.
 * Each later lookup finds the tempo section of a position and goes on in a straight line from its
 * start. The arrays passed in are kept and filled in place.
 */
namespace Lumora;

/// <summary>An opened chart: its records, and the way between ticks and seconds along its tempo map.</summary>
internal sealed class Chart
{
    /// <summary>
    /// Event channels must lie from 0 to 31, as CompleteEvents indexes its lists by them.
    /// </summary>
    public const int ChannelCount = 32;

    public readonly SEQInfo Info;
    public readonly SEQTempo[] Tempos;
    public readonly SEQEvent[] Events;
    public readonly SEQObject[] Objects;
    public readonly SEQChannel[] Channels;
    public readonly SEQMeasure[] Measures;

    // The records hold float seconds; over a whole song that is too coarse to add up from.
    private readonly double[] tempoSec;
    /// <summary>
    /// Measures passed at the start of each section; a fraction when the tempo changes inside a
    /// measure.
    /// </summary>
    private readonly double[] tempoMeasure;

    /// <summary>Takes tempos and events sorted by tick, with only what the file says filled in.</summary>
    public Chart(string path, int type, int tickPerBeat, int tickLength, SEQTempo[] tempos, SEQEvent[] events, SEQObject[] objects)
    {
        // At least one tempo is needed: the lookups index the array without checking.
        Tempos = tempos;
        Events = events;
        Objects = objects;
        tempoSec = new double[tempos.Length];
        tempoMeasure = new double[tempos.Length];
        CompleteTempos(tickPerBeat, tickLength);
        Channels = CompleteEvents();
        Measures = FindMeasures(tickLength);
        Info = new SEQInfo
        {
            layout = seq.SEQ_DATA_LAYOUT_VER_LAST_SEQUENCIAL,
            tickLength = tickLength,
            secLength = TickToSec(tickLength),
            tickPerBeat = tickPerBeat,
            beatPerTick = 1.0 / tickPerBeat,
            tempoCount = tempos.Length,
            objectCount = objects.Length,
            channelCount = ChannelCount,
            eventCount = events.Length,
            measureCount = Measures.Length,
            beatCount = (int)Math.Ceiling((double)tickLength / tickPerBeat),
            type = type,
            pathLen = System.Text.Encoding.UTF8.GetByteCount(path),
            path = path,
        };
    }

    /// <summary>Goes on with the last tempo past the end of the chart.</summary>
    public double TickToSec(double tick)
    {
        int at = TempoAtTick(tick);
        // With 480 ticks a beat and 120 beats a minute from tick 0, tick 1440 gives 1440 / 960 =
        // 1.5 seconds.
        return tempoSec[at] + (tick - Tempos[at].tick) * Tempos[at].secPerTick;
    }

    public double SecToTick(double sec)
    {
        int at = Tempos.Length - 1;
        // Stops at section 0 at the latest, so a time before the first tempo is reckoned backwards
        // from it.
        while (at > 0 && tempoSec[at] > sec)
            at--;
        return Tempos[at].tick + (sec - tempoSec[at]) * Tempos[at].tickPerSec;
    }

    public int TempoAtTick(double tick)
    {
        int at = Tempos.Length - 1;
        // A tick on a border belongs to the later section, and of tempos on the same tick the last
        // one wins.
        while (at > 0 && Tempos[at].tick > tick)
            at--;
        return at;
    }

    /// <summary>Measures since the start of the chart; 1.0 is the start of the second one.</summary>
    public double MeasureAt(double tick)
    {
        int at = TempoAtTick(tick);
        return tempoMeasure[at] + (tick - Tempos[at].tick) / Tempos[at].tickPerMeasure;
    }

    private void CompleteTempos(int tickPerBeat, int tickLength)
    {
        for (int i = 0; i < Tempos.Length; i++)
        {
            ref SEQTempo tempo = ref Tempos[i];
            tempo.tempoId = i;
            // The last section runs to the end of the chart, but never ends before its own start.
            tempo.tickEnd = i + 1 < Tempos.Length ? Tempos[i + 1].tick : Math.Max(tempo.tick, tickLength);
            tempo.calculatedStartTick = tempo.tick;
            tempo.tickPerMeasure = tickPerBeat * tempo.beatPerMeasure;
            tempo.measurePerBeat = 1.0 / tempo.beatPerMeasure;
            tempo.measurePerTick = 1.0 / tempo.tickPerMeasure;
            tempo.beatPerSec = tempo.beatPerMinute / 60.0;
            tempo.secPerBeat = 60.0 / tempo.beatPerMinute;
            tempo.tickPerSec = tickPerBeat * tempo.beatPerMinute / 60.0;
            tempo.secPerTick = 1.0 / tempo.tickPerSec;
            tempo.measurePerSec = tempo.beatPerSec / tempo.beatPerMeasure;
            tempo.secPerMeasure = tempo.secPerBeat * tempo.beatPerMeasure;
            if (i > 0)
            {
                // Already complete, since the loop goes upwards; its rate leads to the start of
                // this section.
                SEQTempo before = Tempos[i - 1];
                tempoSec[i] = tempoSec[i - 1] + (tempo.tick - before.tick) * before.secPerTick;
                tempoMeasure[i] = tempoMeasure[i - 1] + (double)(tempo.tick - before.tick) / before.tickPerMeasure;
            }
            double measureEnd = tempoMeasure[i] + (double)(tempo.tickEnd - tempo.tick) / tempo.tickPerMeasure;
            // Rounded outwards, so a measure cut by a tempo change counts in both sections: from
            // 1.5 to 3.25 gives start 1 and count 3.
            tempo.measureStart = (int)tempoMeasure[i];
            tempo.measureCount = (int)Math.Ceiling(measureEnd) - tempo.measureStart;
            tempo.sec = (float)tempoSec[i];
            tempo.secEnd = (float)(tempoSec[i] + (tempo.tickEnd - tempo.tick) * tempo.secPerTick);
        }
    }

    private SEQChannel[] CompleteEvents()
    {
        var ids = new List<int>[ChannelCount];
        for (int i = 0; i < ids.Length; i++)
            ids[i] = [];
        for (int i = 0; i < Events.Length; i++)
        {
            // By reference, so that the values land in the array itself.
            ref SEQEvent it = ref Events[i];
            it.eventId = i;
            it.tickEnd = it.tick + it.duration;
            it.sec = (float)TickToSec(it.tick);
            // Taken through the tempo map again, so a note held across a tempo change gets its
            // true end.
            it.secEnd = (float)TickToSec(it.tickEnd);
            // The count before adding, hence from 0 in tick order.
            it.indexInChannel = ids[it.channelId].Count;
            ids[it.channelId].Add(i);
        }
        return [.. ids.Select((events, channel) => new SEQChannel { channelId = channel, eventCount = events.Count, events = [.. events] })];
    }

    private SEQMeasure[] FindMeasures(int tickLength)
    {
        var measures = new List<SEQMeasure>();
        int nextEvent = 0;
        for (int tempoId = 0, id = 0; tempoId < Tempos.Length; tempoId++)
        {
            SEQTempo tempo = Tempos[tempoId];
            // The id runs on across sections. If one starts at measure 1.5 on tick 2880 with 1920
            // ticks a measure, id 2 lands on 2880 + 960 = 3840.
            for (; ; id++)
            {
                // A measure may begin in an earlier section; the rounding keeps its first tick whole.
                int tick = tempo.tick + (int)Math.Round((id - tempoMeasure[tempoId]) * tempo.tickPerMeasure);
                // A measure that would start on the border is left, with the same id, to the next
                // section.
                if (tick >= tempo.tickEnd || tick >= tickLength)
                    break;
                measures.Add(new SEQMeasure { measureId = id, tempoId = tempoId, tick = tick });
            }
        }
        for (int i = 0; i < measures.Count; i++)
        {
            // The last measure takes all remaining events, even those past the end of the chart.
            int end = i + 1 < measures.Count ? measures[i + 1].tick : int.MaxValue;
            int start = nextEvent;
            // Only moves forward, which relies on sorted events and puts none in two measures; an
            // empty measure gets count 0.
            while (nextEvent < Events.Length && Events[nextEvent].tick < end)
                nextEvent++;
            measures[i] = measures[i] with { eventStartId = start, eventCount = nextEvent - start };
        }
        return [.. measures];
    }
}

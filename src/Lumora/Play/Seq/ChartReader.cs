/*
 * Turns the bytes of a chart file into a Chart, or throws a FormatException that says what is
 * wrong. Read splits the text into lines and hands each to the helper that its first word names; a
 * helper checks the whole line before it stores anything, and its false becomes an error with the
 * line number. Only once all lines are in does Read sort tempos and events and check what no
 * single line can show, so headers, tempos and events may come in any order.
 */
using System.Globalization;
using System.Text;

namespace Lumora;

/// <summary>Reads the text form of charts; docs/charts.md describes it.</summary>
internal static class ChartReader
{
    /// <summary>Well above a hundred thousand events.</summary>
    public const int MaxBytes = 4 * 1024 * 1024;

    /// <exception cref="FormatException">This is not a sound chart; the message says where and why.</exception>
    public static Chart Read(ReadOnlySpan<byte> bytes, string path)
    {
        Demand(bytes.Length <= MaxBytes, "the file is far too large for a chart");
        // A byte order mark left in place would become part of the first line, and the comparison
        // with SEQ 1 would fail.
        string text = Encoding.UTF8.GetString(bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[3..] : bytes);
        // A newline at the end of the file leaves one empty last string, which the default arm
        // below lets pass like any empty line.
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        Demand(lines[0] == "SEQ 1", "the first line must be SEQ 1");

        // Minus one stands for a header not yet seen, as a count from the file cannot be negative.
        // A header given twice keeps its last value.
        int type = -1, tickPerBeat = -1, tickLength = -1;
        var tempos = new List<SEQTempo>();
        var events = new List<SEQEvent>();
        var objects = new List<SEQObject>();
        for (int i = 1; i < lines.Length; i++)
        {
            string[] fields = lines[i].Split(' ');
            bool isSound = fields[0] switch
            {
                "type" => ReadHeader(fields, out type),
                "tpb" => ReadHeader(fields, out tickPerBeat),
                "end" => ReadHeader(fields, out tickLength),
                "tempo" => ReadTempo(fields, tempos),
                "object" => ReadObject(lines[i].Split(' ', 3), objects),
                "event" => ReadEvent(fields, events),
                _ => lines[i].Length == 0,
            };
            if (!isSound)
                throw new FormatException($"line {i + 1} is wrong: {lines[i]}");
        }

        // Stable: what lies on one tick keeps the file's order.
        SEQTempo[] sortedTempos = [.. tempos.OrderBy(it => it.tick)];
        SEQEvent[] sortedEvents = [.. events.OrderBy(it => it.tick)];
        // A tpb of 0 passes as a count and is refused only here, before CanBeCounted divides by
        // it. A length of 0 is allowed.
        Demand(type >= 0 && tickPerBeat > 0 && tickLength >= 0, "type, tpb or end is missing");
        // The list is sorted, so its first entry decides whether any tick would lie before the
        // first tempo.
        Demand(sortedTempos is [{ tick: 0 }, ..], "there is no tempo at tick 0");
        // Only the start of the last event is compared; its duration may reach past the end.
        Demand(sortedEvents is [] || sortedEvents[^1].tick <= tickLength, "there is an event past the end");
        // Each tempo is tried as if it held for the whole chart. At 120 beats a minute and 480
        // ticks a beat, a tick lasts 1/960 s, so the time limit needs fewer than 960,000,000
        // ticks; the limit of a million beats already stops at 480,000,000.
        Demand(CanBeCounted(sortedTempos, tickPerBeat, tickLength), "the song would last for weeks");
        return new Chart(path, type, tickPerBeat, tickLength, sortedTempos, sortedEvents, [.. objects]);
    }

    private static void Demand(bool isSound, string otherwise)
    {
        if (!isSound)
            throw new FormatException(otherwise);
    }

    private static bool ReadHeader(string[] fields, out int value)
    {
        value = -1;
        return fields.Length == 2 && TryCount(fields[1], out value);
    }

    private static bool ReadTempo(string[] fields, List<SEQTempo> tempos)
    {
        // The negated comparison also refuses NaN, which "<= 0" would let through. A
        // beatPerMeasure of 0 is refused, as a measure would have no length.
        if (fields.Length != 4
            || !TryCount(fields[1], out int tick)
            || !double.TryParse(fields[2], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double beatPerMinute)
            || !(beatPerMinute > 0) || !double.IsFinite(beatPerMinute)
            || !TryCount(fields[3], out int beatPerMeasure) || beatPerMeasure == 0)
            return false;
        tempos.Add(new SEQTempo { tick = tick, beatPerMinute = beatPerMinute, beatPerMeasure = beatPerMeasure });
        return true;
    }

    /// <summary>A file name may hold blanks, so it takes the rest of the line.</summary>
    private static bool ReadObject(string[] fields, List<SEQObject> objects)
    {
        if (fields.Length != 3 || fields[2].Length == 0 || !TryCount(fields[1], out int id))
            return false;
        // dataLen counts UTF-8 bytes without a closing zero, unlike the lengths that seq takes for
        // paths.
        objects.Add(new SEQObject { objectId = id, data = fields[2], dataLen = Encoding.UTF8.GetByteCount(fields[2]) });
        return true;
    }

    private static bool ReadEvent(string[] fields, List<SEQEvent> events)
    {
        // The last test keeps tick + duration within an int without overflowing itself: at tick
        // 2,000,000,000 the longest duration is 147,483,647.
        if (fields.Length != 6
            || !TryCount(fields[1], out int tick)
            || !TryCount(fields[2], out int channel) || channel >= Chart.ChannelCount
            || !TryCount(fields[3], out int objectId)
            || !TryCount(fields[4], out int property)
            || !TryCount(fields[5], out int duration) || duration > int.MaxValue - tick)
            return false;
        events.Add(new SEQEvent { tick = tick, channelId = channel, objectId = objectId, property = property, duration = duration });
        return true;
    }

    /// <summary>Digits only: no sign, no blanks.</summary>
    private static bool TryCount(string field, out int value) =>
        int.TryParse(field, NumberStyles.None, CultureInfo.InvariantCulture, out value);

    /// <summary>Numbers that are fine one by one can still make a measure longer than ticks can count, or a song of a million measures.</summary>
    private static bool CanBeCounted(SEQTempo[] tempos, int tickPerBeat, int tickLength) =>
        tempos.All(it => (long)tickPerBeat * it.beatPerMeasure <= int.MaxValue && 60.0 / it.beatPerMinute / tickPerBeat * tickLength < 1e6)
        && tickLength / tickPerBeat < 1_000_000;
}

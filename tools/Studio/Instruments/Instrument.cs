/*
 * Turns an instrument file into named instruments, line by line. An unindented line opens an
 * instrument, and the indented lines below it fill its layers and channel. The instrument enters
 * the dictionary while still empty and shares its list and channel with the loop, so later lines
 * complete it in place.
 */
namespace Lumora.Studio;

public sealed record Instrument(string Name, IReadOnlyList<Layer> Layers, Channel Channel)
{
    /// <summary>Reads every instrument of a file, by name. What stands before the first wave holds for all its layers.</summary>
    public static Dictionary<string, Instrument> ReadAll(string file)
    {
        Dictionary<string, Instrument> all = [];
        List<Layer> layers = [];
        Channel channel = new();
        Layer common = new();
        foreach (SourceLine line in SourceLine.ReadAll(file))
        {
            string word = line.Word("a word");
            if (!line.IsIndented)
            {
                if (word != "instrument")
                    throw line.Wrong($"\"{word}\" should be \"instrument\"");
                string name = line.Word("the instrument's name");
                layers = [];
                channel = new Channel();
                common = new Layer();
                // Later lines must keep filling these same objects, since replacing them would cut
                // the stored instrument off.
                if (!all.TryAdd(name, new Instrument(name, layers, channel)))
                    throw line.Wrong($"there already is an instrument \"{name}\"");
                line.End();
                continue;
            }

            Layer at = layers.Count > 0 ? layers[^1] : common;
            if (word == "wave")
            {
                string wave = line.Word("the wave");
                if (!Enum.TryParse(wave, true, out Wave kind))
                    throw line.Wrong($"there is no wave \"{wave}\"");
                // The copy inherits the common settings; what the layer reads afterwards leaves
                // the common ones unchanged.
                layers.Add(at = common.As(kind));
                word = line.AtEnd ? "" : line.Word("a setting");
            }
            bool isChannel = word == "channel";
            if (isChannel)
                word = line.Word("a setting");
            // One line may hold several settings, as in "wave saw level 0.5 voices 3"; an empty
            // word ends it.
            for (; word.Length > 0; word = line.AtEnd ? "" : line.Word("a setting"))
                if (!(isChannel ? channel.Read(word, line) : at.Read(word, line)))
                    throw line.Wrong($"there is no setting \"{word}\"");
        }
        return all;
    }
}

/*
 * Draws the shop's goods as square SVG pictures, partly from stored drawings that ArtFile reads
 * and partly from shapes written here. Heap works out a layout from the number of icons, Box
 * paints a present in two tones, Places turns three cards into a fan, and Reward sets one stored
 * drawing on a square. Within a picture, what is added later lies in front. The methods share only
 * the sizes and keep nothing between calls.
 */
using Lumora.Art;

namespace Lumora.Server;

/// <summary>Things as the shop shows them, 240 x 240 units.</summary>
public static class ShopArt
{
    private const int Side = 240, Pixels = 360;

    /// <summary>A heap of things: "diamond", "5", "mic" are five diamonds and a microphone. Null for an unknown icon.</summary>
    public static Drawing? Heap(string[] things)
    {
        List<string> icons = [];
        // A number repeats the icon before it, which is already in the list, hence count - 1. Only
        // plain digits from 1 to 21 after an icon count as a number; anything else is looked up as
        // an icon name, so "22" makes the heap null unless an icon has that name.
        foreach (string thing in things)
            if (int.TryParse(thing, NumberStyles.None, CultureInfo.InvariantCulture, out int count) && count is > 0 and < 22 && icons.Count > 0)
                icons.AddRange(Enumerable.Repeat(icons[^1], count - 1));
            else if (ArtFile.Read("icons", thing) is { } icon)
                icons.Add(icon);
            else
                return null;
        if (icons.Count == 0)
            return null;
        // Each row has one more than the row behind it, as far as there are enough.
        int widest = 1;
        // Finds the smallest triangle that holds all icons: 5 icons need a front row of 3, as 1 +
        // 2 is too few and 1 + 2 + 3 is enough.
        while (widest * (widest + 1) / 2 < icons.Count)
            widest++;
        List<int> rows = [];
        // Fills from the front and inserts at the start, so the list runs from back to front and
        // the back row takes what is left: 5 icons give 2 and 3, 4 icons give 1 and 3.
        for (int left = icons.Count, width = widest; left > 0; left -= width--)
            rows.Insert(0, Math.Min(width, left));
        // Neighbours stand 0.7 of an icon apart, so the widest row spans exactly 230 of the 240
        // units: 3 icons get a size of about 96. Rows are 0.56 apart and never more than the
        // widest row has icons, so the height stays within 230 too.
        float size = 230 / (1 + 0.7f * (widest - 1)), height = size * (1 + 0.56f * (rows.Count - 1));
        SvgText svg = new();
        svg.Add($"<ellipse cx=\"120\" cy=\"{120 + height / 2}\" rx=\"{size * 0.36f * widest}\" ry=\"9\" fill=\"#0A0820\" opacity=\".4\"/>");
        int next = 0;
        foreach ((int row, int count) in rows.Index())
            for (int i = 0; i < count; i++)
            {
                // Centres each row on 120, so that a row of 2 stands in the gaps of a row of 3.
                // Icons are taken in the order they were named, which puts the first ones at the
                // back.
                float x = 120 + 0.7f * size * (i - (count - 1) / 2f), y = 120 - height / 2 + size * (0.5f + 0.56f * row);
                svg.Add($"<g transform=\"rotate({(icons.Count == 1 ? 0 : 9 - 18 * (next % 2))} {x} {y})\">")
                    .Add(ArtFile.Part(icons[next++], x - size / 2, y - size / 2, size)).Add("</g>");
            }
        return new(svg.ToSvg($"0 0 {Side} {Side}"), Pixels, Pixels);
    }

    /// <summary>A closed box with a ribbon. Null for an unknown colour.</summary>
    public static Drawing? Box(string colour)
    {
        // The pattern wants exactly two tones, so a null or a list of another length ends here as
        // well.
        if (BadgeArt.TonesOf(colour) is not [var light, var dark])
            return null;
        SvgText svg = new();
        string ribbon = svg.Gradient(["#FFF0B8", "#FFB03D"], 0, 0, 1, 1), front = svg.Gradient([light, dark], 0, 0, 0.4f, 1),
            lid = svg.Gradient(["#FFFFFF", light, dark], 0, 0, 0.3f, 1, stops: [0, 0.3f, 1]);
        svg.Add("<ellipse cx=\"120\" cy=\"214\" rx=\"96\" ry=\"12\" fill=\"#0A0820\" opacity=\".45\"/>");
        svg.Path("M42 112H198L190 206A8 8 0 0 1 182 213H58A8 8 0 0 1 50 206Z", front).Path("M42 112H198L197 126H43Z", "#0A0820", "opacity=\".22\"");
        svg.Path("M104 112H136L134 213H106Z", ribbon).Path("M36 80H204A8 8 0 0 1 212 88V108A8 8 0 0 1 204 116H36A8 8 0 0 1 28 108V88A8 8 0 0 1 36 80Z", lid)
            .Path("M102 80H138V116H102Z", ribbon);
        // The loop of the bow is drawn once, to the left; a scale of -1 mirrors it to the right.
        // The knot follows later to cover the point where both meet.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            svg.Add($"<g transform=\"translate(120 80) scale({side} 1)\">")
                .Path("M0 0C-16 -44 -74 -56 -72 -24C-71 -4 -30 4 0 0Z", ribbon, "stroke=\"#C86A12\" stroke-opacity=\".35\" stroke-width=\"2\"")
                .Path("M-10 -6C-26 -28 -54 -34 -54 -22C-53 -12 -30 -6 -10 -6Z", "#B85A10", "opacity=\".5\"").Add("</g>");
        svg.Add($"<rect x=\"106\" y=\"64\" width=\"28\" height=\"22\" rx=\"9\" fill=\"{ribbon}\"/>");
        foreach ((int x, int y, int size) in (ReadOnlySpan<(int, int, int)>)[(36, 50, 12), (206, 44, 9), (64, 156, 10), (176, 172, 8)])
            svg.Path(ArtistPicture.Glint(x, y, size), "#fff", "opacity=\".9\"");
        return new(svg.ToSvg($"0 0 {Side} {Side}"), Pixels, Pixels);
    }

    /// <summary>A fan of cards with an empty place in front.</summary>
    public static Drawing Places()
    {
        string back = ArtFile.Read("cards", "back")!, place = ArtFile.Read("cards", "place")!;
        SvgText svg = new();
        // The cards turn round a point below them, which opens the fan. The empty place comes
        // last, so it lies in front, and only it gets a filled rectangle beneath.
        foreach ((int turn, string card) in (ReadOnlySpan<(int, string)>)[(-22, back), (0, back), (22, place)])
            svg.Add($"<g transform=\"rotate({turn} 120 270)\">").Add(card == place
                ? "<rect x=\"69\" y=\"38\" width=\"102\" height=\"144\" rx=\"12\" fill=\"#5B3FD0\"/>" : "").Add(ArtFile.Part(card, 69, 38, 102)).Add("</g>");
        // The view is wider than the usual 240 units because the outer cards reach beyond them: a
        // corner turned by 22 degrees comes to about x = 254.
        return new(svg.ToSvg("-20 -20 280 280"), Pixels, Pixels);
    }

    /// <summary>One of the large drawings of rewards. Null for an unknown one.</summary>
    public static Drawing? Reward(string name) =>
        ArtFile.Read("reward", name) is { } svg ? new(new SvgText().Add(ArtFile.Part(svg, 0, 50, Side)).ToSvg($"0 0 {Side} {Side}"), Pixels, Pixels) : null;
}

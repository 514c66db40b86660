using System.Globalization;

namespace Lumora.Steps;

/// <summary>The screen in words: what is there, and where a finger reaches it.</summary>
internal static class StepScreen
{
    /// <summary>Shares of an area at which a finger tries, the middle first.</summary>
    private static readonly Vector2[] Tries =
        [.. from x in Enumerable.Range(1, 9) from y in Enumerable.Range(1, 9)
            let at = new Vector2(x, y) / 10
            orderby Vector2.DistanceSquared(at, new(0.5f)) select at];

    public static bool Shows(string words) => Sight.ReadAll().Exists(it => it.Text is { } text && Join(text).Contains(Join(words), StringComparison.Ordinal));

    /// <summary>The scene and its texts in one line.</summary>
    public static string Summary
        => $"{SceneControl.SceneObject?.Name ?? "no scene"} shows "
            + string.Join(", ", Sight.ReadAll().Where(static it => it.Text is not null).Select(static it => Quote(it.Text!)).DefaultIfEmpty("no text"));

    /// <summary>A line for each text and each thing to press: path, text, place and size as layouts count them, what a finger can do.</summary>
    public static IEnumerable<string> Look()
    {
        List<Sight> seen = Sight.ReadAll();
        foreach (Sight it in seen)
        {
            SceneObject? pressed = Sight.Pressed(it.Object);
            // A button's only text stands in the button's own line.
            Sight[] texts = [.. seen.Where(other => other.Text is not null && Sight.Pressed(other.Object) == pressed)];
            bool isAlone = pressed is not null && texts.Length == 1;
            if (it.Text is not null && isAlone)
                continue;
            string? text = it.Text ?? (isAlone && pressed == it.Object ? texts[0].Text : null);
            string can = pressed is null ? it.Text is null ? "draggable" : "text" : FindPlace(pressed, it.Area, out string why) is null ? why : "pressable";
            Vector2 place = ToCorner(new(it.Area.XMin, it.Area.YMax));
            yield return string.Create(CultureInfo.InvariantCulture,
                $"{PathOf(it.Object)} {(text is null ? "" : Quote(text) + " ")}{place.X:0},{place.Y:0} {it.Area.Width:0}x{it.Area.Height:0} {can}");
        }
    }

    /// <summary>Where a finger presses the thing that has this text or whose path ends so. Of several, the first that it can reach.</summary>
    /// <exception cref="StepException">There is none, or no finger reaches it.</exception>
    public static Vector2 PlaceToPress(string what)
    {
        string? hindrance = null;
        foreach (Sight it in Find(what))
            if (Sight.Pressed(it.Object) is { } pressed && Sight.ReadAll().Find(other => other.Object == pressed) is { Object: not null } whole)
            {
                if (FindPlace(pressed, whole.Area, out string why) is { } place)
                    return place;
                hindrance = $"{PathOf(pressed)} is {why}";
            }
        throw new StepException(hindrance ?? $"nothing to press is called {Quote(what)}; {Summary}");
    }

    public static bool CanPress(string what, out Vector2 place)
    {
        try
        {
            place = PlaceToPress(what);
            return true;
        }
        catch (StepException)
        {
            place = default;
            return false;
        }
    }

    /// <summary>Something that a finger can press, and where; any place of the screen and no name where there is nothing.</summary>
    public static (Vector2 Place, string Name) ChooseAny(Random dice)
    {
        Sight[] seen = [.. Sight.ReadAll().Where(static it => it.Text is null)];
        dice.Shuffle(seen);
        foreach (Sight it in seen)
            if (Sight.Pressed(it.Object) is { } pressed && FindPlace(pressed, it.Area, out _) is { } place)
                return (ToCorner(place), PathOf(pressed));
        return (new(dice.Next(ScreenInfo.Width), dice.Next(ScreenInfo.Height)), "");
    }

    /// <summary>Something that is seen but lies below a layer that shows nothing and does nothing; null when all is well.</summary>
    public static string? FindBarred()
    {
        foreach (Sight it in Sight.ReadAll())
            if (it.Text is null && Sight.Pressed(it.Object) is { } pressed && pressed.Get<Control>() is not { IsUsable: false }
                && FindPlace(pressed, it.Area, out string why) is null
                && Sight.Touched(it.Area.Center) is { } cover && Sight.Pressed(cover) is null && !IsDrawn(cover))
                return $"{PathOf(pressed)} is {why}, which nobody sees";
        return null;
    }

    private static bool IsDrawn(SceneObject it)
    {
        for (Node? at = it.Node; at is not null; at = at.Parent)
            if (at.Object.Get<CanvasGroup>() is { IsRunning: true, Alpha: <= 0 })
                return false;
        return it.Get<Graphic>() is { IsRunning: true, Color.A: > 0 };
    }

    /// <summary>Whether there is something that a finger can press, below this object if one is given.</summary>
    public static bool CanPressIn(SceneObject? whole)
        => Sight.ReadAll().Exists(it => it.Text is null && (whole is null || IsWithin(it.Object, whole)) && Sight.Pressed(it.Object) is { } pressed
            && FindPlace(pressed, it.Area, out _) is not null);

    /// <summary>A place as layouts count it, from the upper left corner.</summary>
    private static Vector2 ToCorner(Vector2 world) => new(world.X + ScreenInfo.Width / 2f, ScreenInfo.Height / 2f - world.Y);

    public static Vector2 FromCorner(Vector2 place) => new(place.X - ScreenInfo.Width / 2f, ScreenInfo.Height / 2f - place.Y);

    /// <summary>Where a finger takes hold of something to drag it.</summary>
    /// <exception cref="StepException">There is none, or something else lies over it.</exception>
    public static Vector2 PlaceToDrag(string what)
    {
        string? hindrance = null;
        foreach (Sight it in Find(what))
        {
            SceneObject? held = it.Text is null ? it.Object : it.Object.GetInParents<ITouchable>() is Component holder ? holder.Object : null;
            foreach (Vector2 share in Tries)
            {
                Vector2 place = it.Area.Min + it.Area.Size * share;
                if (held is not null && IsWithin(Sight.Touched(place), held))
                    return place;
            }
            hindrance = $"{PathOf(it.Object)} is {Cover(it.Area.Center)}";
        }
        throw new StepException(hindrance ?? $"nothing is called {Quote(what)}; {Summary}");
    }

    /// <summary>Those that say exactly this, then those that say it among other words, then those whose path ends so.</summary>
    private static IEnumerable<Sight> Find(string what)
    {
        List<Sight> seen = Sight.ReadAll();
        string words = Join(what);
        string[] path = what.Split('/');
        return [
            .. seen.Where(it => it.Text is { } text && Join(text) == words),
            .. seen.Where(it => it.Text is { } text && Join(text) != words && Join(text).Contains(words, StringComparison.Ordinal)),
            .. seen.Where(it => EndsWith(it.Object.Node, path)),
        ];
    }

    /// <summary>The last name is the object's own; the others stand above it in this order, with or without more between them.</summary>
    private static bool EndsWith(Node node, string[] path)
    {
        string[] names = PathOf(node.Object).Split('/');
        if (!names[^1].Equals(path[^1], StringComparison.OrdinalIgnoreCase))
            return false;
        int left = path.Length - 1;
        for (int i = names.Length - 2; i >= 0 && left > 0; i--)
            if (names[i].Equals(path[left - 1], StringComparison.OrdinalIgnoreCase))
                left--;
        return left == 0;
    }

    private static Vector2? FindPlace(SceneObject pressed, Rect area, out string why)
    {
        why = "switched off";
        if (pressed.Get<Control>() is { IsUsable: false })
            return null;
        foreach (Vector2 share in Tries)
            if (Sight.Pressed(Sight.Touched(area.Min + area.Size * share)) == pressed)
                return area.Min + area.Size * share;
        why = Cover(area.Center);
        return null;
    }

    private static string Cover(Vector2 place) => Sight.Touched(place) is { } cover ? $"covered by {PathOf(cover)}" : "out of reach for now";

    private static bool IsWithin(SceneObject? it, SceneObject whole)
    {
        for (Node? at = it?.Node; at is not null; at = at.Parent)
            if (at.Object == whole)
                return true;
        return false;
    }

    private static string PathOf(SceneObject it) => it.Node.Parent is { } parent ? $"{PathOf(parent.Object)}/{it.Name}" : it.Name;

    private static string Quote(string text) => $"\"{text.Replace("\n", "\\n", StringComparison.Ordinal)}\"";

    /// <summary>Where lines break and how wide the gaps are says nothing.</summary>
    private static string Join(string text) => string.Concat(text.Where(static it => !char.IsWhiteSpace(it)));
}

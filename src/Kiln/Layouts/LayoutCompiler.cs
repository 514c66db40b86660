/*
 * Turns the elements of a layout into a LayoutPlan, a flat list of parts with links between them.
 * Compile has the file read, then Add walks the elements from the root down and records parts with
 * their components, places and values. Names are resolved only once the whole list stands:
 * BindNames and BindReferences turn them into part indexes, and FindMissing then checks what
 * stayed empty. The steps share the parts, links and references lists, and faulty input becomes an
 * entry in problems while the rest is still compiled.
 */
namespace Kiln;

/// <summary>Turns elements into a plan: finds classes and members, reads values, binds names to fields.</summary>
internal sealed class LayoutCompiler(StyleSheet styles, List<LayoutProblem> problems)
{
    /// <summary>
    /// Parents stand before their children and a subtree is one unbroken run, on which FindNearest
    /// relies. The index in this list is what links and references use to name a part.
    /// </summary>
    private readonly List<LayoutPlan.Part> parts = [];
    private readonly List<LayoutPlan.Link> links = [];
    /// <summary>
    /// Attributes that name nodes, set aside by AddValue because the node may come later in the
    /// file.
    /// </summary>
    private readonly List<(int Part, int Component, LayoutMember Member, LayoutAttribute Names)> references = [];

    public static LayoutPlan Compile(string layout, StyleSheet styles)
    {
        List<LayoutProblem> problems = [.. styles.Problems];
        LayoutReader reader = new(styles, problems);
        LayoutCompiler compiler = new(styles, problems);
        // Without a root the plan has no parts and carries only the files and problems.
        if (reader.Read(layout) is { } root)
        {
            compiler.Add(root, parent: -1, inGroup: false, layout[(layout.LastIndexOf('/') + 1)..]);
            // Named nodes go first, so in a list that is filled both ways they stand before those
            // that an attribute adds. FindMissing needs the links of both.
            compiler.BindNames();
            compiler.BindReferences();
            compiler.FindMissing();
        }
        return new() { Parts = compiler.parts, Links = compiler.links, Files = reader.Files, Problems = [.. problems.Distinct()] };
    }

    private void Add(LayoutTag tag, int parent, bool inGroup, string otherName)
    {
        // Taken before a child is added, so it is this element's own index and the parent index of
        // its children.
        int index = parts.Count;
        List<LayoutPlan.ComponentPlan> components = [];
        // A Node element brings no class of its own; any other element name is looked up as a
        // class.
        if (tag.Name != "Node")
            AddComponent(tag.Name, tag.At, components);
        foreach (string name in (tag.Text("is") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Distinct())
            AddComponent(name, tag.At, components);

        LayoutPlace place = PlaceOf(tag, inGroup);
        FollowContents(place, tag.At, components);
        int layer = 0;
        // The layer stays 0 if the number cannot be read, and the cast cuts off a fraction.
        Try(tag.At, () => layer = (int)LayoutValues.Number(tag.Text("layer") ?? "0", styles));
        parts.Add(new(tag.Text("name") ?? otherName, tag.At, parent, place)
        {
            IsNamed = tag.Text("name") is not null,
            IsActive = tag.Text("active") is not ("" or "false"),
            Tag = tag.Text("tag") ?? "",
            Layer = layer,
            Components = components,
        });
        // The part must be in the list by now, because AddValue finds the components through it.
        // Attributes that were used above or belong to LayoutPlace are left out, or they would be
        // taken for fields.
        foreach (LayoutAttribute attribute in tag.Attributes)
            if (!LayoutPlace.Reads(attribute.Name) && attribute.Name is not ("name" or "is" or "active" or "tag" or "layer"))
                AddValue(index, tag, attribute);

        bool isGroup = components.Exists(static it => it.Type == typeof(LayoutGroup));
        foreach (LayoutTag child in tag.Children)
            if (child.Name == nameof(AnimationClip))
                Try(child.At, () => parts[index].Clips.Add(AnimationClip.Read(child.Source)));
            else
                // Called after its tag, unless that is the name of one beside it, which would not be found then.
                Add(child, index, isGroup, tag.Children.Exists(it => it.Text("name") == child.Name) ? "Node" : child.Name);
    }

    /// <summary>
    /// An unknown class is reported and left out; the element keeps its other components.
    /// </summary>
    private void AddComponent(string name, SourceLine at, List<LayoutPlan.ComponentPlan> into)
        => Try(at, () => into.Add(new(ComponentTypes.Find(name), [])));

    /// <summary>Where the file gives no size, the element keeps that of its text, picture or group.</summary>
    private static void FollowContents(LayoutPlace place, SourceLine at, List<LayoutPlan.ComponentPlan> components)
    {
        // No fitter is added when neither axis follows its contents, when the element already has
        // one, or when no group or graphic other than a Box is there to give a size.
        if (!place.FitsWidth && !place.FitsHeight || components.Exists(static it => it.Type == typeof(SizeFitter))
            || !components.Exists(static it => it.Type == typeof(LayoutGroup) || it.Type.IsSubclassOf(typeof(Graphic)) && it.Type != typeof(Box)))
            return;
        components.Add(new(typeof(SizeFitter),
        [
            new(LayoutMember.ForAttribute(typeof(SizeFitter), nameof(SizeFitter.Width))!, place.FitsWidth, at),
            new(LayoutMember.ForAttribute(typeof(SizeFitter), nameof(SizeFitter.Height))!, place.FitsHeight, at),
        ]));
    }

    private LayoutPlace PlaceOf(LayoutTag tag, bool inGroup)
    {
        LayoutPlace? place = null;
        Try(tag.At, () => place = new(tag, styles, inGroup));
        // If a place attribute cannot be read, the place is made from a new tag that gets only the
        // source and position, so the part still exists and later indexes stay right.
        return place ?? new(new(tag.Source, tag.At), styles, inGroup);
    }

    private void AddValue(int part, LayoutTag tag, LayoutAttribute attribute)
    {
        List<LayoutPlan.ComponentPlan> components = parts[part].Components;
        // "Title.color" gives the owner "Title" and the name "color"; a plain "color" has an empty
        // owner, which fits any component.
        int dot = attribute.Name.LastIndexOf('.');
        string owner = dot < 0 ? "" : attribute.Name[..dot], name = attribute.Name[(dot + 1)..];
        // The first component with such a member takes the value, and the search ends there. The
        // element's own class comes before those in "is", so an owner is needed to reach a later
        // one.
        for (int i = 0; i < components.Count; i++)
        {
            if (owner != "" && components[i].Type.Name != owner || LayoutMember.ForAttribute(components[i].Type, name) is not { } member)
                continue;
            if (member.NodeKind is not null)
                references.Add((part, i, member, attribute));
            else if (member.Type == typeof(string) && attribute.Text.StartsWith('@'))
                AddTextCode(part, i, member, attribute);
            else
                Try(attribute.At, () => components[i].Values.Add(new(member, LayoutValues.Read(attribute.Text, member.Type, styles), attribute.At)),
                    $"{components[i].Type.Name}.{member.Name} ");
            return;
        }
        Report(attribute.At, $"<{tag.Name}> has no field '{attribute.Name}'");
    }

    private void AddTextCode(int part, int component, LayoutMember member, LayoutAttribute attribute)
    {
        List<LayoutPlan.ComponentPlan> components = parts[part].Components;
        components.Add(new(typeof(TextCode),
        [
            new(LayoutMember.ForAttribute(typeof(TextCode), nameof(TextCode.Code))!, attribute.Text[1..], attribute.At),
            new(LayoutMember.ForAttribute(typeof(TextCode), nameof(TextCode.Member))!, member.Name, attribute.At),
            new(LayoutMember.ForAttribute(typeof(TextCode), nameof(TextCode.Owner))!, component, attribute.At),
        ]));
    }

    /// <summary>A named node goes into the field of its name on the nearest component above that has one.</summary>
    private void BindNames()
    {
        // Starts at 1 because the root has nothing above it to be bound to.
        for (int i = 1; i < parts.Count; i++)
        {
            if (!parts[i].IsNamed)
                continue;
            (string name, int place) = SplitIndex(parts[i].Name);
            // Checked only between parts, not between components: if two components of the nearest
            // matching part have the field, both get the node.
            bool isBound = false;
            for (int above = parts[i].Parent; above >= 0 && !isBound; above = parts[above].Parent)
                for (int c = 0; c < parts[above].Components.Count; c++)
                    if (LayoutMember.ForNode(parts[above].Components[c].Type, name) is { } member)
                    {
                        // Set whatever Bind decides, so a node of the wrong kind is reported here
                        // and not offered further up.
                        isBound = true;
                        Bind(above, c, member, i, place, parts[i].At);
                    }
        }
    }

    /// <summary>Attributes can name nodes too; the nearest one of the name is meant.</summary>
    private void BindReferences()
    {
        foreach ((int part, int component, LayoutMember member, LayoutAttribute names) in references)
            foreach (string name in names.Text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                if (FindNearest(part, name) is int target)
                    Bind(part, component, member, target, -1, names.At);
                else
                    Report(names.At, $"There is no node '{name}' for {parts[part].Components[component].Type.Name}.{member.Name}");
    }

    private int? FindNearest(int from, string name)
    {
        // Searches the part and all below it, then does the same from each parent upwards. With
        // parents [-1, 0, 1, 0], a search from 2 sees 2, then 1 and 2, then 0 to 3: the run below
        // a part ends at the first parent index smaller than its own. Names taken from the element
        // count here too.
        for (int above = from; above >= 0; above = parts[above].Parent)
            for (int i = above; i < parts.Count && (i == above || parts[i].Parent >= above); i++)
                if (parts[i].Name == name)
                    return i;
        return null;
    }

    private void Bind(int owner, int component, LayoutMember member, int target, int place, SourceLine at)
    {
        string field = $"{parts[owner].Components[component].Type.Name}.{member.Name}";
        Type kind = member.NodeKind!;
        // Only a component kind can fail to be found on a part; without this check Reference would
        // yield null for it.
        if (typeof(Component).IsAssignableFrom(kind) && !parts[target].Components.Exists(it => kind.IsAssignableFrom(it.Type)))
        {
            string found = string.Join(" and ", parts[target].Components.Select(static it => it.Type.Name));
            Report(at, $"{field} takes a {kind.Name}, but '{parts[target].Name}' is {(found == "" ? "a bare node" : found)}");
            return;
        }
        // Members are compared by reference, which works because LayoutMember.Of hands out the
        // same instances for a type.
        LayoutPlan.Link? link = links.Find(it => it.Part == owner && it.Component == component && it.Member == member);
        if (link is null)
            links.Add(link = new(owner, component, member, []));
        else if (!member.IsList)
        {
            Report(at, $"{field} takes one node, and '{parts[target].Name}' is the second");
            return;
        }
        // A node without a number goes behind the last place taken so far.
        if (place < 0)
            place = link.Targets.Count;
        // Places not yet named are held open with -1: if "rows[2]" comes first, the targets are
        // [-1, -1, node], and a later "rows[0]" fills the first.
        while (link.Targets.Count <= place)
            link.Targets.Add(-1);
        link.Targets[place] = target;
    }

    private void FindMissing()
    {
        // Only the existence of a link is asked for, so one node is enough for a list.
        for (int i = 0; i < parts.Count; i++)
            for (int c = 0; c < parts[i].Components.Count; c++)
                foreach (LayoutMember member in LayoutMember.Of(parts[i].Components[c].Type))
                    if (member.IsRequired && !links.Exists(it => it.Part == i && it.Component == c && it.Member.Name == member.Name))
                        Report(parts[i].At, $"{parts[i].Components[c].Type.Name}.{member.Name} needs a node named '{member.Name}'");
    }

    /// <summary>"rows[2]" is the third of the nodes for "rows"; without a number they come in the order of the file.</summary>
    private static (string Name, int Place) SplitIndex(string name)
        => name.IndexOf('[') is > 0 and int open && name.EndsWith(']') && int.TryParse(name[(open + 1)..^1], out int place)
            ? (name[..open], place) : (name, -1);

    /// <summary>
    /// Turns a FormatException into a problem at the given line; other exceptions pass through. A
    /// variable that the step was to set keeps its earlier value, which Add and PlaceOf use as
    /// their default.
    /// </summary>
    private void Try(SourceLine at, Action step, string what = "")
    {
        try
        {
            step();
        }
        catch (FormatException fault)
        {
            Report(at, what + fault.Message);
        }
    }

    private void Report(SourceLine at, string text) => problems.Add(new(at.File, at.Line, text));
}

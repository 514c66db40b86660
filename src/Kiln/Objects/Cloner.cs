/*
 * Duplicates a scene object and its subtree in two passes that share one map from originals to
 * copies. The first pass builds the objects, nodes and components and fills the map; the second
 * copies field values and swaps mapped references for their copies. The second pass has to wait
 * for the whole first one, because a field may point to any object of the tree. The root stays
 * inactive until both are done.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Kiln;

/// <summary>
/// Copies an object with all below it. What a layout can set is copied (public fields and marked ones); references
/// into the original lead into the copy afterwards, those to anything else stay shared.
/// </summary>
internal sealed class Cloner
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldsOf = new();
    private readonly Dictionary<EngineObject, EngineObject> copies = [];

    public static SceneObject Clone(SceneObject original, Node? parent)
    {
        Cloner cloner = new();
        // It wakes only when every field is in place.
        SceneObject copy = cloner.CopyTree(original, parent, active: false);
        cloner.CopyFields(original);
        if (original.ActiveSelf)
            copy.SetActive(true);
        return copy;
    }

    /// <summary>The fields that make up a component's layout, those of base classes first.</summary>
    internal static FieldInfo[] LayoutFields(Type type) => FieldsOf.GetOrAdd(type, static type =>
    {
        List<FieldInfo> fields = [];
        // Reflection on a derived type leaves out the private fields of its base classes, so each
        // level is read by itself; inserting at 0 puts base fields first.
        for (Type? at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            fields.InsertRange(0, at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static field => !field.IsInitOnly && !field.IsDefined(typeof(NotInLayoutAttribute))
                    && !typeof(Delegate).IsAssignableFrom(field.FieldType)
                    && (field.IsPublic || field.IsDefined(typeof(LayoutFieldAttribute)))));
        return [.. fields];
    });

    private SceneObject CopyTree(SceneObject original, Node? parent, bool active)
    {
        SceneObject copy = new(original.Name, parent, original.Node is CanvasNode, active) { Tag = original.Tag, Layer = original.Layer };
        copies[original] = copy;
        copies[original.Node] = copy.Node;
        CopyPlace(original.Node, copy.Node);
        foreach (Component component in original.Components)
            copies[component] = copy.Add(component.GetType());
        // Children get their own active flag at once; the inactive root above them still keeps
        // them from running.
        foreach (Node child in original.Node.Children)
            CopyTree(child.Object, copy.Node, child.Object.ActiveSelf);
        return copy;
    }

    private static void CopyPlace(Node from, Node to)
    {
        if (from is CanvasNode a && to is CanvasNode b)
        {
            b.AnchorMin = a.AnchorMin;
            b.AnchorMax = a.AnchorMax;
            b.Pivot = a.Pivot;
            b.SizeDelta = a.SizeDelta;
        }
        to.LocalPosition = from.LocalPosition;
        // Setting LocalPosition carried the depth over but worked out the anchored position from
        // the new parent's size. With the anchors at the right edge and centred pivots, -10 under
        // a parent 200 wide is local 90, which under one 100 wide becomes +40; this puts -10 back.
        if (from is CanvasNode c && to is CanvasNode d)
            d.AnchoredPosition = c.AnchoredPosition;
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
    }

    private void CopyFields(SceneObject original)
    {
        foreach (Component component in original.Components)
        {
            Component copy = (Component)copies[component];
            copy.Enabled = component.Enabled;
            foreach (FieldInfo field in LayoutFields(component.GetType()))
                field.SetValue(copy, Copy(field.GetValue(component)));
        }
        foreach (Node child in original.Node.Children)
            CopyFields(child.Object);
    }

    private object? Copy(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject engineObject:
                return copies.GetValueOrDefault(engineObject, engineObject);
            case IHandle handle:
                IHandle copy = (IHandle)Activator.CreateInstance(handle.GetType())!;
                // Only the target is carried over: Bind gets its copy, or the target itself when
                // that lies outside the tree.
                copy.Bind((SceneObject?)Copy(handle.Target));
                return copy;
            case Array array:
                Array items = (Array)array.Clone();
                // The array's clone is shallow, so each element goes through Copy as well, nested
                // arrays and lists included.
                for (int i = 0; i < items.Length; i++)
                    items.SetValue(Copy(items.GetValue(i)), i);
                return items;
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                IList entries = (IList)Activator.CreateInstance(type)!;
                foreach (object? entry in list)
                    entries.Add(Copy(entry));
                return entries;
            default:
                // Other class instances stay shared; a struct is copied whole, but references
                // inside it still lead to the originals.
                return value;
        }
    }
}

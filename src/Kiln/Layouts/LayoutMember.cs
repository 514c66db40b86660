/*
 * Gives the properties and fields that a layout can set on a component one common form for reading
 * and writing. Of collects them by reflection once for a class and keeps them; ForAttribute and
 * ForNode search that list by name. NodeKind separates references to nodes from plain values, and
 * IsNeeded decides which references must be filled. Because the lists are kept, the compiler and
 * the plan can compare members by reference.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Kiln;

/// <summary>A field or property of a component that layouts can set.</summary>
internal sealed class LayoutMember
{
    private static readonly ConcurrentDictionary<Type, LayoutMember[]> Known = new();

    /// <summary>
    /// Exactly one of field and property is set, depending on the constructor.
    /// </summary>
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;

    private LayoutMember(FieldInfo field)
    {
        this.field = field;
        Name = field.Name;
        Type = field.FieldType;
    }

    private LayoutMember(PropertyInfo property)
    {
        this.property = property;
        Name = property.Name;
        Type = property.PropertyType;
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>A reference to a node of the layout that must not stay empty.</summary>
    public bool IsRequired { get; private set; }

    /// <summary>The kind of node reference that the member holds, one or several of them; null for any other value.</summary>
    public Type? NodeKind => NodeKindOf(Type) ?? (IsList ? NodeKindOf(Type.IsArray ? Type.GetElementType()! : Type.GetGenericArguments()[0]) : null);

    /// <summary>
    /// A class derived from List does not count, so the first generic argument is surely the
    /// element type.
    /// </summary>
    public bool IsList => Type.IsArray || Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>
    /// The value must already have the member's type. An exception from a property's setter arrives
    /// wrapped by reflection.
    /// </summary>
    public void Set(object owner, object? value)
    {
        if (field is not null)
            field.SetValue(owner, value);
        else
            property!.SetValue(owner, value);
    }

    public object? Get(object owner) => field is not null ? field.GetValue(owner) : property!.GetValue(owner);

    /// <summary>What an attribute means, without regard to case. The class's own name stands for its Value.</summary>
    public static LayoutMember? ForAttribute(Type owner, string name)
    {
        foreach (LayoutMember member in Of(owner))
            if (member.PlainName.Equals(name, StringComparison.OrdinalIgnoreCase))
                return member;
        // Names of base classes count too. The second call finds the member Value, or gives null
        // if the class has none.
        for (Type? at = owner; at is not null; at = at.BaseType)
            if (name.Equals(at.Name, StringComparison.OrdinalIgnoreCase))
                return ForAttribute(owner, "Value");
        return null;
    }

    /// <summary>The member that a node of this name belongs in.</summary>
    public static LayoutMember? ForNode(Type owner, string name)
    {
        // Unlike attributes, node names must match in case, and members that hold plain values are
        // passed over.
        foreach (LayoutMember member in Of(owner))
            if (member.PlainName == name && member.NodeKind is not null)
                return member;
        return null;
    }

    /// <summary>Properties before the fields behind them.</summary>
    public static LayoutMember[] Of(Type owner) => Known.GetOrAdd(owner, static owner =>
    {
        List<LayoutMember> members = [];
        foreach (PropertyInfo property in owner.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetMethod is not null && property.GetIndexParameters().Length == 0
                && !typeof(Delegate).IsAssignableFrom(property.PropertyType) && property.Name != nameof(Component.Name))
                members.Add(new(property));
        FieldInfo[] fields = Cloner.LayoutFields(owner);
        // Runs backwards, so of two fields with the same plain name the later one is found first.
        for (int i = fields.Length - 1; i >= 0; i--)
        {
            // An auto-property "Rows" is stored in "<Rows>k__BackingField". Joining the two keeps
            // the member from being listed twice and lets the field's marks count for the
            // property.
            LayoutMember? behind = members.Find(it => fields[i].Name == $"<{it.Name}>k__BackingField");
            if (behind is null)
                members.Add(behind = new(fields[i]));
            behind.IsRequired = IsNeeded(owner, fields[i]);
        }
        return [.. members];
    });

    /// <summary>
    /// Lets the node "rows" fill a field "_rows".
    /// </summary>
    private string PlainName => Name.StartsWith('_') ? Name[1..] : Name;

    private static Type? NodeKindOf(Type type)
        => type == typeof(SceneObject) || typeof(Node).IsAssignableFrom(type) || typeof(Component).IsAssignableFrom(type)
            || typeof(IHandle).IsAssignableFrom(type) ? type : null;

    private static bool IsNeeded(Type owner, FieldInfo field)
    {
        // An abstract class could not be instantiated for the test below.
        if (new LayoutMember(field).NodeKind is null || owner.IsAbstract)
            return false;
        // An explicit mark overrules the nullability of the field.
        if (field.GetCustomAttribute<LayoutFieldAttribute>() is { } mark)
            return !mark.Optional;
        // Required means declared as not null and still null in a fresh instance, so a field with
        // an initial value may stay unbound. The class needs a parameterless constructor for this.
        return new NullabilityInfoContext().Create(field).WriteState == NullabilityState.NotNull && field.GetValue(Activator.CreateInstance(owner)) is null;
    }
}

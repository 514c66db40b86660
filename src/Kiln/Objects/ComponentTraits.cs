/*
 * Finds by reflection which frame hooks a component class overrides and the order it asks for, so
 * that stages can leave out components with nothing to run. Of caches the result per concrete
 * type, so the search is not repeated for each component.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Kiln;

/// <summary>What the engine has to know of a component class, found out once.</summary>
internal sealed class ComponentTraits
{
    private static readonly ConcurrentDictionary<Type, ComponentTraits> Known = new();

    public bool HasUpdate { get; }
    public bool HasLateUpdate { get; }
    public bool HasStart { get; }
    public int Order { get; }

    private ComponentTraits(Type type)
    {
        HasUpdate = Overrides(type, nameof(Component.Update));
        HasLateUpdate = Overrides(type, nameof(Component.LateUpdate));
        HasStart = Overrides(type, nameof(Component.Start));
        Order = type.GetCustomAttribute<RunOrderAttribute>(inherit: true)?.Order ?? 0;
    }

    public static ComponentTraits Of(Component component) => Known.GetOrAdd(component.GetType(), static type => new ComponentTraits(type));

    private static bool Overrides(Type type, string hook)
    {
        for (Type? at = type; at is not null && at != typeof(Component); at = at.BaseType)
        {
            MethodInfo? found = at.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly,
                Type.EmptyTypes);
            // The base definition tells a true override from a method that merely has the same
            // name: one declared with "new virtual" is its own base definition and does not count.
            // An override inherited from a class in between does.
            if (found is { IsVirtual: true } && found.GetBaseDefinition().DeclaringType == typeof(Component))
                return true;
        }
        return false;
    }
}

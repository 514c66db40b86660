using System.Reflection;

namespace Kiln;

/// <summary>Component classes by the names that layouts use.</summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, List<Type>> ByName = [];
    private static readonly HashSet<Assembly> Searched = [];

    /// <summary>
    /// The class of that simple or full name. Of several with the same simple name the engine's own is meant, then the
    /// one that stands for itself and not inside another class.
    /// </summary>
    /// <exception cref="FormatException">There is none, or several are left.</exception>
    public static Type Find(string name)
    {
        if (!ByName.ContainsKey(name))
            SearchNewAssemblies();
        if (!ByName.TryGetValue(name, out List<Type>? types))
            throw new FormatException($"There is no component '{name}'");
        if (types.Count == 1)
            return types[0];
        return types.Find(static it => it.Assembly == typeof(Component).Assembly)
            ?? (types.FindAll(static it => !it.IsNested) is [Type only] ? only : null)
            ?? throw new FormatException($"'{name}' can be {string.Join(" or ", types.Select(static it => it.FullName))}: write the full name");
    }

    private static void SearchNewAssemblies()
    {
        string engine = typeof(Component).Assembly.GetName().Name!;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!Searched.Add(assembly) || assembly.GetName().Name != engine && !assembly.GetReferencedAssemblies().Any(it => it.Name == engine))
                continue;
            foreach (Type type in assembly.GetTypes())
                if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters)
                {
                    Add(type.Name, type);
                    Add(type.FullName!, type);
                    if (type.DeclaringType is { } outer)
                        Add($"{outer.Name}.{type.Name}", type);
                }
        }
    }

    private static void Add(string name, Type type)
    {
        if (!ByName.TryGetValue(name, out List<Type>? types))
            ByName[name] = types = [];
        if (!types.Contains(type))
            types.Add(type);
    }
}

using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Kiln;

/// <summary>Component classes by the names that layouts use.</summary>
internal static class ComponentTypes
{
    /// <summary>
    /// Where the classes stand, by their simple names. The program has thousands, of which only those are loaded that a layout names:
    /// loading all of them would take longer than all else before the first picture.
    /// </summary>
    private static readonly Dictionary<string, List<(Module Module, int Token)>> ByName = [];

    private static readonly HashSet<Assembly> Searched = [];

    /// <summary>
    /// The class of that simple or full name. Of several with the same simple name the engine's own is meant, then the
    /// one that stands for itself and not inside another class.
    /// </summary>
    /// <exception cref="FormatException">There is none, or several are left.</exception>
    public static Type Find(string name)
    {
        List<Type> types = Named(name);
        if (types.Count == 0)
        {
            SearchNewAssemblies();
            types = Named(name);
        }
        return types switch
        {
            [] => throw new FormatException($"There is no component '{name}'"),
            [Type only] => only,
            _ => types.Find(static it => it.Assembly == typeof(Component).Assembly)
                ?? (types.FindAll(static it => !it.IsNested) is [Type only] ? only : null)
                ?? throw new FormatException($"'{name}' can be {string.Join(" or ", types.Select(static it => it.FullName))}: write the full name"),
        };
    }

    private static List<Type> Named(string name)
    {
        List<Type> types = [];
        foreach ((Module module, int token) in ByName.GetValueOrDefault(name[(name.LastIndexOfAny(['.', '+']) + 1)..]) ?? [])
        {
            Type type = module.ResolveType(token);
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters
                && (name == type.Name || name == type.FullName || name == $"{type.DeclaringType?.Name}.{type.Name}"))
                types.Add(type);
        }
        return types;
    }

    private static unsafe void SearchNewAssemblies()
    {
        string engine = typeof(Component).Assembly.GetName().Name!;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!Searched.Add(assembly) || assembly.GetName().Name != engine && !assembly.GetReferencedAssemblies().Any(it => it.Name == engine)
                || !assembly.TryGetRawMetadata(out byte* metadata, out int length))
                continue;
            MetadataReader reader = new(metadata, length);
            foreach (TypeDefinitionHandle type in reader.TypeDefinitions)
            {
                string name = reader.GetString(reader.GetTypeDefinition(type).Name);
                if (!ByName.TryGetValue(name, out List<(Module, int)>? places))
                    ByName[name] = places = [];
                places.Add((assembly.ManifestModule, MetadataTokens.GetToken(type)));
            }
        }
    }
}

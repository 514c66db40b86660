using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;

namespace Kiln;

/// <summary>
/// Writes a field or property that is known by name, as fast as if it were written in code: the way there is compiled
/// once for each class.
/// </summary>
internal sealed class FieldWriter
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public;

    private static readonly Dictionary<(Type Owner, string Field, int Count), FieldWriter?> Known = [];
    private static readonly Dictionary<string, (string First, string Others)> Paths = [];
    private static readonly Dictionary<(Type, string), bool> Names = [];
    private static readonly FieldWriter Active = new(static (it, value) => ((SceneObject)it).SetActive(value.X > 0.5f), typeof(bool));
    private static readonly string[] Axes = ["X", "Y", "Z", "W"];

    /// <summary>Values that are rows of numbers, with the names of these.</summary>
    private static readonly Dictionary<Type, string[]> Rows = new()
    {
        [typeof(Vector2)] = ["X", "Y"],
        [typeof(Vector3)] = ["X", "Y", "Z"],
        [typeof(Vector4)] = Axes,
        [typeof(Color)] = ["R", "G", "B", "A"],
        [typeof(Rect)] = ["X", "Y", "Width", "Height"],
    };

    private FieldWriter(Action<object, Vector4> write, Type type)
    {
        Write = write;
        IsStepped = type == typeof(bool) || type.IsEnum;
    }

    public Action<object, Vector4> Write { get; }

    /// <summary>There is nothing between two values.</summary>
    public bool IsStepped { get; }

    /// <summary>Finds what "Node.LocalScale", "Text.Size", "Color.A" or "Active" means on an object.</summary>
    /// <param name="count">How many numbers a value has; a field with more keeps its others.</param>
    /// <param name="owner">The object or component that is to be written to.</param>
    public static FieldWriter? Find(SceneObject target, string field, int count, out EngineObject owner)
    {
        owner = target;
        if (field == "Active")
            return Active;
        (string first, string rest) = Split(field);
        if (first == nameof(SceneObject.Node))
        {
            owner = target.Node;
            return For(target.Node.GetType(), rest, count);
        }
        foreach (Component component in target.ComponentList)
        {
            owner = component;
            if (IsNamed(component.GetType(), first) && For(component.GetType(), rest, count) is { } named)
                return named;
        }
        foreach (Component component in target.ComponentList)
        {
            owner = component;
            if (For(component.GetType(), field, count) is { } any)
                return any;
        }
        return null;
    }

    /// <summary>What stands before the first dot, and what behind it.</summary>
    private static (string First, string Others) Split(string field)
    {
        if (Paths.TryGetValue(field, out (string, string) parts))
            return parts;
        int dot = field.IndexOf('.');
        return Paths[field] = dot < 0 ? (field, "") : (field[..dot], field[(dot + 1)..]);
    }

    /// <summary>Remembers the answers: the runtime makes a type's name anew after every garbage collection.</summary>
    private static bool IsNamed(Type type, string name)
    {
        if (!Names.TryGetValue((type, name), out bool isNamed))
            Names[(type, name)] = isNamed = type.Name == name || type.BaseType is { } parent && IsNamed(parent, name);
        return isNamed;
    }

    private static FieldWriter? For(Type owner, string field, int count)
    {
        if (!Known.TryGetValue((owner, field, count), out FieldWriter? writer))
            Known[(owner, field, count)] = writer = Compile(owner, field, count);
        return writer;
    }

    // Written as IL by hand: expression trees would do the same but hold up the first popup for several frames.
    private static FieldWriter? Compile(Type owner, string field, int count)
    {
        DynamicMethod method = new($"Write {owner.Name}.{field}", null, [typeof(object), typeof(Vector4)], typeof(FieldWriter), skipVisibility: true);
        ILGenerator code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, owner);
        if (Assign(code, owner, field.Split('.'), count) is not { } type)
            return null;
        code.Emit(OpCodes.Ret);
        return new(method.CreateDelegate<Action<object, Vector4>>(), type);
    }

    /// <summary>Writes to a member of what lies on the stack: an object, or the address of a value.</summary>
    /// <returns>The type of the last member; null when there is none that can be written.</returns>
    private static Type? Assign(ILGenerator code, Type owner, ReadOnlySpan<string> path, int count)
    {
        FieldInfo? field = owner.GetField(path[0], Members);
        PropertyInfo? property = field is null ? owner.GetProperty(path[0], Members) : null;
        Type? type = field?.FieldType ?? property?.PropertyType;
        bool isWritable = field is { IsInitOnly: false } || property is { SetMethod.IsPublic: true };
        if (type is null || !isWritable && (path.Length == 1 || type.IsValueType))
            return null;

        if (path.Length == 1)
        {
            if (!Load(count))
                return null;
            Set();
            return type;
        }
        if (!type.IsValueType)
        {
            Get();
            return Assign(code, type, path[1..], count);
        }
        if (field is not null)
        {
            code.Emit(OpCodes.Ldflda, field);
            return Assign(code, type, path[1..], count);
        }
        // A property hands out a copy of its value: change that and put it back.
        LocalBuilder copy = Copy();
        code.Emit(OpCodes.Ldloca, copy);
        Type? last = Assign(code, type, path[1..], count);
        code.Emit(OpCodes.Ldloc, copy);
        Set();
        return last;

        void Get()
        {
            if (field is not null)
                code.Emit(OpCodes.Ldfld, field);
            else
                code.Emit(owner.IsValueType ? OpCodes.Call : OpCodes.Callvirt, property!.GetMethod!);
        }

        void Set()
        {
            if (field is not null)
                code.Emit(OpCodes.Stfld, field);
            else
                code.Emit(owner.IsValueType ? OpCodes.Call : OpCodes.Callvirt, property!.SetMethod!);
        }

        LocalBuilder Copy()
        {
            LocalBuilder copy = code.DeclareLocal(type);
            code.Emit(OpCodes.Dup);
            Get();
            code.Emit(OpCodes.Stloc, copy);
            return copy;
        }

        bool Load(int count)
        {
            if (!Rows.TryGetValue(type, out string[]? names))
                return LoadNumber(code, type);
            LocalBuilder? own = count > 1 && count < names.Length ? Copy() : null;
            for (int i = 0; i < names.Length; i++)
                if (own is null || i < count)
                    LoadAxis(code, count == 1 ? 0 : i);
                else
                {
                    code.Emit(OpCodes.Ldloca, own);
                    if (type.GetField(names[i]) is { } part)
                        code.Emit(OpCodes.Ldfld, part);
                    else
                        code.Emit(OpCodes.Call, type.GetProperty(names[i])!.GetMethod!);
                }
            code.Emit(OpCodes.Newobj, type.GetConstructor([.. names.Select(static _ => typeof(float))])!);
            return true;
        }
    }

    private static bool LoadNumber(ILGenerator code, Type type)
    {
        LoadAxis(code, 0);
        switch (Type.GetTypeCode(type))
        {
            case TypeCode.Boolean:
                code.Emit(OpCodes.Ldc_R4, 0.5f);
                code.Emit(OpCodes.Cgt);
                return true;
            case TypeCode.Single:
                return true;
            case TypeCode.Double:
                code.Emit(OpCodes.Conv_R8);
                return true;
            case TypeCode.Int32:
                code.Emit(OpCodes.Conv_I4);
                return true;
            case TypeCode.Int64:
                code.Emit(OpCodes.Conv_I8);
                return true;
            case TypeCode.Byte:
                code.Emit(OpCodes.Conv_U1);
                return true;
            default:
                return false;
        }
    }

    private static void LoadAxis(ILGenerator code, int index)
    {
        code.Emit(OpCodes.Ldarga_S, (byte)1);
        code.Emit(OpCodes.Ldfld, typeof(Vector4).GetField(Axes[index])!);
    }
}

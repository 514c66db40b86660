using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;

namespace Kiln;

/// <summary>
/// Writes a field or property that is known by name, as fast as if it were written in code: the way there is compiled
/// once for each class.
/// </summary>
internal sealed class FieldWriter
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public;

    private static readonly Dictionary<(Type Owner, string Field, int Count), FieldWriter?> Known = [];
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
            return new(static (it, value) => ((SceneObject)it).SetActive(value.X > 0.5f), typeof(bool));
        string first = field.Split('.')[0], rest = field[Math.Min(first.Length + 1, field.Length)..];
        if (first == nameof(SceneObject.Node))
        {
            owner = target.Node;
            return For(target.Node.GetType(), rest, count);
        }
        foreach (Component component in target.Components)
        {
            owner = component;
            if (IsNamed(component.GetType(), first) && For(component.GetType(), rest, count) is { } named)
                return named;
        }
        foreach (Component component in target.Components)
        {
            owner = component;
            if (For(component.GetType(), field, count) is { } any)
                return any;
        }
        return null;
    }

    private static bool IsNamed(Type? type, string name) => type is not null && (type.Name == name || IsNamed(type.BaseType, name));

    private static FieldWriter? For(Type owner, string field, int count)
    {
        if (!Known.TryGetValue((owner, field, count), out FieldWriter? writer))
            Known[(owner, field, count)] = writer = Compile(owner, field, count);
        return writer;
    }

    private static FieldWriter? Compile(Type owner, string field, int count)
    {
        ParameterExpression target = Expression.Parameter(typeof(object)), value = Expression.Parameter(typeof(Vector4));
        Type type = owner;
        Expression? body = Assign(Expression.Convert(target, owner), field.Split('.'), value, count, ref type);
        return body is null ? null : new(Expression.Lambda<Action<object, Vector4>>(body, target, value).Compile(), type);
    }

    private static Expression? Assign(Expression owner, ReadOnlySpan<string> path, Expression value, int count, ref Type type)
    {
        MemberInfo? info = (MemberInfo?)owner.Type.GetField(path[0], Members) ?? owner.Type.GetProperty(path[0], Members);
        if (info is null)
            return null;
        MemberExpression member = Expression.MakeMemberAccess(owner, info);
        type = member.Type;
        bool isWritable = info is FieldInfo { IsInitOnly: false } or PropertyInfo { SetMethod.IsPublic: true };
        if (path.Length == 1)
            return isWritable && Value(member, value, count) is { } result ? Expression.Assign(member, result) : null;
        if (!member.Type.IsValueType)
            return Assign(member, path[1..], value, count, ref type);

        // A property hands out a copy of its value: change that and put it back.
        ParameterExpression copy = Expression.Variable(member.Type);
        return isWritable && Assign(copy, path[1..], value, count, ref type) is { } change
            ? Expression.Block([copy], Expression.Assign(copy, member), change, Expression.Assign(member, copy))
            : null;
    }

    private static Expression? Value(MemberExpression member, Expression value, int count)
    {
        Type type = member.Type;
        if (Rows.TryGetValue(type, out string[]? names))
        {
            Expression[] parts = [.. names.Select((name, i) => count == 1 ? Axis(value, 0) : i < count ? Axis(value, i) : (Expression)Expression.PropertyOrField(member, name))];
            return Expression.New(type.GetConstructor([.. parts.Select(static part => part.Type)])!, parts);
        }
        if (type == typeof(bool))
            return Expression.GreaterThan(Axis(value, 0), Expression.Constant(0.5f));
        return type.IsEnum || type.IsPrimitive ? Expression.Convert(Axis(value, 0), type) : null;
    }

    private static Expression Axis(Expression value, int index) => Expression.Field(value, Axes[index]);
}

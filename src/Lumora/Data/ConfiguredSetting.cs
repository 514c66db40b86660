/*
 * Reads and writes one setting through an expression tree that names its place, such as () =>
 * Toast.ShowTime, and is never run. Copy remembers the value found first and then stores the
 * configured one; Reset brings the remembered one back. An owner object is looked up anew at each
 * access.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Lumora;

/// <summary>A field or property that takes its value from the game configuration.</summary>
internal sealed class ConfiguredSetting(GameConfig key, Expression<Func<object>> place)
{
    // Numbers are wrapped into an object, texts are one.
    private readonly MemberExpression member = (MemberExpression)(place.Body is UnaryExpression wrapped ? wrapped.Operand : place.Body);
    private object? firstValue;

    public GameConfig Key => key;

    private object? Owner => member.Expression is MemberExpression { Member: PropertyInfo instance } ? instance.GetValue(null) : null;

    private object? Value
    {
        get => member.Member is PropertyInfo property ? property.GetValue(Owner) : ((FieldInfo)member.Member).GetValue(Owner);
        set
        {
            if (member.Member is PropertyInfo property)
                property.SetValue(Owner, value);
            else
                ((FieldInfo)member.Member).SetValue(Owner, value);
        }
    }

    /// <summary>Takes the configured value, if there is one.</summary>
    public void Copy()
    {
        object? current = Value;
        firstValue ??= current;
        // The present value is the fallback, and its type picks the arm; null matches none and
        // throws. The bool and string arms leave no common type, which keeps the numbers from
        // being widened to double.
        Value = current switch
        {
            bool it => ConfigControl.GetSafe(it, key),
            short it => ConfigControl.GetSafe(it, key),
            int it => ConfigControl.GetSafe(it, key),
            long it => ConfigControl.GetSafe(it, key),
            float it => ConfigControl.GetSafe(it, key),
            double it => ConfigControl.GetSafe(it, key),
            string it => ConfigControl.GetSafe(it, key),
            _ => throw new NotSupportedException($"The configuration has no values like {current}"),
        };
    }

    public void Reset()
    {
        if (firstValue is not null)
            Value = firstValue;
        // Forgetting it lets the next Copy remember afresh.
        firstValue = null;
    }
}

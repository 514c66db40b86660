using System.Text.Json.Serialization.Metadata;

namespace Ext;

/// <summary>A member that JSON holds in several members: its rows know neither lists nor records, but "day1" to "day31".</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class SpreadAttribute : Attribute
{
    /// <summary>Puts what JSON has in the place of each such member.</summary>
    public static void Spread(JsonTypeInfo record)
    {
        if (record.Kind != JsonTypeInfoKind.Object)
            return;
        for (int i = record.Properties.Count - 1; i >= 0; i--)
            if (record.Properties[i] is var member
                && member.AttributeProvider?.GetCustomAttributes(typeof(SpreadAttribute), inherit: false) is [SpreadAttribute spread])
            {
                record.Properties.RemoveAt(i);
                spread.Spread(record, member);
            }
    }

    protected abstract void Spread(JsonTypeInfo record, JsonPropertyInfo member);

    /// <summary>Adds a member; it is left out where it is null.</summary>
    protected static void Add(JsonTypeInfo record, Type type, string name, Func<object, object?> get, Action<object, object?> set)
    {
        JsonPropertyInfo part = record.CreateJsonPropertyInfo(type, name);
        (part.Get, part.Set, part.ShouldSerialize) = (get, set, static (_, value) => value is not null);
        record.Properties.Add(part);
    }
}

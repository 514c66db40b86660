using System.Text.Json.Serialization.Metadata;

namespace Ext;

/// <summary>An array whose values JSON holds one by one, from 1 on: "day1", "day2" …</summary>
/// <param name="name">Stands before the number.</param>
/// <param name="count">How many there are, and the length of the array.</param>
public sealed class NumberedAttribute(string name, int count) : SpreadAttribute
{
    protected override void Spread(JsonTypeInfo record, JsonPropertyInfo member)
    {
        Type type = member.PropertyType.GetElementType()!;
        for (int i = 0; i < count; i++)
        {
            int index = i;
            Add(record, type, $"{name}{i + 1}", it => Values(it).GetValue(index), (it, value) => Values(it).SetValue(value, index));
        }

        Array Values(object it)
        {
            if (member.Get!(it) is not Array values || values.Length < count)
                member.Set!(it, values = Array.CreateInstance(type, count));
            return values;
        }
    }
}

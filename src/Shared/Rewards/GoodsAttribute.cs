using System.Text.Json.Serialization.Metadata;

namespace Lumora;

/// <summary>How a table holds <see cref="Goods"/>: its members tell picture, quantity and whatever else. An array has them numbered, from 1 on.</summary>
public sealed class GoodsAttribute : SpreadAttribute
{
    private static readonly Goods Unread = new(PaymentCategory.NONE, 0);

    /// <summary>What the member is called that names an extra resource.</summary>
    public string? Picture { get; init; }

    public string? Quantity { get; init; }

    /// <summary>The kind as the shop numbers it.</summary>
    public string? Kind { get; init; }

    /// <summary>The kind as an item.</summary>
    public string? Item { get; init; }

    /// <summary>How calendars draw it: 1 for cards, whose number is a badge, else 0.</summary>
    public string? Look { get; init; }

    /// <summary>How many an array can have.</summary>
    public int Most { get; init; }

    protected override void Spread(JsonTypeInfo record, JsonPropertyInfo member)
    {
        bool isArray = member.PropertyType.IsArray;
        for (int i = 0; i < (isArray ? Most : 1); i++)
        {
            int index = i;
            AddPart(Quantity, typeof(int?), static it => it.Quantity, static (it, value) => it with { Quantity = (int)value });
            AddPart(Picture, typeof(short?), static it => it.Picture, static (it, value) => it with { Picture = (short)value });
            AddPart(Kind, typeof(int?), static it => (int)it.Kind, static (it, value) => it with { Kind = (PaymentCategory)(int)value });
            AddPart(Item, typeof(int?), static it => GoodsCodes.ItemOf(it.Kind), static (it, value) => it with { Kind = GoodsCodes.KindOfItem((int)value) });
            AddPart(Look, typeof(short?), static it => (short)(GoodsCodes.IsPack(it.Kind) ? 1 : 0), static (it, _) => it);

            void AddPart(string? name, Type type, Func<Goods, object> get, Func<Goods, object, Goods> set)
            {
                if (name is not null)
                    Add(record, type, isArray ? $"{name}{index + 1}" : name, it => Find(it) is { } goods ? get(goods) : null, (it, value) =>
                    {
                        if (value is not null)
                            Put(it, set(Find(it) ?? Unread, value));
                    });
            }

            Goods? Find(object it) => isArray ? ((Goods[])member.Get!(it)!).ElementAtOrDefault(index) : (Goods?)member.Get!(it);

            void Put(object it, Goods goods)
            {
                if (!isArray)
                    member.Set!(it, goods);
                else
                {
                    Goods[] all = (Goods[])member.Get!(it)!;
                    if (all.Length < Most)
                        member.Set!(it, all = [.. all, .. new Goods[Most - all.Length]]);
                    all[index] = goods;
                }
            }
        }
        record.OnDeserialized += it =>
            member.Set!(it, isArray ? ((Goods[])member.Get!(it)!).Select(Finish).OfType<Goods>().ToArray() : Finish((Goods?)member.Get!(it)));
    }

    /// <summary>What has no quantity is nothing; a kind and its picture tell each other.</summary>
    private static Goods? Finish(Goods? read) => read switch
    {
        null or { Quantity: <= 0 } => null,
        { Kind: PaymentCategory.NONE } => read with { Kind = GoodsCodes.KindOf(read.Picture) },
        { Picture: 0 } => read with { Picture = GoodsCodes.PictureOf(read.Kind, read.Quantity) },
        _ => read,
    };
}

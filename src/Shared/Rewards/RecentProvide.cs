namespace Lumora;

/// <summary>One thing that the server has given to the player.</summary>
public sealed class RecentProvide
{
    /// <summary>What it was given for; each reward screen shows its own.</summary>
    public string? tag;

    public PaymentCategory? item;
    public int quantity;

    /// <summary>The things themselves, such as the cards of a pack; their record depends on <see cref="item"/>.</summary>
    public object[]? context;

    public int providableItemCode;
}

namespace Lumora;

/// <summary>What came of the exchange of a card.</summary>
public sealed class ExchangeTheme
{
    public Card? card;
}

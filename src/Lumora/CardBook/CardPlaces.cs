namespace Lumora;

/// <summary>Places of cards side by side, as many as are needed: copies of the first one.</summary>
public sealed class CardPlaces : Component
{
    public CardCollectionView place = null!;

    private readonly List<CardCollectionView> made = [];

    public void Show(IReadOnlyCollection<CardBookControl.CardItem?> cards, bool canLook)
    {
        if (made.Count == 0)
            made.Add(place);
        while (made.Count < cards.Count)
            made.Add(place.Object.Clone(Node).Get<CardCollectionView>()!);
        foreach ((int i, CardCollectionView it) in made.Index())
        {
            it.Object.SetActive(i < cards.Count);
            if (i < cards.Count)
                it.Show(cards.ElementAt(i), canLook);
        }
    }
}

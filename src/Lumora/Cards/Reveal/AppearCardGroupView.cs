using System.Collections;

namespace Lumora;

/// <summary>A page of cards that turn up one after the other, in rows from its upper edge on.</summary>
public sealed class AppearCardGroupView : View
{
    private const float LeaveSeconds = 0.3f;

    /// <summary>Rows, and cards in each.</summary>
    public int rows = 1, columns = 1;

    /// <summary>Of a card, and between two of them.</summary>
    public Vector2 size, gap;

    /// <summary>Seconds between two cards.</summary>
    public float appearTimeInterval = 0.25f;

    /// <summary>The card that is copied for the others.</summary>
    public AppearCardUnitView unit = null!;

    private readonly List<AppearCardUnitView> units = [];
    private int used, appeared;
    private double began;
    private AppearCardUnitView? best;

    public int AppearCardCount => rows * columns;

    /// <summary>Every card is open.</summary>
    public bool IsDone { get; private set; } = true;

    /// <summary>The best card has turned round, if there is one that deserves to be called so.</summary>
    public bool IsBestOpen => best is { IsOpen: true };

    /// <summary>Where it stands, seen from where the page hangs.</summary>
    public Vector2 BestPlace => CanvasNode!.AnchoredPosition + (best?.CanvasNode!.AnchoredPosition ?? default);

    /// <summary>Begins to show these cards.</summary>
    /// <param name="cards">No more than there is room for.</param>
    /// <param name="isSelect">The player has chosen the card, so it is the best one whatever its grade.</param>
    public void Refresh(InventoryControl.CardItem[] cards, bool isSelect)
    {
        Object.SetActive(true);
        InventoryControl.CardItem? top = cards.Where(it => it.Grade >= CardGrade.S || isSelect).MaxBy(static it => (it.Grade, it.Score));
        (best, used, appeared, began, IsDone) = (null, cards.Length, 0, Clock.RealTime, false);
        unit.Object.SetActive(false);
        while (units.Count < used)
            units.Add(unit.Object.Clone().Get<AppearCardUnitView>()!);
        for (int i = 0; i < units.Count; i++)
        {
            units[i].Object.SetActive(i < used);
            if (i >= used)
                continue;
            units[i].ReadyToAppear(ViewControl.GetLargeCardViewData(cards[i]), size, PlaceOf(i), cards[i] == top);
            if (cards[i] == top)
                best = units[i];
        }
        // It is larger than its neighbours.
        best?.Node.MoveToFront();
    }

    /// <summary>Opens all cards now.</summary>
    public void Finish()
    {
        for (; appeared < used; appeared++)
            units[appeared].StartAppear();
        for (int i = 0; i < used; i++)
            units[i].Finish();
    }

    /// <summary>A task that ends when the cards have gone upwards.</summary>
    public IEnumerator Leave()
    {
        for (int i = 0; i < used; i++)
            units[i].StartLeave(i);
        yield return Until.Seconds(LeaveSeconds);
        Close();
    }

    public void Close() => Object.SetActive(false);

    protected override void Update()
    {
        if (IsDone)
            return;
        for (; appeared < used && Clock.RealTime - began >= appeared * appearTimeInterval; appeared++)
        {
            SoundFx.Play(AssetControl.SOUND_CARDRECIEVE);
            units[appeared].StartAppear();
        }
        for (int i = 0; i < used; i++)
            if (!units[i].IsAppearComplete)
                return;
        IsDone = true;
        for (int i = 0; i < used; i++)
            units[i].StartLoop();
    }

    /// <summary>Every row stands in the middle.</summary>
    private Vector2 PlaceOf(int index)
    {
        int inRow = Math.Min(used - index / columns * columns, columns);
        Vector2 step = size + gap;
        return new((index % columns - (inRow - 1) / 2f) * step.X, -size.Y / 2 - index / columns * step.Y);
    }
}

using GroupItem = Lumora.InventoryControl.GroupItem;

namespace Lumora;

/// <summary>The decks, one page for each, and what the one in sight is worth.</summary>
public sealed class InvenGroupView : View
{
    public enum EVENT
    {
        /// <summary>The argument is the place in the deck.</summary>
        Item,
        AutoEquip,
        SelectSubGroup,
        Help,
        AllUnequip = 6,
        SelectTheme,
        SelectMusic,

        /// <summary>Another page has come to rest; the argument is its index.</summary>
        Page,
    }

    private const float PageSeconds = 0.3f;

    public RecyclingList pages = null!;
    public Text count = null!;
    public Button[] arrows = [];

    public GradeMark grade = null!;
    public RollingNumber gradeScore = null!;
    public Text themeName = null!, themeLevel = null!;

    /// <summary>More of the deck, as long as no card takes its place.</summary>
    public SceneObject details = null!;
    public Image picture = null!, emblem = null!;
    public Text groupName = null!, members = null!;
    public CardThemeInfoView themeSteps = null!;
    public SceneObject selectSubGroup = null!, help = null!;

    private int page;

    /// <summary>Whose place in the deck the player works on.</summary>
    public ArtistControl.Data? Selected { get; set; }

    /// <param name="decks">One for each page.</param>
    public void SetData(IReadOnlyList<GroupItem> decks)
    {
        pages.Show(decks);
        foreach (Button arrow in arrows)
            arrow.Interactable = decks.Count > 1;
    }

    /// <param name="index">The page of the deck.</param>
    /// <param name="deck">What it shows.</param>
    public void ShowDeck(int index, GroupItem deck)
    {
        page = index;
        pages.JumpTo(page);
        pages.Refresh();
        count.Value = $"{page + 1} / {pages.Count}";

        int bonus = deck.GradeBonusValue + deck.ThemeMemberCountBonusValue;
        grade.Show(deck.GradeCode < 0 ? CardGrade.NON : (CardGrade)deck.GradeCode, 0, false);
        gradeScore.Value = bonus;
        ThemeControl.Data? set = deck.ThemeLevel > 0 ? ThemeControl.Find(deck.ThemeCode) : null;
        themeName.Value = set?.Name ?? LocaleControl.GetString(50103003);
        themeLevel.Value = set is null ? "" : $"Lv {deck.ThemeLevel}";

        DeliveredPicture.On(picture).Show(deck.Group?.BestCardbookImage);
        DeliveredPicture.On(emblem).Show(deck.GroupEmblemPath);
        groupName.Value = deck.Group?.Name ?? "";
        members.Value = string.Join("  ", (deck.Group?.Summary ?? []).Select(static it => LocaleControl.GetString(TextCodes.Positions + (int)it)));
        themeSteps.Refresh(deck.CardItemList.Length, deck.ThemeLevel);
        selectSubGroup.SetActive(deck.Group?.MajorGroupCode > 0);
    }

    protected override void Awake()
    {
        base.Awake();
        pages.Rested += () =>
        {
            if (pages.MiddleIndex is >= 0 and var index && index != page)
                DoEvent(EVENT.Page, page = index);
        };
    }

    /// <summary>Where the card of a member lies in the deck that is seen.</summary>
    public CanvasNode? PlaceOf(int member) => pages.CellAt(page)?.Get<InvenGroupItemView>()!.slots[member].CanvasNode;

    /// <summary>A member was pressed. Its deck may have been pulled aside, and comes into the middle first.</summary>
    internal void Press(InvenGroupItemView deck, int member)
    {
        int index = Enumerable.Range(0, pages.Count).First(it => pages.CellAt(it) == deck.Object);
        if (index != page)
            DoEvent(EVENT.Page, page = index);
        DoEvent(EVENT.Item, member);
    }

    // Called by the layout.
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);

    private void OnTurn(int by) => pages.JumpTo((pages.MiddleIndex + by + pages.Count) % Math.Max(pages.Count, 1), PageSeconds);
}

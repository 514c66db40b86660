using LiveThemeItem = Lumora.LiveThemeControl.LiveThemeItem;
using ThemeCardItem = Lumora.LiveThemeControl.ThemeCardItem;

namespace Lumora;

/// <summary>The book of live themes: two on a double page. A card that is touched opens over the page beside its theme.</summary>
public sealed class LiveThemeBookView : SceneView
{
    public enum EVENT
    {
        Group,
        Store,
        CardBook,
        PreviewMyCard,
        LiveMode,

        /// <summary>The argument is the holder.</summary>
        Card,

        /// <summary>The argument is the half of a page.</summary>
        Leader,
        Equip,
        Background,

        /// <summary>At the background of the card.</summary>
        Look,
    }

    private const float SecondsOfTurn = 0.35f;

    /// <summary>Buttons beside the whole book, and those beside one card.</summary>
    public SceneObject[] ofBook = [], ofCard = [];
    public SceneObject liveModeButton = null!;

    public Text groupName = null!;

    public AnimationPlayer book = null!;
    public RecyclingList pages = null!;
    public SceneObject detail = null!, touched = null!;
    public LiveThemeSelectView themeSelectView = null!;

    /// <summary>The theme of the open card, always at the left.</summary>
    public LiveThemeItemView touchedPage = null!;
    public FlyingCard flight = null!;

    public SceneObject leftButton = null!, rightButton = null!;
    public Text page = null!, pageCount = null!;

    private int shownPage = -1;
    private bool isRight;

    /// <summary>One card is looked at.</summary>
    public bool IsOpen { get; private set; }

    private int Page => Math.Max(pages.MiddleIndex, 0);

    /// <summary>Begins with the first page again.</summary>
    public void Show(IReadOnlyList<LiveThemeItem> themes)
    {
        pages.Show([.. themes.Chunk(2)], toStart: true);
        ShowPage();
    }

    /// <summary>The leader has changed.</summary>
    public void ShowLeader(LiveThemeItemView pressed)
    {
        foreach (LiveThemeItemView half in Object.GetAllInChildren<LiveThemeItemView>())
            half.ShowLeader(isNew: half == pressed);
    }

    public void Open(LiveThemeHolder pressed, ThemeCardItem card)
    {
        LiveThemeItemView half = pressed.Object.GetInParents<LiveThemeItemView>()!;
        if (!IsOpen)
        {
            isRight = half.CanvasNode!.WorldRect.Center.X > 0;
            SetOpen(true);
            detail.SetActive(true);
            touched.SetActive(true);
            book.Play(isRight ? "Right" : "Left");
        }
        touchedPage.Show(half.Theme, card.CardID);
        themeSelectView.Refresh(card);
        liveModeButton.SetActive(card.IsHave);
        // The large card comes when the small one has grown into its place.
        themeSelectView.card.Object.SetActive(false);
        Fly(card, pressed.card.CanvasNode!, themeSelectView.card.CanvasNode!, () => themeSelectView.card.Object.SetActive(true));
    }

    public void Close(ThemeCardItem card)
    {
        SetOpen(false);
        themeSelectView.card.Object.SetActive(false);
        book.Play(isRight ? "RightBack" : "LeftBack");
        Fly(card, themeSelectView.card.CanvasNode!, touchedPage.PlaceOf(card)!, () =>
        {
            if (IsOpen)
                return;
            detail.SetActive(false);
            touched.SetActive(false);
        });
    }

    protected override void Update()
    {
        if (Page != shownPage)
        {
            SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
            ShowPage();
        }
    }

    private void Fly(ThemeCardItem card, CanvasNode from, CanvasNode to, Action arrived)
    {
        flight.Object.Get<LiveThemeCardView>()!.Refresh(ViewControl.GetSmallLiveThemeViewData(card));
        flight.Fly(from, to, arrived);
    }

    private void SetOpen(bool isOpen)
    {
        IsOpen = isOpen;
        pages.Enabled = !isOpen;
        foreach (SceneObject it in ofBook)
            it.SetActive(!isOpen);
        foreach (SceneObject it in ofCard)
            it.SetActive(isOpen);
        liveModeButton.SetActive(isOpen);
        ShowPage();
    }

    private void ShowPage()
    {
        shownPage = Page;
        page.SetNumber(shownPage + 1);
        pageCount.Value = $"/ {Math.Max(pages.Count, 1)}";
        leftButton.SetActive(!IsOpen && shownPage > 0);
        rightButton.SetActive(!IsOpen && shownPage < pages.Count - 1);
    }

    // Called by the layout.
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);

    private void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);

    private void OnTurn(int step)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        pages.JumpTo(Page + step, SecondsOfTurn);
    }

    private void OnCard(SceneObject pressed) => DoEvent(EVENT.Card, pressed.Get<LiveThemeHolder>());

    private void OnLeader(SceneObject pressed) => DoEvent(EVENT.Leader, pressed.GetInParents<LiveThemeItemView>());
}

using System.Collections;

namespace Lumora;

/// <summary>The shop: the menus at the left, and beside them the page of the one that is chosen.</summary>
public sealed class StorePopup : Popup<StorePopup.Params>
{
    /// <summary>The pages.</summary>
    public enum TYPE
    {
        None = -1,
        NewBanner,
        Recommend,
        Diamond,
        CardPack,
        RhythmPoint,
        Headphone,
        InvenExpand,
        Special,
        MyStore,
        BGStore,
        ArtistPack,
        PopupStore,
        SelectCard,
        Mic,
    }

    public new sealed class Params : Popup.Params
    {
        /// <summary>The one that is shown first.</summary>
        public StoreMenuControl.Data menu = null!;

        /// <summary>The only kind of special offers that this visit is about; MAX for all.</summary>
        public PaymentCategory onlyCategory = PaymentCategory.MAX;
    }

    private const float PointsWidth = 208, SecondsOfNews = 5;

    /// <summary>Four of these fill the page; beside the points there is room for three as the layout has them.</summary>
    private const float NarrowCell = 228;

    /// <summary>Puts a single product into the middle of the page.</summary>
    private const float AloneInset = 360;

    /// <summary>The text with the address of the page that tells the chances.</summary>
    private const int Rates = 100000000;

    /// <summary>The menus by their groups; as many as there ever were.</summary>
    public StoreMenuGroupView[] groups = [];
    public PointRewardItemView pointRewards = null!;

    /// <summary>What most pages show.</summary>
    public RecyclingList cells = null!;

    /// <summary>The first page.</summary>
    public Carousel news = null!;
    public MyLobbyOffersView backgrounds = null!;
    public ArtistPackView artistPacks = null!;
    public SceneObject nothing = null!;

    /// <summary>Links below the page: what the player's own shop is, the offers that show themselves, the chances of what is drawn.</summary>
    public SceneObject about = null!, offers = null!, rates = null!;
    public FreeGiftButton gift = null!;

    /// <summary>The page of the player's own shop.</summary>
    public MyStoreView myStore = null!;

    /// <summary>Currencies that the row of balances has no room for, and what closes them again.</summary>
    public DropMenu payMenu = null!;
    public Toggle payMore = null!;
    public SceneObject outside = null!;

    private StoreMenuControl.Data chosen = null!;
    private DateTime nextChange;

    /// <summary>The page has just opened with a point reward that an earlier visit has left.</summary>
    private bool hasReward;

    public TYPE Page => chosen.StoreType;

    /// <summary>Turns to the page of a menu.</summary>
    public void SetState(StoreMenuControl.Data menu)
    {
        menu.MarkSeen();
        chosen = menu;
        hasReward = menu.PointRewards.Exists(static it => it.IsReached);
        ShowPage(toStart: true);
    }

    /// <summary>The same for the first menu of a page.</summary>
    public void SetState(TYPE page)
    {
        if (StoreMenuControl.FirstOf(page) is { } menu)
            SetState(menu);
    }

    /// <summary>The same for a player who is led there, perhaps from something that one of the pages has opened: it would hide the other one.</summary>
    public void Lead(StoreMenuControl.Data menu)
    {
        foreach (Popup inFront in Opened.Reverse().TakeWhile(it => it != this).ToArray())
            inFront.Close();
        SetState(menu);
    }

    /// <summary>What is open over the page closes first.</summary>
    public override void OnBack()
    {
        if (payMore.IsOn)
        {
            SoundFx.Play(CloseSound);
            OnPayCancel();
        }
        else
            base.OnBack();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        this.Listen<string, object[]>("com.vexmoor.store.refreshmenuItems", _ =>
        {
            if (IsOpened)
                ShowMenus();
        });
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        SetState(Given.menu);
    }

    protected override void OnClose() => MyLobbyOffersView.Leave();

    protected override void Update()
    {
        if (!IsOpened)
            return;
        if (hasReward && Focused == this && !IsAside)
        {
            hasReward = false;
            StartTask(GiveReward());
        }
        if (TimeControl.CurrentTime < nextChange)
            return;
        nextChange = DateTime.MaxValue;
        StartTask(Renew());
    }

    /// <summary>Something has come or gone, or another day has begun.</summary>
    private IEnumerator Renew()
    {
        yield return Flow.Run<bool>(static _ => StoreControl.RefreshCounts());
        // Whoever looks at the own shop is told of it there.
        if (Page != TYPE.MyStore)
            yield return MyStoreInfoControl.Renew();
        ShowPage(toStart: false);
    }

    private void ShowPage(bool toStart)
    {
        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        nextChange = StoreMenuControl.NextChange(chosen.StoreType) is var change && change < midnight ? change : midnight;
        gift.Show();
        TYPE page = chosen.StoreType;
        bool hasProducts = page is not (TYPE.NewBanner or TYPE.BGStore or TYPE.ArtistPack or TYPE.MyStore);
        List<StoreProduct> products = chosen.Products;
        if (Given.onlyCategory != PaymentCategory.MAX && chosen.StoreType == TYPE.Special)
            products.RemoveAll(it => it is SpecialStoreControl.Data offer && offer.Category != Given.onlyCategory);

        news.Object.SetActive(page == TYPE.NewBanner);
        cells.Object.SetActive(hasProducts);
        backgrounds.Object.SetActive(page == TYPE.BGStore);
        myStore.Object.SetActive(page == TYPE.MyStore);
        artistPacks.Object.SetActive(page == TYPE.ArtistPack);
        about.SetActive(page == TYPE.MyStore);
        offers.SetActive(PopupListStoreControl.HasOffers);
        rates.SetActive(page is not (TYPE.BGStore or TYPE.ArtistPack));
        if (page == TYPE.BGStore && toStart)
            backgrounds.Open();
        if (page == TYPE.ArtistPack)
            artistPacks.Show(chosen, toStart);
        if (page == TYPE.MyStore)
            myStore.Show();
        pointRewards.Show(chosen);
        cells.CanvasNode!.OffsetMin = cells.CanvasNode.OffsetMin with
        {
            X = pointRewards.Object.ActiveSelf ? PointsWidth : page == TYPE.InvenExpand ? AloneInset : 0,
        };
        cells.CellSize = cells.CanvasNode.OffsetMin.X > 0 ? null : static _ => NarrowCell;
        if (page == TYPE.NewBanner)
            news.Show([.. StoreNewsControl.DisplayList.Chunk(StoreNewsPageView.Banners)], SecondsOfNews);
        else if (hasProducts)
            cells.Show(StoreMatrixCellView.CellsOf(products), toStart);
        nothing.SetActive(hasProducts && products.Count == 0);
        // What the page shows is no longer new.
        ShowMenus();
    }

    private void ShowMenus()
    {
        List<StoreMenuControl.Group> all = StoreMenuControl.Groups;
        while (groups.Length < all.Count)
            groups = [.. groups, groups[0].Object.Clone(groups[0].Node.Parent).Get<StoreMenuGroupView>()!];
        for (int i = 0; i < groups.Length; i++)
        {
            groups[i].Object.SetActive(i < all.Count);
            if (i < all.Count)
                groups[i].Show(all[i], chosen);
        }
    }

    private void Choose(StoreMenuControl.Data menu)
    {
        if (menu == chosen)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetState(menu);
        if (menu.StoreType == TYPE.BGStore)
            StepAside(static done => HelpAssist.Open(HelpControl.STATE.Store_LobbyBG, done));
    }

    private IEnumerator Buy(StoreProduct product)
    {
        Flow<int> purchase = product.Buy();
        yield return StepAside(purchase);
        // Others may have bought the last one meanwhile.
        if (purchase.Answer == ResponseCode.NOT_AVAILABLE_PRODUCT)
            yield return LoadingIndicator.While(Store.getLimitedBuyCount(null));
        if (purchase.Answer == GameControl.Succeeded && product is RecommendStoreControl.Data { PointReward: not null })
            yield return StartTask(GiveReward());
        else
            ShowPage(toStart: false);
    }

    private IEnumerator GiveReward()
    {
        yield return StepAside(PointRewardAssist.Open());
        ShowPage(toStart: false);
    }

    private IEnumerator Use(SpecialStoreControl.Data offer)
    {
        yield return StepAside(offer.Use());
        ShowPage(toStart: false);
    }

    private IEnumerator TakeGift()
    {
        yield return StepAside(ADAssist.OfferInStore(ADType.Lobby));
        ShowPage(toStart: false);
    }

    private IEnumerator ShowOffers()
    {
        yield return StepAside(Flow.Of<bool>(static done => PopupListStoreAssist.Open(done, notice: false, isConnect: true, isEndAttendance: false,
            (AttendanceType)UserControl.UserType)));
        ShowPage(toStart: false);
    }

    private IEnumerator ShowDetails(StoreProduct product, bool isForSale)
    {
        PopupAnswer details = product.ShowDetails(isForSale);
        yield return StepAside(details);
        if (details.IsOk && product.IsPack)
            yield return StartTask(Buy(product));
    }

    // Called by the layout.

    private void OnGroup(SceneObject pressed)
    {
        StoreMenuGroupView group = pressed.GetInParents<StoreMenuGroupView>()!;
        if (!group.openBox.ActiveSelf)
            Choose(group.First);
    }

    private void OnMenu(SceneObject pressed) => Choose(pressed.GetInParents<StoreMenuItemView>()!.Menu);

    private void OnPayMore(bool isOpen)
    {
        if (isOpen)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        payMenu.Show(isOpen);
        outside.SetActive(isOpen);
    }

    private void OnPayCancel() => payMore.IsOn = false;

    private void OnBalance(TYPE page)
    {
        OnPayCancel();
        if (StoreMenuControl.FirstOf(page) is { } menu)
            Choose(menu);
    }

    private void OnBanner(SceneObject pressed)
    {
        short linked = pressed.GetInParents<StoreNewCellView>()!.Banner.LinkedStore;
        if (linked == (short)StoreMenuControl.STORECODE.PopupStore)
            OnOffers();
        else if (StoreMenuControl.Find(linked) is { IsShown: true } menu)
            Choose(menu);
    }

    private void OnBuy(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Buy(pressed.GetInParents<StoreItem>()!.Product));
    }

    private void OnUse(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Use((SpecialStoreControl.Data)pressed.GetInParents<StoreItem>()!.Product));
    }

    private void OnRates()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        WebviewManager.Open(LocalServer.Resolve(LocaleControl.GetString(Rates)));
    }

    private void OnAbout()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (MyStoreInfoControl.DisplayData is { } period)
            StepAside(done => ViewControl.OpenLocalePopup(PopupCodes.STORE_MYSTORE_HELP, period.DescLocale, _ => done()));
    }

    private void OnOffers()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(ShowOffers());
    }

    private void OnGift()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(TakeGift());
    }

    private void OnDetails(SceneObject pressed)
    {
        StoreItem item = pressed.GetInParents<StoreItem>()!;
        if (!item.Product.HasDetails)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(ShowDetails(item.Product, item.btnBuy.Interactable));
    }
}

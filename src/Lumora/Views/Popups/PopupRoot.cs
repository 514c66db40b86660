namespace com.vexmoor.project.app.view.popup;

/// <summary>The layer that holds all popups, and the place to close or hide many at once.</summary>
public sealed class PopupRoot : View
{
    private readonly List<Popup> popupList = [];

    /// <summary>Holds the popups that must lie over all others.</summary>
    public Canvas? foremostCanvas;

    [field: LayoutField(Optional = true)]
    public SpritesComponent? IconSprites { get; set; }

    /// <summary>The signs of the currencies, in the order of <see cref="PaymentCategoryControl.PaymentCash.TYPE"/>.</summary>
    [field: LayoutField(Optional = true)]
    public SpritesComponent? CashSprites { get; set; }

    public static PopupRoot? Instance { get; private set; }

    public Canvas? ForemostCanvas => foremostCanvas;

    public CanvasNode? ForemostCanvasTrans => foremostCanvas?.CanvasNode;

    public void AddPopup(Popup popup) => popupList.Add(popup);

    public void RemovePopup(Popup popup) => popupList.Remove(popup);

    public bool IsPopup() => popupList.Count > 0;

    /// <summary>The shop itself is open, not something derived from it.</summary>
    public bool ExistStore() => popupList.Exists(static it => it.GetType() == typeof(StorePopup));

    /// <summary>Closes all popups, the front-most first; what their answers open stays.</summary>
    public void ClosePopupForce() => CloseWhere(static _ => true);

    /// <summary>Closes all popups but those of one kind.</summary>
    public void ClosePopupForce_Except<T>() => CloseWhere(static it => it is not T);

    /// <summary>Closes the first popup of one kind.</summary>
    public void ClosePopupForce_Target<T>() => popupList.Find(static it => it is T)?.Close();

    public void HideAllPopup() => popupList.ForEach(static it => it.Hide());

    public void ShowAllPopup() => popupList.ForEach(static it => it.Show());

    /// <summary>The news of the lobby are open, with one other popup at most.</summary>
    public bool IsShowEventBannerPopup() => popupList.Count is 1 or 2 && popupList.Exists(static it => it is EventBannersPopup);

    /// <summary>Draws the layer over its siblings when a popup of that kind is open.</summary>
    public void ChangeDepthPopup(Popup p)
    {
        if (popupList.Exists(it => it.GetType() == p.GetType()))
            Node.MoveToFront();
    }

    public void OnKeyDown(Key key)
    {
        foreach (Popup popup in popupList.ToArray())
            if (popup.IsActivate)
                popup.OnKeyDown(key);
    }

    protected override void Awake() => Instance = this;

    protected override void Start() => Popup.WarmUp();

    protected override void LateUpdate()
    {
        float light = 1;
        for (int i = Popup.Opened.Count - 1; i >= 0; i--)
            Popup.Opened[i].veil?.Share(ref light);
    }

    protected override void OnDestroy()
    {
        if (Instance != this)
            return;
        Instance = null;
        Popup.Purge();
    }

    private void CloseWhere(Predicate<Popup> isMeant)
    {
        // An answer may close further popups, so the place can lie beyond the end.
        for (int i = popupList.Count - 1; i >= 0; i--)
            if (i < popupList.Count && isMeant(popupList[i]))
                popupList[i].Close();
    }
}

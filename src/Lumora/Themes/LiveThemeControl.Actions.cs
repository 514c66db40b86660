namespace Lumora;

// What the player gets and does; the server is asked first. Callbacks get 1000, or why nothing has changed.
public static partial class LiveThemeControl
{
    public static void SetLeader(Action<int>? callback, short themeCode, bool isSet) =>
        LiveTheme.setLeader(Changing(callback, () => LiveThemeLeaderCode = isSet ? themeCode : (short)-1), themeCode, isSet);

    /// <summary>Puts a card in the place of its artist, where another one may stand, or takes it away.</summary>
    /// <param name="callback">Told the result.</param>
    /// <param name="cardCode">A card that the player has.</param>
    /// <param name="isEquip">False takes it away.</param>
    public static void Equip(Action<int>? callback, short cardCode, bool isEquip)
    {
        ThemeCardItem card = LiveThemeCardMap[cardCode];
        LiveTheme.equip(Changing(callback, () =>
        {
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(it => it.ArtistID == card.ArtistID))
                other.IsEquip = isEquip && other == card;
        }), card.ObjectID, isEquip);
    }

    /// <summary>Shows a card behind the songs of its group, in place of any other, or no longer.</summary>
    /// <param name="callback">Told the result.</param>
    /// <param name="cardCode">A card that the player has.</param>
    /// <param name="isApply">False takes it away.</param>
    public static void ApplyBackground(Action<int>? callback, short cardCode, bool isApply)
    {
        ThemeCardItem card = LiveThemeCardMap[cardCode];
        LiveTheme.applyBackground(Changing(callback, () =>
        {
            foreach (ThemeCardItem other in LiveThemeCardMap.Values.Where(it => it.GroupCode == card.GroupCode))
                other.IsBackground = isApply && other == card;
        }), card.ObjectID, isApply);
    }

    /// <summary>The player has got a card.</summary>
    public static void AddLiveThemeCard(LiveThemeCardContext card)
    {
        if (FindSlot(card.code) is not { IsHave: false } slot)
            return;
        slot.Own(new() { objectID = card.objectID, cardID = card.code });
        slot.IsNew = true;
        LiveThemeCardMap[card.code] = slot;
        CardListCompare();
        TellNew();
    }

    /// <summary>The player may hear another sound.</summary>
    public static void AddLiveThemeSound(short code) => Add(LiveThemeSoundList, code, LiveThemeCardDataControl.FindAsSoundID(code));

    /// <summary>The player may watch another movie.</summary>
    public static void AddLiveThemeVideo(short code) => Add(LiveThemeLivePhotoList, code, LiveThemeCardDataControl.FindAsVideoID(code));

    /// <summary>The player has got a card: it enters the book and is shown.</summary>
    /// <param name="card">The card.</param>
    /// <param name="texts">The words of its popup.</param>
    /// <param name="callback">Runs in any case.</param>
    public static void ShowNewCard(LiveThemeCardContext card, ProvideControl.Param texts, Action? callback)
    {
        AddLiveThemeCard(card);
        if (FindToThemeCardItem(card.code) is not { } item)
        {
            callback?.Invoke();
            return;
        }
        ViewControl.OpenPopup("Custom/Popup_LiveThemeCard_Get", new LiveThemeCardGetPopup.Params
        {
            icon = texts.icon,
            title = texts.title,
            btnOkText = texts.btnOkText,
            cardParam = ViewControl.GetLargeLiveThemeViewData(item),
            whose = $"{item.LiveThemeCard.ArtistData?.Name}  {item.LiveThemeCard.LiveTheme?.LocaleName}",
        }, (_, _) => callback?.Invoke());
    }

    private static void Add(List<short> owned, short code, LiveThemeCardDataControl.Data? card)
    {
        if (!IsOpened || card is null || owned.Contains(code))
            return;
        owned.Add(code);
        TellNew();
    }

    private static void TellNew()
    {
        IsNew = true;
        BroadcastTunnel<string, object[]>.Notify(GetKey, null);
    }

    private static Action<NetworkHandler> Changing(Action<int>? callback, Action change) => handle =>
    {
        if (handle.isSucceed && IsOpened)
        {
            change();
            InventoryControl.SetLiveThemeData();
        }
        callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : handle.code);
    };
}

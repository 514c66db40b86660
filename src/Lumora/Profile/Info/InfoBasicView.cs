/*
 * Fills the card part of a player's page from a PlayerPage. Refresh is the way in: it sets face,
 * name, league and arena mark itself and hands message, leading card and card set to ShowStatus,
 * ShowCard and ShowSet. Where nothing was chosen, these hide the element and put a default in its
 * place, but on the player's own page alone. The two bar colours can also be set by themselves,
 * without a whole Refresh. A press on the edit button goes up to the enclosing InfoPopup.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The card by which a player presents themselves.</summary>
public sealed class InfoBasicView : View
{
    /// <summary>What a player who has chosen no colour has.</summary>
    private static readonly Color NoColor = Color.Black;

    public Profile profile = null!;
    public NickName nickname = null!;

    /// <summary>Only on the player's own.</summary>
    public Text objectId = null!;
    public SceneObject btnEdit = null!;
    public LeagueClassView leagueClass = null!;
    public Text className = null!;
    public SceneObject arena = null!;

    /// <summary>Grows with the message, up to a width in which it runs.</summary>
    public CanvasNode status = null!;
    public FlowTitle statusDesc = null!;

    public CardSmallView mainCard = null!;
    public Text mainCardArtistName = null!, mainCardThemeName = null!;
    public SceneObject mainBg = null!;
    public Image mainBgImg = null!;
    public Text mainThemeName = null!;

    /// <summary>What stands where nothing was chosen; the words are for the player alone.</summary>
    public SceneObject statusDefault = null!, mainCardDefault = null!, mainBgDefault = null!, mainThemeDefault = null!;

    /// <summary>The cards of the set. The lower row is only used when they don't fit into the upper one, and then all are smaller.</summary>
    public CardSmallView[] mainThemeCardListTop = [], mainThemeCardListBottom = [];
    public CanvasNode topRow = null!, bottomRow = null!;
    /// <summary>
    /// Scale of both rows when the set is split; a set that fits into the upper row is shown at 1.
    /// </summary>
    public float smallRows = 0.478f;

    public Graphic topInfoBg = null!, bottomInfoBg = null!;

    /// <summary>
    /// The padding is added to the width of the message, and nameWidth is handed to the nickname as
    /// its limit.
    /// </summary>
    public float statusPadding = 48, nameWidth = 330;

    /// <summary>
    /// Kept in the button's own active state, so InfoPopup can hide it for a picture and bring it
    /// back.
    /// </summary>
    public bool EditVisible { get => btnEdit.ActiveSelf; set => btnEdit.SetActive(value); }

    public void Refresh(PlayerPage page)
    {
        User user = page.User;
        profile.UpdateFace(ViewControl.ToProfilePath(user.profileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(user.nickname, user.specialUserCode), checkFontSize: true, nameWidth);
        // For another player the text is emptied as well as hidden, so their ID does not linger in
        // the layout.
        objectId.Value = page.IsMe ? string.Create(CultureInfo.InvariantCulture, $"USER ID: {user.objectID}") : "";
        objectId.Object.SetActive(page.IsMe);
        EditVisible = page.IsMe;
        // The number of the league is the index itself, so renumbering LeagueWeeklyClass changes
        // which look is picked here.
        leagueClass.Index = (int)page.League;
        className.Value = LeagueWeeklyRewardControl.GetClassName(page.League);
        arena.SetActive(page.IsArena);

        ShowStatus(page.Info.stateMsg ?? "", page.IsMe);
        ShowCard(page.Info.repCardInfo, page.IsMe);
        // A player without a choice is looked up as -1. When nothing is found, mainBg goes off and
        // the default comes on for the player's own page.
        LobbyBgDataControl.Data? background = LobbyBgDataControl.Find(page.Info.repLobbyBgCode ?? -1);
        DeliveredPicture.On(mainBgImg).Show(background?.BgImageSmall);
        mainBg.SetActive(background is not null);
        mainBgDefault.SetActive(background is null && page.IsMe);
        ShowSet(page);
        // The codes are kept without their leading sign, which ToColor puts before them: "6434e6"
        // is parsed as "#6434e6".
        RefreshTopColor(ToColor(page.Info.uiColorTop));
        RefreshBottomColor(ToColor(page.Info.uiColorBottom));
    }

    public void RefreshTopColor(Color color) => topInfoBg.Color = color;

    public void RefreshBottomColor(Color color) => bottomInfoBg.Color = color;

    /// <summary>Black for a text that is none.</summary>
    public static Color ToColor(string? code) => Color32.TryParse($"#{code}", out Color32 color) ? color : NoColor;

    private void ShowStatus(string message, bool isMe)
    {
        statusDesc.SetText(message);
        // The text must be set before this, since its preferred width is measured here. With a
        // padding of 48 and a limit of 500, a message 200 wide gives 248, and one 700 wide gives
        // 548 and runs inside it. The height stays as it is.
        status.SetSize(new(Math.Min(statusDesc.firstText.PreferredWidth, statusDesc.limitWidth) + statusPadding, status.Size.Y));
        status.Object.SetActive(message.Length > 0);
        statusDefault.SetActive(message.Length == 0 && isMe);
    }

    private void ShowCard(CardInfo? leader, bool isMe)
    {
        // No leader is looked up as 0. A card whose group is gone counts as not chosen, so the
        // default appears for it too.
        CardControl.Data? card = Available(CardControl.Find(leader?.cardID ?? 0));
        mainCard.Object.SetActive(card is not null);
        // Reading leader without a check relies on Find giving nothing for 0: a card that was
        // found then implies a leader.
        if (card is not null)
            mainCard.Refresh(ViewControl.SetCardSmall(card, (CardGrade)leader!.cardGrade, leader.cardLevel));
        mainCardArtistName.Value = card?.Artist?.Name ?? "";
        mainCardThemeName.Value = card?.Theme?.Name ?? "";
        mainCardDefault.SetActive(card is null && isMe);
    }

    private void ShowSet(PlayerPage page)
    {
        // The cards of the chosen theme in the order of their artists. Cards of a group that is
        // gone are dropped, and so are those of the special artist, but these only in themes that
        // SpecialSetList names. What is left here sets both the total in the title and the places
        // in the rows.
        CardControl.Data[] set =
        [
            .. CardControl.FindThemeToCardList(page.Info.repThemeCode ?? -1).Where(static it => Available(it) is not null)
                .Where(static it => it.ArtistCode != ArtistControl.SpecialArtistCode || !ThemeControl.SpecialSetList.Contains(it.ThemeCode))
                .OrderBy(static it => it.Artist?.Index),
        ];
        // Of several entries with the same cardID the first is kept; without DistinctBy,
        // ToDictionary would throw on the second.
        Dictionary<int, CardInfo> owned = (page.Info.repThemeCardList ?? []).DistinctBy(static it => it.cardID).ToDictionary(static it => it.cardID);
        // Counts over the set and not over the owned cards, so an owned card that was filtered out
        // above cannot push the count past the total. Three owned of five reads "3 / 5" after the
        // theme's name.
        mainThemeName.Value = set.Length == 0 ? "" : $"{set[0].Theme?.Name} {set.Count(it => owned.ContainsKey(it.Code))} / {set.Length}";
        mainThemeDefault.SetActive(set.Length == 0 && page.IsMe);

        bool isLong = set.Length > mainThemeCardListTop.Length;
        // Rounds up, so the odd card goes to the upper row: with 5 places above, 7 cards become 4
        // and 3, while 5 cards stay in one row.
        int above = isLong ? (set.Length + 1) / 2 : set.Length;
        // Set on each call, so a short set after a long one gets its full size back.
        topRow.LocalScale = bottomRow.LocalScale = new(isLong ? smallRows : 1);
        Fill(mainThemeCardListTop, set[..above]);
        // For a set that is not split this slice is empty, which switches the lower places off.
        Fill(mainThemeCardListBottom, set[above..]);

        void Fill(CardSmallView[] places, CardControl.Data[] cards)
        {
            // Walks the places and not the cards: places left over are hidden, and a row shows at
            // most as many cards as it has places.
            for (int i = 0; i < places.Length; i++)
            {
                places[i].Object.SetActive(i < cards.Length);
                if (i >= cards.Length)
                    continue;
                // A card the player lacks still takes its place, in grey, with grade NON and level
                // 0.
                CardInfo? own = owned.GetValueOrDefault(cards[i].Code);
                CardSmallView.Params p = ViewControl.SetCardSmall(cards[i], (CardGrade?)own?.cardGrade ?? CardGrade.NON, own?.cardLevel ?? 0);
                p.isGray = own is null;
                places[i].Refresh(p);
            }
        }
    }

    /// <summary>Null for a card whose group is no longer there.</summary>
    private static CardControl.Data? Available(CardControl.Data? card) => card?.GroupCode == InventoryControl.NotAvailableGroupCode ? null : card;

    // Called by the layout.
    private void OnEdit() => Object.GetInParents<InfoPopup>()?.OnEdit();
}

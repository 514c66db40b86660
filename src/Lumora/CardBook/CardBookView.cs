using System.Globalization;

namespace Lumora;

/// <summary>The card book: the best group, the favourites, and below them either all groups or what the collection has earned.</summary>
public sealed class CardBookView : SceneView
{
    public enum EVENT
    {
        AllCard,
        Inventory,
        Store = 3,
        LiveBook,

        /// <summary>The argument is a <see cref="TABTYPE"/>.</summary>
        Tab,
        SelectGroup,

        /// <summary>The argument is the group, alone or a larger unit.</summary>
        Group,

        /// <summary>The argument says by how many pages.</summary>
        Page,

        /// <summary>The argument is the ladder.</summary>
        Reward,
    }

    public enum TABTYPE
    {
        MAIN,
        GROUP_VIEW,
    }

    /// <summary>Buttons and panels that only the player's own book has, and those for the book of another one.</summary>
    public SceneObject[] own = [], others = [];

    public SceneObject btnLiveBook = null!;

    public Image bestImage = null!;
    public CardBookGroupCellView best = null!;
    public Text bestCount = null!;

    /// <summary>By ladder, of the book that is shown.</summary>
    public ProgressBar[] bars = [];
    public Text[] points = [], totals = [];

    public CardBookGroupCellView[] favorites = [];
    public SceneObject[] places = [];
    public Text favoriteCount = null!;

    public Profile othersProfile = null!;
    public Text othersNickname = null!;

    public ToggleGroup tabs = null!;
    public Badge[] marks = [];

    public SceneObject groupView = null!, mainView = null!;
    public AnimationPlayer page = null!;
    public CardBookGroupCellView[] slots = [];
    public Text pageText = null!;
    public Button arrowLeftBtn = null!, arrowRightBtn = null!;

    /// <summary>By ladder.</summary>
    public CardBookCollectionPointView[] goals = [];

    public TABTYPE Tab
    {
        get => (TABTYPE)tabs.ChosenIndex;
        set
        {
            tabs.ChosenIndex = (int)value;
            mainView.SetActive(value == TABTYPE.MAIN);
            groupView.SetActive(value == TABTYPE.GROUP_VIEW);
        }
    }

    public void ShowOwner(User? owner)
    {
        foreach (SceneObject it in own)
            it.SetActive(owner is null);
        foreach (SceneObject it in others)
            it.SetActive(owner is not null);
        if (owner is null)
            return;
        othersProfile.UpdateFace(ViewControl.ToProfilePath(owner.profileCode));
        othersNickname.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(181101001), owner.nickname);
    }

    public void ShowBest(CardBookControl.GroupItem? group)
    {
        best.Show(group);
        bestCount.Value = group is null ? "" : CardBookControl.CountOf(group.Count, group.MaxCount);
        DeliveredPicture.On(bestImage).Show(group?.Group.BestCardbookImage);
    }

    public void ShowPoints(CollectionAchievementDataControl.TYPE ladder, int reached, int total)
    {
        bars[(int)ladder].Value = (float)reached / Math.Max(total, 1);
        points[(int)ladder].SetNumber(reached);
        totals[(int)ladder].Value = $"/ {total.ToCommaSeparatedStringI()}";
    }

    public void ShowFavorites(IReadOnlyList<CardBookControl.GroupItem> groups)
    {
        favoriteCount.Value = $"{groups.Count} / {favorites.Length}";
        for (int i = 0; i < favorites.Length; i++)
        {
            favorites[i].Object.SetActive(i < groups.Count);
            places[i].SetActive(i >= groups.Count);
            if (i < groups.Count)
                favorites[i].Show(groups[i]);
        }
    }

    /// <param name="groups">Those of the page, at most as many as there are slots.</param>
    /// <param name="number">The page, from 0.</param>
    /// <param name="count">Pages altogether.</param>
    public void ShowPage(IReadOnlyList<CardBookControl.GroupItem> groups, int number, int count)
    {
        for (int i = 0; i < slots.Length; i++)
        {
            slots[i].Object.SetActive(i < groups.Count);
            if (i < groups.Count)
                slots[i].Show(groups[i]);
        }
        pageText.Value = $"{number + 1} / {count}";
        arrowLeftBtn.Interactable = number > 0;
        arrowRightBtn.Interactable = number < count - 1;
    }

    public void ShowMarks(bool isCollectionNew, bool isGroupNew)
    {
        marks[(int)TABTYPE.MAIN].Show(isCollectionNew ? 1 : 0);
        marks[(int)TABTYPE.GROUP_VIEW].Show(isGroupNew ? 1 : 0);
    }

    // Called by the layout.
    public void OnClickAllCard() => DoEvent(EVENT.AllCard, null);

    public void OnSelectGroup() => DoEvent(EVENT.SelectGroup, null);

    public void OnInventory() => DoEvent(EVENT.Inventory, null);

    public void OnStore() => DoEvent(EVENT.Store, null);

    public void OnLiveBook() => DoEvent(EVENT.LiveBook, null);

    public void OnTabView() => DoEvent(EVENT.Tab, Tab);

    public void OnLeft() => DoEvent(EVENT.Page, -1);

    public void OnRight() => DoEvent(EVENT.Page, 1);

    public void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);

    public void OnClickGroup(SceneObject pressed) => DoEvent(EVENT.Group, pressed.Get<CardBookGroupCellView>()!.Group);

    public void OnReward(SceneObject pressed)
        => DoEvent(EVENT.Reward, (CollectionAchievementDataControl.TYPE)Array.IndexOf(goals, pressed.GetInParents<CardBookCollectionPointView>()));
}

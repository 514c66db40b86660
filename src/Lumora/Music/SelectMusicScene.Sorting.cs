/*
 * Keeps the order, filter and favourites setting in LoginControl and rebuilds the row from them.
 * Changes made by the player end in OnApplySort, which stores the kind, makes the display list and
 * the row anew, and lets the place in the middle decide the selected song. When nothing is left to
 * show, SortEmptyListToDefault takes the choice back and calls OnApplySort again. One int carries
 * either a song kind or a group kind, so the numbers of the two enums must not overlap;
 * LoginControl.SortType says which of the two stored kinds holds.
 */
using System.Collections;
using OPTION = Lumora.SelectMusicControl.OPTION;

namespace Lumora;

// Orders, filters and favourites. They are kept, so that the next choice of a song begins with them.
public partial class SelectMusicScene
{
    private enum TOAST_MESSAGE_TYPE
    {
        INVALID_SELECT,
        NOT_AVAILABLE_DATA,
        INVALIED_FAVORITE_DATA,
    }

    /// <summary>Each order and filter has the text of this and its number.</summary>
    private const int Names = 120807000;

    private const int Orders = 120805505, Filters = 120805506, AllSongs = 200303009, AllGroups = 200303010, Failed = 110803001;

    // In the order in which they are offered.
    private static readonly int[] MusicOrders =
    [
        (int)MusicSortType.NEW_SONG, (int)MusicSortType.RELEASE_DATE, (int)MusicSortType.ALPHABET, (int)MusicSortType.DIFFICULTY_ASC,
        (int)MusicSortType.DIFFICULTY_DESC,
        (int)MusicSortType.FILTER_WORLD_FAVORITE_PLAY, (int)MusicSortType.FILTER_WORLD_OFTEN_PLAY,
    ];

    /// <summary>
    /// IsFilter goes by this list and GroupFilters, not by names: the two FILTER_WORLD kinds stand
    /// among the orders above, so they are shown as orders and SortToDefault leaves them in force.
    /// </summary>
    private static readonly int[] MusicFilters =
    [
        (int)MusicSortType.FILTER_MY_OFTEN_PLAY, (int)MusicSortType.FILTER_BONUS, (int)MusicSortType.FILTER_ACHIEVEMENT,
        (int)MusicSortType.FILTER_WITHOUT_ACHIEVEMENT,
        (int)MusicSortType.FILTER_SOLO, (int)MusicSortType.FILTER_GROUP,
    ];

    /// <summary>
    /// ALPHABET is also what group sorting falls back to when a filter is dropped or leaves
    /// nothing; NEW_SONG has that part for songs.
    /// </summary>
    private static readonly int[] GroupOrders = [(int)GroupSortType.ALPHABET, (int)GroupSortType.GROUP_DEBUT_DATE, (int)GroupSortType.GROUP_DEBUT_DATE_OLD];
    private static readonly int[] GroupFilters = [(int)GroupSortType.FILTER_OFTEN_PLAY, (int)GroupSortType.FILTER_SOLO, (int)GroupSortType.FILTER_GROUP];

    /// <summary>
    /// The row has folders just when it is sorted by group, and the same test picks which stored
    /// kind, which count of favourites and which texts apply.
    /// </summary>
    private static bool HasFolders => LoginControl.SortType == OPTION.Group;

    /// <summary>The order or filter that holds: a <see cref="MusicSortType"/> or a <see cref="GroupSortType"/>.</summary>
    private static int GetActiveSortIndex() => HasFolders ? LoginControl.GroupSorting : (int)LoginControl.MusicSorting;

    /// <summary>
    /// A value to compare before and after a wait. A change between songs and groups shows in it
    /// too, since their kinds have different numbers.
    /// </summary>
    private static (bool AreFavoritesFirst, int Kind) Order => (LoginControl.IsFavoriteSort, GetActiveSortIndex());

    private static int FavoriteCount => HasFolders ? InventoryControl.FavoriteCount : MusicControl.FavoriteCount;

    private static bool IsFilter(int kind) => MusicFilters.Contains(kind) || GroupFilters.Contains(kind);

    /// <summary>The world's orders and most filters have a first place of their own.</summary>
    private static bool IsNotUseFavoriteToggle(int kind) =>
        kind is >= (int)MusicSortType.FILTER_MY_OFTEN_PLAY and < (int)GroupSortType.ALPHABET or (int)GroupSortType.FILTER_OFTEN_PLAY;

    /// <summary>Sorts everything anew.</summary>
    /// <param name="index">An order or filter; -1 keeps the present one.</param>
    /// <param name="isShow">The tiles come in one after the other.</param>
    private void OnApplySort(int index, bool isShow)
    {
        // The number tells which of the two settings it belongs to, but SortType is not touched.
        // Whoever passes a kind of the other sort has to set SortType first, or the kind is stored
        // and the old one stays in force.
        if (index >= 0 && FavoriteMusicPopup.IsMusicType(index))
            LoginControl.MusicSorting = (MusicSortType)index;
        else if (index >= 0)
            LoginControl.GroupSorting = index;
        // Asks for the kind in force, not for index, so that it also holds for -1: a change from
        // songs to groups may bring back a stored FILTER_OFTEN_PLAY while favourites are still on.
        if (IsNotUseFavoriteToggle(GetActiveSortIndex()))
            LoginControl.IsFavoriteSort = false;
        MusicControl.UpdateDisplayList();
        UpdateSlots();
        // The folder of locked songs stays whatever is chosen.
        bool isEmpty = Rows.Count == 0
            || HasFolders && (LoginControl.IsFavoriteSort || IsFilter(GetActiveSortIndex())) && !Rows.Exists(static it => it.GroupItem is not null);
        // True means that OnApplySort has already run again with a milder choice and drawn
        // everything; going on would draw it twice. False lets the empty row be shown.
        if (isEmpty && SortEmptyListToDefault())
            return;
        ShowSort();
        // Negative when the new row does not hold the selected song. The first place then comes
        // into the middle, and TakeMiddle makes it the selection, or selects nothing if it is a
        // folder, so that what is seen and what is played stay the same.
        int selected = SelectMusicControl.FindMusicIndex(GameControl.SelectedMusicCode);
        UpdateMusicList(selected);
        TakeMiddle();
        if (isShow)
            view.slotView.Appear();
    }

    private void ShowSort()
    {
        int kind = GetActiveSortIndex();
        bool isFilter = IsFilter(kind);
        string name = LocaleControl.GetString(Names + kind);
        // Of the two captions, the one in force shows the name of its kind and the other its
        // general title. With FILTER_SOLO the order's caption is the plain title and the filter's
        // is the text of Names plus that kind.
        view.SetSortText(LoginControl.SortType, isFilter ? LocaleControl.GetString(Orders) : name, isFilter ? name : LocaleControl.GetString(Filters),
            isFilter);
        view.UpdateFavoriteToggle(!IsNotUseFavoriteToggle(kind));
    }

    /// <summary>A choice has left nothing to show: it is taken back.</summary>
    /// <returns>False when there is nothing at all, whatever is chosen.</returns>
    private bool SortEmptyListToDefault()
    {
        // Gives up one thing at a time, which also ends the recursion. With favourites on and a
        // filter set, the first round drops the favourites, the second goes to the default kind,
        // and the third finds that kind in force and returns false.
        int first = HasFolders ? (int)GroupSortType.ALPHABET : (int)MusicSortType.NEW_SONG;
        if (LoginControl.IsFavoriteSort)
        {
            ShowToastMessage(FavoriteCount == 0 ? TOAST_MESSAGE_TYPE.INVALIED_FAVORITE_DATA : TOAST_MESSAGE_TYPE.NOT_AVAILABLE_DATA);
            LoginControl.IsFavoriteSort = false;
            OnApplySort(-1, isShow: true);
            return true;
        }
        if (GetActiveSortIndex() == first)
            return false;
        // Shown before the kind changes, because the text is chosen by the kind that found
        // nothing.
        ShowToastMessage(TOAST_MESSAGE_TYPE.NOT_AVAILABLE_DATA);
        OnApplySort(first, isShow: true);
        return true;
    }

    /// <summary>Makes room for a song that has to be seen: filters and favourites might hide it.</summary>
    private static void SortToDefault()
    {
        // Remembered before the reset, since afterwards both conditions are false and the player
        // would not be told.
        bool isChanged = LoginControl.IsFavoriteSort || IsFilter(GetActiveSortIndex());
        LoginControl.IsFavoriteSort = false;
        if (IsFilter(GetActiveSortIndex()))
        {
            if (HasFolders)
                LoginControl.GroupSorting = (int)GroupSortType.ALPHABET;
            else
                LoginControl.MusicSorting = MusicSortType.NEW_SONG;
        }
        // Needed even when nothing was reset: AutoSelectMusic may just have changed SortType, and
        // it looks for its song in this list right afterwards. The row itself is left to the
        // caller.
        MusicControl.UpdateDisplayList();
        if (isChanged)
            ShowToastMessage(TOAST_MESSAGE_TYPE.INVALID_SELECT);
    }

    private void OnOption(OPTION option)
    {
        // A press on the sort in force neither sounds nor moves the row. Songs and groups each
        // keep their own kind, so a change of sort brings back the one used there before.
        if (option == LoginControl.SortType)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        LoginControl.SortType = option;
        OnApplySort(-1, isShow: true);
    }

    /// <summary>Favourites first, or no longer.</summary>
    private void OnFavoriteToggle(bool playFxOff)
    {
        // The new value comes from the setting, not from the view. With no favourites known it is
        // left as it was, and either the server is asked or a toast explains.
        bool isOn = !LoginControl.IsFavoriteSort;
        if (isOn && FavoriteCount == 0)
        {
            if (FavoriteControl.IsAwaited)
                view.StartTask(AskForFavorites(playFxOff));
            else
                ShowToastMessage(TOAST_MESSAGE_TYPE.INVALIED_FAVORITE_DATA);
            return;
        }
        FavoriteControl.StopWaiting();
        LoginControl.IsFavoriteSort = isOn;
        if (!playFxOff)
            SoundFx.Play(LoginControl.IsFavoriteSort ? AssetControl.SOUND_HEART_ON : AssetControl.SOUND_CANCEL);
        OnApplySort(-1, isShow: true);
    }

    /// <summary>Only the server knows whether there are some.</summary>
    private IEnumerator AskForFavorites(bool playFxOff)
    {
        // Still awaited after the wait counts as a failure. Otherwise OnFavoriteToggle is run
        // again, and cannot come back here: with no favourites it now ends in the toast. The state
        // is checked because the player may have started a song or left meanwhile.
        yield return LoadingIndicator.While(FavoriteControl.GetFavoriteDatas(null));
        if (FavoriteControl.IsAwaited)
            Toast.Show(Failed);
        // They may have come first by themselves, as they did at the last visit.
        else if (State == (int)STATE.WaitDone && !LoginControl.IsFavoriteSort)
            OnFavoriteToggle(playFxOff);
    }

    /// <summary>Lets the player choose an order (0) or a filter (1).</summary>
    private void OnFavoriteSelect(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        bool isFilter = index == 1;
        int active = GetActiveSortIndex();
        Dictionary<int, string> choices = [];
        if (isFilter)
        {
            // The default kinds serve as the entries for no filter. An order in force is not in
            // this list, so the default of the present sort is marked instead.
            choices[(int)MusicSortType.NEW_SONG] = LocaleControl.GetString(AllSongs);
            choices[(int)GroupSortType.ALPHABET] = LocaleControl.GetString(AllGroups);
            if (!IsFilter(active))
                active = HasFolders ? (int)GroupSortType.ALPHABET : (int)MusicSortType.NEW_SONG;
        }
        // Add throws on a number that is there already, so the lists may share none with each
        // other, nor the filters with the two entries above.
        foreach (int kind in (int[])(isFilter ? [.. MusicFilters, .. GroupFilters] : [.. MusicOrders, .. GroupOrders]))
            choices.Add(kind, LocaleControl.GetString(Names + kind));
        FavoriteMusicPopup.Params p = new() { title = LocaleControl.GetString(isFilter ? Filters : Orders), sortInfo = choices, sortType = active };
        ViewControl.OpenPopup("Custom/Popup_FavoriteMusic", p, (_, answer) =>
        {
            if (answer is not FavoriteMusicPopup.Result { isOk: true, isChanged: true } chosen)
                return;
            FavoriteControl.StopWaiting();
            // Set before OnApplySort, which stores the kind by its number but reads back the one
            // that belongs to SortType. A group filter chosen in the row of songs thus changes to
            // folders as well.
            LoginControl.SortType = FavoriteMusicPopup.IsMusicType(chosen.sortType) ? OPTION.Music : OPTION.Group;
            OnApplySort(chosen.sortType, isShow: true);
        });
    }

    private void OnEventItemView(SelectMusicItemView.EVENT pressed, short musicCode)
    {
        // The two favourite cases break and reach the sorting below; the others return, as they
        // leave the order alone.
        switch (pressed)
        {
            case SelectMusicItemView.EVENT.FavoriteON:
                MusicControl.AddFavoriteMusic(musicCode, isUserSet: true);
                SoundFx.Play(AssetControl.SOUND_HEART_ON);
                break;
            case SelectMusicItemView.EVENT.FavoriteOFF:
                MusicControl.RemoveFavoriteMusic(musicCode);
                SoundFx.Play(AssetControl.SOUND_CANCEL);
                break;
            case SelectMusicItemView.EVENT.GiveUpChallenge:
                SoundFx.Play(AssetControl.SOUND_SELECT);
                view.StartTask(GiveUpChallenge());
                return;
            case SelectMusicItemView.EVENT.Anniversary:
                SoundFx.Play(AssetControl.SOUND_SELECT);
                MusicAnniversaryAssist.Open(musicCode);
                return;
            case SelectMusicItemView.EVENT.Info:
                SoundFx.Play(AssetControl.SOUND_SELECT);
                MusicInfoAssist.Open(musicCode, _ => view.slotView.Refresh());
                return;
        }
        // A changed mark moves songs just while favourites count. If the last one goes and nothing
        // is left, OnApplySort takes the setting back by itself.
        if (LoginControl.IsFavoriteSort)
            OnApplySort(-1, isShow: true);
    }

    private void OnEventMusicFoldingView(SelectMusicFoldingView.EVENT pressed, int groupCode)
    {
        // Whatever is not FavoriteON counts as taking the mark away, so a new event of this view
        // needs its own branch.
        if (pressed == SelectMusicFoldingView.EVENT.FavoriteON)
            GroupControl.AddFavoriteGroup(groupCode, isUserSet: true);
        else
            GroupControl.RemoveFavoriteGroup(groupCode);
        SoundFx.Play(pressed == SelectMusicFoldingView.EVENT.FavoriteON ? AssetControl.SOUND_HEART_ON : AssetControl.SOUND_CANCEL);
        if (LoginControl.IsFavoriteSort)
            OnApplySort(-1, isShow: true);
    }

    /// <summary>
    /// Reads the sort in force at the moment of the call, so call it before changing the setting
    /// that the toast is about.
    /// </summary>
    private static void ShowToastMessage(TOAST_MESSAGE_TYPE type) => Toast.Show(type switch
    {
        TOAST_MESSAGE_TYPE.INVALID_SELECT => 120805510,
        TOAST_MESSAGE_TYPE.INVALIED_FAVORITE_DATA => HasFolders ? 120805513 : 120805511,
        _ => GetActiveSortIndex() switch
        {
            (int)MusicSortType.FILTER_BONUS => 120807155,
            (int)MusicSortType.FILTER_ACHIEVEMENT or (int)MusicSortType.FILTER_WITHOUT_ACHIEVEMENT => 120805509,
            _ => HasFolders ? 120805512 : 120805504,
        },
    });
}

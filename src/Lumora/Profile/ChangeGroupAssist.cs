using GroupItem = Lumora.InventoryControl.GroupItem;

namespace Lumora;

/// <summary>Lets the player choose a group of artists; and, by way of its group, a profile picture.</summary>
public static class ChangeGroupAssist
{
    /// <param name="isOk">It is another one than before.</param>
    /// <param name="code">The group, -1 for all of them; or the profile picture, -1 for none.</param>
    public delegate void CompleteCallback(bool isOk, int code);

    private const int ProfilePicture = 40504004;
    private const short ProfileHelp = 1;

    /// <summary>Offers every group that has a deck.</summary>
    /// <param name="selectGroupCode">The present one, -1 for none.</param>
    /// <param name="callback">Told once, when the list has gone.</param>
    /// <param name="isInteractable">While the player's favourites come first, only those can be taken.</param>
    public static void Open(int selectGroupCode, CompleteCallback? callback, bool isInteractable)
    {
        InventoryControl.UpdateDisplayGroupList(true);
        Choose(InOrder(InventoryControl.DisplayGroupList), selectGroupCode, callback,
            canTake: isInteractable && LoginControl.IsFavoriteSort ? GroupView.IsFavorite : null);
    }

    /// <summary>Offers the groups of these codes, in this order.</summary>
    /// <param name="isAll">The player may also take all of them at once.</param>
    /// <param name="selectGroupCode">The present one, -1 for all.</param>
    /// <param name="list">Codes of groups; those that are not shown now are left out.</param>
    /// <param name="callback">Told once, when the list has gone.</param>
    public static void Open(bool isAll, int selectGroupCode, List<int> list, CompleteCallback? callback)
    {
        IEnumerable<GroupItem?> entries = list.Select(InventoryControl.GetMajorGroupItem).OfType<GroupItem>().Distinct();
        Choose([.. isAll ? entries.Prepend(null) : entries], selectGroupCode, callback, isListed: it => list.Contains(it.GroupCode));
    }

    /// <summary>Offers the groups of a larger unit.</summary>
    internal static void Open(GroupItem unit, int selectGroupCode, CompleteCallback? callback) =>
        Choose([.. unit.SubGroupList!], selectGroupCode, callback, unit: unit);

    /// <summary>Offers the groups that have live themes.</summary>
    public static void Open(bool isAll, int selectGroupCode, CompleteCallback? callback)
        => Open(isAll, selectGroupCode, [.. LiveThemeControl.AllLiveThemeList.Select(static it => it.GroupCode)], callback);

    /// <summary>Leads to a new profile picture.</summary>
    /// <param name="isCancellable">Off, the player cannot leave without a picture.</param>
    /// <param name="callback">Told once, at the end.</param>
    public static void Open(bool isCancellable, CompleteCallback? callback)
    {
        if (!isCancellable || ProfileControl.Find(UserControl.ProfileCode) is null)
            UserControl.ProfileCode = -1;
        int before = UserControl.ProfileCode;
        HashSet<int> groups = [.. ProfileControl.Map.Values.Select(static it => it.GroupCode)];
        HashSet<int> news = [.. ProfileControl.Map.Values.Where(static it => it.ProfileType == 1).Select(static it => it.GroupCode)];
        string[] excluded = AppSettings.Texts("groupsWithoutPictures");
        GroupList list = new()
        {
            Entries = InOrder(InventoryControl.DisplayGroupList.Where(it => HasAny(it, groups) && !excluded.Contains(it.ProfileGroupName)),
                areSongsFirst: !isCancellable),
            // The first cards follow the first picture.
            TellsSongs = !isCancellable,
            IsListed = it => HasAny(it, groups),
            Current = GetSelectGroupCode,
            // To whoever has just come everything is.
            IsNew = it => isCancellable && HasAny(it, news),
            Take = code => Flow.Of<bool>(done => ChangeProfileNewAssist.Open(code, isCancellable, (exit, _) => done(exit))),
        };
        ChangeGroupPopup.Params p = new()
        {
            icon = LocaleControl.GetString(ProfilePicture),
            useBtnX = isCancellable,
            backBtnLock = !isCancellable,
            hasGenericGroup = groups.Contains(ChangeGroupPopup.GenericGroup),
            helpBtn = PopupHelpControl.Find(ProfileHelp) is not null,
            helpClickedCallback = static popup => popup.StepAside(static done => ViewControl.OpenHelpPopup(ProfileHelp, done)),
        };
        Flow.Run<bool>(_ => list.Show(p), _ => callback?.Invoke(UserControl.ProfileCode != before, UserControl.ProfileCode));
    }

    /// <summary>The group of the player's profile picture; -1 without one.</summary>
    public static int GetSelectGroupCode() => ProfileControl.Find(UserControl.ProfileCode)?.GroupCode ?? -1;

    /// <summary>The place of the entry that stands for a group, alone or as one of a larger unit; -1 for none.</summary>
    public static int GetMajorGroupIndex(List<GroupItem?> groupItemList, int groupCode)
        => groupItemList.FindIndex(it => it is null ? groupCode == -1 : it.GroupCode == groupCode || it.FindSubGroupItem(groupCode) is not null);

    /// <summary>The entries in which any of these groups is, those with songs first.</summary>
    internal static List<GroupItem?> EntriesOf(HashSet<int> groups) =>
        InOrder(InventoryControl.DisplayGroupList.Where(it => HasAny(it, groups)), areSongsFirst: true);

    internal static bool HasAny(GroupItem entry, HashSet<int> groups) =>
        groups.Contains(entry.GroupCode) || entry.SubGroupList?.Exists(it => groups.Contains(it.GroupCode)) == true;

    private static List<GroupItem?> InOrder(IEnumerable<GroupItem> entries, bool areSongsFirst = false) =>
        [.. entries.OrderBy(it => areSongsFirst && it.SongCount == 0).ThenBy(static it => it.Group!.Index)];

    private static void Choose(List<GroupItem?> entries, int before, CompleteCallback? callback, Predicate<GroupItem>? isListed = null,
        Func<GroupItem?, bool>? canTake = null, GroupItem? unit = null)
    {
        int chosen = before;
        GroupList list = new()
        {
            Entries = entries,
            Current = () => chosen,
            IsListed = isListed ?? (static _ => true),
            CanTake = canTake ?? (static _ => true),
            Take = code =>
            {
                chosen = code;
                return Flow.Of(static done => done());
            },
        };
        Flow.Run<bool>(_ => list.Show(new(), unit), _ => callback?.Invoke(chosen != before, chosen));
    }
}

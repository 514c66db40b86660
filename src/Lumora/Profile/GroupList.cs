using System.Collections;
using GroupItem = Lumora.InventoryControl.GroupItem;

namespace Lumora;

/// <summary>
/// Groups on the screen, of which the player takes one. A larger unit opens a list of its own groups beside the first;
/// whoever leaves that by its cross is back in the first.
/// </summary>
internal sealed record GroupList
{
    private const string OfUnit = "Custom/Popup_SelectSubGroup";

    /// <summary>Null stands for all groups.</summary>
    public required List<GroupItem?> Entries { get; init; }

    /// <summary>The group that is chosen; -1 for all of them or none.</summary>
    public required Func<int> Current { get; init; }

    /// <summary>Goes on with a group, -1 for all of them. All lists close when that answers true.</summary>
    public required Func<int, Flow<bool>> Take { get; init; }

    /// <summary>Which groups of a larger unit are shown.</summary>
    public Predicate<GroupItem> IsListed { get; init; } = static _ => true;

    /// <summary>Groups that cannot be taken are dimmed.</summary>
    public Func<GroupItem?, bool> CanTake { get; init; } = static _ => true;

    /// <summary>Says how many songs each group has.</summary>
    public bool TellsSongs { get; init; }

    /// <summary>There is something new behind a group.</summary>
    public Func<GroupItem, bool> IsNew { get; init; } = static _ => false;

    /// <summary>A task that ends when the list has gone.</summary>
    /// <param name="p">What the first popup says beside the groups.</param>
    /// <param name="unit">The larger unit, if these are its groups alone.</param>
    public IEnumerator Show(ChangeGroupPopup.Params p, GroupItem? unit = null)
    {
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(Entries.Select(static it => it?.GroupEmblemPath), done)));
        if (unit is not null)
            (p.icon, p.useBlind) = (unit.ProfileGroupName, true);
        yield return Ask(unit is null ? "Custom/Popup_ChangeGroup" : OfUnit, p);
    }

    private PopupAnswer Ask(string popup, ChangeGroupPopup.Params p)
    {
        p.itemCount = Entries.Count;
        p.selectedIndex = FindCurrent();
        p.createItemCallback = (_, index, item) =>
        {
            GroupView view = item.Get<GroupView>()!;
            GroupItem? entry = Entries[index];
            view.Show(entry);
            view.SetUsable(CanTake(entry));
            if (TellsSongs && entry is not null)
                view.ShowSongs(entry.SongCount);
            if (entry is null || !IsNew(entry))
                return;
            // Its badge takes the corner of the heart.
            view.profile.UpdateNew(true);
            view.favorite?.SetActive(false);
        };
        p.selectItemCallback = static (_, _, item) => item.Get<GroupView>()!.profile.UpdateTier(1);
        p.deselectItemCallback = static (_, _, item) => item.Get<GroupView>()!.profile.UpdateTier(0);
        p.groupClickedCallback = (list, index, _) => list.StartTask(Go(list, index));
        return ViewControl.Ask(popup, p);
    }

    private IEnumerator Go(ChangeGroupPopup list, int index)
    {
        GroupItem? entry = index == ChangeGroupPopup.GenericGroup ? null : Entries[index];
        if (entry is { IsSubGroup: true })
        {
            PopupAnswer members = (this with { Entries = [.. entry.SubGroupList!.FindAll(IsListed)] })
                .Ask(OfUnit, new() { icon = entry.ProfileGroupName, beside = list });
            yield return members;
            if (!members.IsX)
                list.Close();
            yield break;
        }
        Flow<bool> taken = Take(index == ChangeGroupPopup.GenericGroup ? index : entry?.GroupCode ?? -1);
        if (taken is { IsDone: true, Answer: true })
        {
            list.Choose(index);
            yield break;
        }
        yield return list.StepAside(taken);
        if (taken.Answer)
            list.Close();
        else
            list.SelectedIndex = FindCurrent();
    }

    private int FindCurrent()
    {
        int code = Current();
        return code == ChangeGroupPopup.GenericGroup ? Entries.Count : ChangeGroupAssist.GetMajorGroupIndex(Entries, code);
    }
}

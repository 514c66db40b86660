using System.Globalization;

namespace Lumora;

/// <summary>A group to choose: emblem, name, and what else the layout has room for.</summary>
public sealed class GroupView : Component
{
    private const int AllGroups = 181417016, BetweenNames = 200207004, Songs = 91000124, NoSongs = 90090501;

    public Profile profile = null!;

    /// <summary>Stops presses and looks so.</summary>
    public Button body = null!;

    /// <summary>Runs through when it is long.</summary>
    public FlowTitle? groupName;

    public EmblemGlow? glow;
    public SceneObject? favorite;

    /// <summary>How many groups a larger unit has.</summary>
    public Text? groupCount;

    /// <summary>Who sings in it.</summary>
    public Text? members;

    /// <summary>Seen only where it matters how many there are.</summary>
    public Text? songs;

    /// <param name="entry">Null for all groups.</param>
    public void Show(InventoryControl.GroupItem? entry)
    {
        profile.UpdateFace(entry?.GroupEmblemPath, isAllTexture: entry is null);
        ShowName(entry?.ProfileGroupName ?? LocaleControl.GetString(AllGroups));
        glow?.Show(entry?.Group?.EmblemBuiltInResId);
        favorite?.SetActive(IsFavorite(entry));
        profile.UpdateMajor(entry is { IsSubGroup: true });
        groupCount?.SetNumber(entry?.SubGroupList?.Count ?? 0);
        members?.Value = string.Join(
            LocaleControl.GetString(BetweenNames), entry?.Group?.ArtistList.Select(static artist => artist?.Name).OfType<string>() ?? []);
    }

    public void ShowName(string name)
    {
        profile.UpdateProfileName(name);
        groupName?.SetText(name);
    }

    public void ShowSongs(int count)
    {
        songs?.Object.SetActive(true);
        songs?.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(count > 0 ? Songs : NoSongs), count);
    }

    /// <summary>A group that cannot be chosen now is dimmed.</summary>
    public void SetUsable(bool isUsable)
    {
        body.Interactable = isUsable;
        profile.SetEnalbe(isUsable);
        glow?.Object.SetActive(isUsable);
        if (!isUsable)
            favorite?.SetActive(false);
    }

    /// <summary>The player likes the group, or one of a larger unit.</summary>
    public static bool IsFavorite(InventoryControl.GroupItem? entry) =>
        entry is not null && (entry.IsFavorite || entry.SubGroupList?.Exists(static it => it.IsFavorite) == true);
}

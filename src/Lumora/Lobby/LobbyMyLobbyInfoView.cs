namespace Lumora;

/// <summary>Names the background that is up, for players who want that in place of the leagues.</summary>
public sealed class LobbyMyLobbyInfoView : Component
{
    /// <summary>That of the group; the player may leave it out.</summary>
    public Emblem emblem = null!;
    public Text bgName = null!, groupName = null!;

    private LobbyPicture? picture;
    private LobbyBgDataControl.Data? shown;

    public void Refresh() => emblem.Object.SetActive(GameControl.MyLobbyEmblemState == 0);

    protected override void Update()
    {
        // The stage of an earlier visit may still be on its way out.
        if (!picture.IsAlive())
            picture = StageLayer.Instance?.Object.GetInChildren<LobbyPicture>();
        if (picture is null || picture.Shown == shown)
            return;
        shown = picture.Shown;
        InventoryControl.GroupItem? group = InventoryControl.FindToGroupItem(shown?.GroupID ?? 0);
        emblem.UpdateEmblem(group?.GroupEmblemPath);
        bgName.Value = shown?.BgName ?? "";
        groupName.Value = group?.ProfileGroupName ?? "";
    }
}

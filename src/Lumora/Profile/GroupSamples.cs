/*
 * Supplies made-up parameters for the two group popups, drawn from one fixed table of names and
 * emblem names. Grid lays out the whole table, while Rows takes two entries as the groups of a
 * larger unit. Both rely on Show, which sets the parts of a GroupView directly and needs no
 * GroupItem.
 */
namespace Lumora;

internal static class GroupSamples
{
    private static readonly (string Name, string Emblem)[] Groups =
    [
        ("すべて", ""), ("オルビナ", "rings"), ("ミラフェリカ", "flower"), ("ポラリネ", "star"),
        ("セレナミ", "waves"), ("ツキヨベル", "crescent"),
        ("スペクトリカ", "prism"), ("ロッカノート", "hexagon"), ("レガリーナ", "crown"),
        ("エコラルダ", "bars"), ("ハルモアのとても長い名前", "heart"),
    ];

    [Sample("Custom/Popup_ChangeGroup")]
    private static Popup.Params Grid() =>
        new ChangeGroupPopup.Params { itemCount = Groups.Length, selectedIndex = 1, hasGenericGroup = true, createItemCallback = Show };

    [Sample("Custom/Popup_SelectSubGroup")]
    private static Popup.Params Rows() => new ChangeGroupPopup.Params
    {
        icon = "オルフェリカ",
        itemCount = 2,
        selectedIndex = 0,
        createItemCallback = static (popup, index, item) =>
        {
            // Moves past entry 0, which stands for all groups: rows 0 and 1 show entries 1 and 2.
            Show(popup, index + 1, item);
            item.Get<GroupView>()!.members!.Value = "ユノ・ミオ・リツ・カナデ・セナ";
        },
        selectItemCallback = static (_, _, item) => item.Get<GroupView>()!.profile.UpdateTier(1),
    };

    private static void Show(ChangeGroupPopup popup, int index, SceneObject item)
    {
        GroupView view = item.Get<GroupView>()!;
        (string name, string emblem) = Groups[index];
        view.profile.UpdateFace(null, isAllTexture: index == 0);
        if (index > 0)
            view.profile.face.Sprite = VectorArt.Get($"emblems/{emblem}");
        view.ShowName(name);
        view.glow!.Show(emblem);
        view.favorite?.SetActive(index is > 0 and < 4);
        view.profile.UpdateMajor(index == 1);
        view.groupCount?.SetNumber(2);
        view.profile.UpdateNew(index == 3);
        // Dims entries 4 and 6. It follows glow.Show because SetUsable also switches the glow's
        // object on or off.
        view.SetUsable(index is not (4 or 6));
    }
}

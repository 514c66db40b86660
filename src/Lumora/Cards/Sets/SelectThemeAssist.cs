using System.Collections;

namespace Lumora;

/// <summary>Leads to the sets of a group, of which one can become its deck.</summary>
public static class SelectThemeAssist
{
    /// <param name="groupCode">The group.</param>
    /// <param name="callback">Told once, when the player has left them.</param>
    public static Flow<bool> Open(int groupCode, Action<bool>? callback = null) => Flow.Run(flow => Steps(groupCode), callback, otherwise: true);

    private static IEnumerator Steps(int groupCode)
    {
        if (CardBookControl.MyInfo?.FindGroup(groupCode) is not { } group || InventoryControl.FindToGroupItem(groupCode) is not { } deck)
            yield break;
        yield return LoadingIndicator.While(Flow.Of(done => AssetControl.PreloadTexture(group.Cards.Select(static it => it.Data.SmallImagePath), done)));
        yield return ViewControl.Ask("Custom/Popup_Theme_Select",
            new SelectThemePopup.Params { deck = deck, sets = [.. group.ThemeList.Select(set => new SelectThemeItem(set, deck))] });
    }
}

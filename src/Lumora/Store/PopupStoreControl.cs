using System.Collections;
using System.Globalization;
using Data = Lumora.PopupListStoreControl.Data;

namespace Lumora;

/// <summary>Offers that wait until the player has met something often enough on one day.</summary>
public static class PopupStoreControl
{
    /// <summary>Where an offer comes up.</summary>
    public enum PrintSight
    {
        LOBBY,
        SELECT_MUSIC,
        INGAME,
        RESULT,
        INVENTORY,
        CARD_BOOK,
    }

    /// <summary>What the player has met there.</summary>
    public enum ActionType
    {
        ENTRY,
        SHORTAGE_HEADPHONE,
        GAME_OVER,
        GAME_CLEAR,
        UNLOCK_MISSION,
        CHALLENGE_SUCCEED,
        CHALLENGE_FAILED,
        CARD_INTENSIFY,
        CARD_UPGRADE,
        CARDBOOK_REWARD,
    }

    /// <summary>Those whose time has come, as often a day as they may.</summary>
    public static List<Data> GetDataList() =>
    [
        .. PopupListStoreControl.Current(TimeControl.CurrentTime)
        .Where(static it => it.Model.actionCount > 0 && Count(it, "action") >= it.Model.actionCount && Count(it, "show") < it.Model.dayCount)
            .OrderBy(static it => it.Model.printSight).ThenBy(static it => it.Model.actionType).ThenBy(static it => it.Code),
    ];

    /// <summary>Counts what the player has met.</summary>
    public static void Increase(PrintSight sight, ActionType action)
    {
        foreach (Data offer in PopupListStoreControl.Current(TimeControl.CurrentTime))
            if (offer.Model.printSight == (short)sight && offer.Model.actionType == (short)action)
                Add(offer, "action");
    }

    /// <summary>Shows what waits and can still be had, and counts that it was shown.</summary>
    /// <returns>Answers whether there was anything, when the player has seen it.</returns>
    public static Flow<bool> Show() => Flow.Run<bool>(Steps);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        if (GetDataList().Count == 0)
            yield break;
        yield return LoadingIndicator.While(PopupListStoreControl.Refresh());
        List<Data> offers = GetDataList().FindAll(static it => it.IsAvailable);
        if (offers.Count == 0)
            yield break;
        offers.ForEach(static it => Add(it, "show"));
        yield return ViewControl.Ask("Custom/Popup_PopupListStore", new PopupListStorePopup.Params { offers = offers });
        flow.End(true);
    }

    private static string KeyOf(Data offer, string what) => string.Create(CultureInfo.InvariantCulture, $"special_store_{what}_{offer.Code}");

    /// <summary>That of another day is over.</summary>
    private static int Count(Data offer, string what)
        => UserControl.Prefs.GetString(KeyOf(offer, what), "").Split('/') is [var day, var count] && day == Today
            ? int.Parse(count, CultureInfo.InvariantCulture) : 0;

    private static void Add(Data offer, string what) => UserControl.Prefs.SetString(KeyOf(offer, what), $"{Today}/{Count(offer, what) + 1}");

    private static string Today => TimeControl.CurrentTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}

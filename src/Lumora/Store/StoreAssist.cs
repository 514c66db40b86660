using System.Collections;
using Cash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>A visit of the shop. There is one at a time: whoever is led to a page meanwhile finds the open shop turned to it.</summary>
public sealed class StoreAssist(StoreMenuControl.Data menu)
{
    private StoreMenuControl.Data menu = menu;
    private StorePopup? popup;

    public static StoreAssist? Instance { get; private set; }

    public static bool IsViewingStore => Instance is { popup.IsOpened: true };

    /// <param name="type">The page.</param>
    /// <param name="callback">Runs when the shop closes, or at once where it is open already.</param>
    /// <param name="loadedCallback">Runs when it is on the screen.</param>
    /// <param name="category">The only kind of special offers that is shown; MAX for all.</param>
    /// <param name="code">The menu; a negative one stands for the first of the page.</param>
    public static void Open(StorePopup.TYPE type, Action? callback, Action? loadedCallback, PaymentCategory category, int code)
    {
        InfoAssist.SavedInfoPopup = false;
        StoreMenuControl.Data? menu = StoreMenuControl.Find((short)code) is { IsShown: true } known ? known : StoreMenuControl.FirstOf(type);
        if (menu is null)
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke());
        else if (Instance is { } open)
        {
            // It may only be about to open.
            open.menu = menu;
            open.popup?.Lead(menu);
            callback?.Invoke();
        }
        else
            Flow.Run<bool>(_ => (Instance = new(menu)).Visit(category, loadedCallback), _ => callback?.Invoke());
    }

    /// <summary>Leads a player who has too little to where there is more.</summary>
    /// <param name="currency">What is missing.</param>
    /// <param name="notice">Says so first; null where the player knows.</param>
    public static Flow<bool> GetMore(Cash.TYPE currency, Func<Action?, Popup?>? notice = null) => After(notice, () => currency switch
    {
        Cash.TYPE.Diamond => Visit(StorePopup.TYPE.Diamond),
        Cash.TYPE.RhythmPoint => Visit(StorePopup.TYPE.RhythmPoint),
        Cash.TYPE.Headphone => Visit(StorePopup.TYPE.Headphone),
        Cash.TYPE.Mic => Visit(StorePopup.TYPE.Mic),
        // Nobody sells coins.
        Cash.TYPE.ArenaCoin => LeagueAssist.Open(LeaguePopup.TYPE.Arena),
        _ => MissionAssist.Open(null, MissionPopup.TAP.Daily),
    });

    /// <summary>Tells a player who has no ticket for a song, and leads to where there are some.</summary>
    /// <param name="isArena">It takes a microphone, not a headphone.</param>
    public static void OfferTickets(bool isArena)
    {
        if (isArena)
            GetMore(Cash.TYPE.Mic, ViewControl.OpenMicShortagePopup);
        else
            GetMore(Cash.TYPE.Headphone, ViewControl.OpenHeadphoneShortagePopup);
    }

    /// <summary>Opens the shop on a page until the player leaves it.</summary>
    /// <param name="page">The page.</param>
    /// <param name="notice">Comes first, and only who confirms it is led on.</param>
    public static Flow<bool> Visit(StorePopup.TYPE page, Func<Action?, Popup?>? notice = null) =>
        After(notice, () => Flow.Of(done => Open(page, done, null, PaymentCategory.MAX, -1)));

    private static Flow<bool> After(Func<Action?, Popup?>? notice, Func<Flow<bool>> way)
    {
        return notice is null ? way() : Flow.Run<bool>(_ => Steps());

        IEnumerator Steps()
        {
            Flow<bool> told = Flow.Of(notice);
            yield return told;
            if (told.Answer)
                yield return way();
        }
    }

    /// <summary>Lets the shop's music come again, should it be gone. What a sleep has paused goes on by itself.</summary>
    public void ResetAudio() => StoreMusic.Begin();

    private IEnumerator Visit(PaymentCategory category, Action? loaded)
    {
        try
        {
            yield return LoadingIndicator.While(StoreControl.GetPointRewardInfo(null, loginState: false));
            if (!ADControl.IsKnown)
                yield return LoadingIndicator.While(Flow.Of<int>(ADControl.GetAdminInfo));
            yield return Flow.Run<bool>(static _ => StoreControl.RefreshCounts());
            yield return MyStoreInfoControl.Renew();
            StoreMusic.Begin();
            PopupAnswer visit = ViewControl.Ask("Custom/Popup_Store", new StorePopup.Params { menu = menu, onlyCategory = category });
            popup = visit.Popup as StorePopup;
            loaded?.Invoke();
            if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Store_Open))
            {
                VoiceControl.PlayVoice(VoiceControl.VoiceType.Store_Open, new(static () => Instance is null, "shop"));
                StoreMusic.StepBack();
            }
            yield return visit;
        }
        finally
        {
            Instance = null;
            StoreMusic.End();
            EventManagementAssist.Announce();
        }
    }
}

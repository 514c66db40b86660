namespace Lumora;

// What is loaded for a player after each login.
public static partial class LoginControl
{
    /// <param name="Name">What it loads, for the log.</param>
    /// <param name="Load">Asks the control whose business it is, which answers 1000 or why it could not.</param>
    /// <param name="Accepted">Answers that mean no more than "not now".</param>
    private sealed record SessionStep(string Name, Action<Action<int>> Load, params int[] Accepted);

    /// <summary>One after the other: some look at what an earlier one has loaded.</summary>
    private static readonly SessionStep[] Session =
    [
        new("cards", InventoryControl.GetCardList),
        new("live themes", LiveThemeControl.GetList),
        new("records", GameControl.GetStageStatus),
        new("card book", static done => CardBookControl.GetList(isMe: true, UserControl.ObjectID, (code, _) => done(code))),
        new("weekly league", LeagueControl.GetRank),
        new("league of the day", LumoraLeagueControl.GetRank),
        new("purchase events", StoreControl.GetPurchaseEvent),
        new("cards that the book lacks", CardBookControl.RegistOwnedCards),
        new("purchases", StoreControl.GetBuyCount),
        new("tickets", StoreControl.GetConsumableItemCount),
        new("profile pictures", UserControl.GetBuyProfileImage),
        new("collect event", CollectEventControl.GetCollectEventInfo),
        new("event missions", EventMissionControl.GetEventMissionList),
        new("missions", MissionControl.GetMissionList),
        new("season pass", StarPassControl.GetStarPassState, ResponseCode.NOT_STARPASS_PERIOD, ResponseCode.NOT_EXISTS_MISSION),
        new("arena", ArenaControl.GetRank, ResponseCode.ARENA_IS_NOT_PROGRESS),
        new("point rewards", static done => StoreControl.GetPointRewardInfo(_ => done(GameControl.Succeeded), loginState: true)),
        new("personal shop", MyStoreInfoControl.GetMyStoreInfo, ResponseCode.NOT_AVAILABLE_MYSTORE),
        new("artist packs", ArtistPackDataControl.GetMyArtistPack),
        new("own card", UserControl.GetMyInfo),
        new("song contents", UserControl.GetUserMusicContentsStatus),
        new("song contents' missions", MusicContentsMissionControl.GetContentMissionList_AllTabCheck),
        new("agreement to the terms", ReportAgreement),
    ];

    /// <summary>What the steps of this login have given to the player.</summary>
    private static List<ProvideControl.Data>? LoginProvideList;

    public static void AddProvideList(List<ProvideControl.Data>? list)
    {
        if (list is not null)
            (LoginProvideList ??= []).AddRange(list);
    }

    /// <summary>It goes to the server at the first login after it, or at a later one.</summary>
    private static void ReportAgreement(Action<int> done)
    {
        if (NetworkControl.IsUpdatePolicyToServer)
            Home.storeUserAgreedAt(_ => done(GameControl.Succeeded), NetworkControl.TermsAndPolicyAcceptDate);
        else
            done(GameControl.Succeeded);
    }

    private static void LoadSession(LoginCallback? callback)
    {
        LoginProvideList = null;
        AssetControl.DeleteNewsOld();
        Load(0);

        void Load(int index)
        {
            if (index == Session.Length)
            {
                LoginStepFinal(GameControl.Succeeded, callback);
                return;
            }
            SessionStep step = Session[index];
            step.Load(code =>
            {
                if (code == GameControl.Succeeded || step.Accepted.Contains(code))
                {
                    Load(index + 1);
                    return;
                }
                DebugX.LogWarning($"The login ends: {step.Name} cannot be loaded, code {code}");
                LoginStepFinal(Failed, callback);
            });
        }
    }

    private static void LoginStepFinal(int code, LoginCallback? callback)
    {
        List<ProvideControl.Data>? rewards = LoginProvideList;
        LoginProvideList = null;
        callback?.Invoke(code, rewards);
    }
}

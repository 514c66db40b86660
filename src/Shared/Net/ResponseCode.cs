namespace Lumora;

/// <summary>Why a call failed, in the server's numbers.</summary>
public static class ResponseCode
{
    /// <summary>The server has no such call, or not with these parameters.</summary>
    public const int BAD_REQUEST = -1001;
    public const int SERVER_EXCEPTION = -1002;
    public const int MAINTENANCE = -1008;
    public const int NEED_ASSET_UPDATE = -2002;
    public const int NEED_CLIENT_UPDATE = -2003;

    public const int ACCESSTOKEN_EXPIRED = -3000;
    public const int NOT_EXIST_AUTH_INFO = -3001;
    public const int AUTH_PROVIDER_FAIL = -3002;
    public const int ALREADY_USED_AUTH_INFO = -3006;
    public const int INVALID_EMAIL_EXPRESSION = -3008;
    public const int DUPLICATE_LOGIN = -3009;
    public const int UNKNOWN_SNS_CHANNEL_TYPE = -3100;

    /// <summary>Of sign-ins elsewhere: somebody else's already, no longer good, or not this player's.</summary>
    public const int SNS_CONNECTED_ANOTHER_ACCOUNT = -3104, VEXA_SSO_TOKEN_VERIFY_FAIL = -3118, VEXA_SSO_TOKEN_EXPIRED = -3119,
        VEXA_SSO_ALREADY_UNLINKED = -3125;

    public const int DUPLICATE_NICKNAME = -5000;
    public const int BAD_NICKNAME = -5001;
    public const int NOT_EXIST_USER = -5002;
    public const int CREATE_USER_FAIL = -5006;
    public const int ALREADY_EXIST_USER = -5007;

    /// <summary>The player has as many tickets or microphones as anybody can have.</summary>
    public const int EXCEED_MAX_TICKET = -5106, EXCEED_MAX_MIC = -5105;

    /// <summary>Of the lobby's backgrounds: not for this player, owned already, no room for another one.</summary>
    public const int BG_NOT_FOR_SALE = -5108, BG_OWNED = -5109, EXCEED_LOBBY_BG = -5111;

    /// <summary>Of artist packs: the player has none such, or has it already.</summary>
    public const int ARTIST_PACK_NOT_EXIST = -5110, ARTIST_PACK_OWNED = -6056;
    public const int BAD_STATE_MSG = -5116;

    public const int NOT_ENOUGH_DIAMOND = -6001;
    public const int NOT_ENOUGH_HEADPHONE = -6002;
    public const int NOT_ENOUGH_RHYTHM_POINT = -6004;

    /// <summary>There are no more places for cards to be had.</summary>
    public const int EXCEED_MAX_ROOM = -6006;
    public const int NOT_AVAILABLE_PRODUCT = -6007;
    public const int NOT_ENOUGH_VEXACOIN = -6031;
    public const int NOT_ENOUGH_THEME_CHANGER = -6032;
    public const int NOT_ENOUGH_ARENACOIN = -6037;

    /// <summary>Of the player's own shop: it is closed, or an offer is sold out.</summary>
    public const int NOT_AVAILABLE_MYSTORE = -6050, EXCEED_MYSTORE_BUY_COUNT = -6051;

    /// <summary>The game knows other offers than the server; that offer is of another day; no new list is left today.</summary>
    public const int NOT_AVAILABLE_MYSTORE_RESET = -6052, NOT_TODAY_PRODUCT = -6054, EXCEED_MYSTORE_RESET_COUNT = -6055;

    /// <summary>The card is needed elsewhere or can't do this, or what the player wants for cards is not to be had.</summary>
    public const int NOT_AVAILABLE_CARD = -7002;
    public const int EXCEED_MAX_CARD_INVENTORY = -7010;

    /// <summary>Upgrades no longer cost what the player was shown.</summary>
    public const int UPGRADES_CHANGED = -7012;
    public const int NO_OTHER_SET = -7013;

    /// <summary>The event in which items are collected is over.</summary>
    public const int COLLECTIONEVENT_REWARD_TIMEEND = -9008;
    public const int EVENT_CHANGED = -9014;

    public const int LEAGUE_NOT_OVER = -11001, LEAGUE_NOT_PLAYED = -11002, LEAGUE_REWARD_TAKEN = -11003;

    /// <summary>Today's reward of a calendar has been taken.</summary>
    public const int ATTENDANCE_TAKEN = -12009;

    /// <summary>The calendar is over, or the day of this reward is still to come.</summary>
    public const int ATTENDANCE_NOT_OPEN = -12010;
    public const int NOT_EXISTS_MISSION = -13002;

    /// <summary>Of the arena: the player has not entered it, may not enter it now, cannot have this now, or has had the mic of today.</summary>
    public const int ARENA_NOT_ENTERED = -14003, ARENA_CLOSED = -14006, ARENA_NOT_NOW = -14007, ARENA_MIC_TAKEN = -14008;
    public const int ARENA_IS_NOT_PROGRESS = -14015;
    public const int NOT_STARPASS_PERIOD = -15001;
    public const int TARGET_TIER_IS_WRONG = -15002;
    public const int STARPASS_REWARD_IS_EMPTY = -15004;

    /// <summary>The game's own: nobody has signed in elsewhere.</summary>
    public const int SNS_PLATFORM_LOGIN_FAIL = -31003;
}

namespace Lumora;

/// <summary>Sets of popup texts by name.</summary>
public static class PopupCodes
{
    /// <summary>Offers something for nothing.</summary>
    public const int FREE_GIFT = 16, FREE_CARD_PACK = 2054;

    /// <summary>A free gift could not be had.</summary>
    public const int NO_GIFT = 18;

    /// <summary>A membership has begun, or has brought its gift of the day; the gifts are in the mailbox.</summary>
    public const int MEMBERSHIP_BEGUN = 19, MEMBERSHIP_GIFT = 20;

    public const int BLUETOOTH_SETTING_CANCEL_POPUP = 62;

    /// <summary>The server did not sell a background of the lobby.</summary>
    public const int BACKGROUND_NOT_BOUGHT = 97;

    /// <summary>Of the arena: the player cannot pay the entry, has entered, finds none, or finds that it is over.</summary>
    public const int ARENA_FEE = 74, ARENA_ENTERED = 75, ARENA_IS_NOT_PROGRESS = 82, ARENA_TIME_OVER = 84;

    /// <summary>The season pass of a reward has ended.</summary>
    public const int STAR_PASS_PERIOD = 101;

    /// <summary>What the player asked for has ended, or there is none yet.</summary>
    public const int NOT_AVAILABLE = 105;

    /// <summary>What the player has reached in a song, month by month.</summary>
    public const int MY_RECORD_POPUP = 85;

    /// <summary>What is known about a song.</summary>
    public const int MUSIC_INFO_POPUP = 2051;

    /// <summary>The login has run out and cannot be renewed.</summary>
    public const int LOGIN_EXPIRED = 1019;

    /// <summary>A calendar of presents has ended; it cannot be told what of today's was taken.</summary>
    public const int CALENDAR_OVER = 2063, TIME_PLAYED_UNKNOWN = 2064;

    /// <summary>Of artist packs: the player has it already, it is not there, it costs nothing, it cannot be bought.</summary>
    public const int ARTIST_PACK_OWNED = 2060, ARTIST_PACK_MISSING = 2061, ARTIST_PACK_FREE = 2062, ARTIST_PACK_NOT_FOR_SALE = 2071;

    /// <summary>A background of the lobby that cannot be bought.</summary>
    public const int BACKGROUND_NOT_FOR_SALE = 2072;

    /// <summary>How points of the shop become rewards.</summary>
    public const int STORE_POINT_REWARD = 2001;

    /// <summary>Of the player's own shop: how it works, why its offers stay, and how they change.</summary>
    public const int STORE_MYSTORE_HELP = 2101, STORE_MYSTORE_PAID_RESET_TIME_OUT = 2102, STORE_MYSTORE_PAID_RESET = 2103, STORE_MYSTORE_ITEM_BUY_FAIL = 2104,
        STORE_MYSTORE_SELL_TIME_END = 2106, STORE_MYSTORE_FREE_RESET = 2107, STORE_MYSTORE_FREE_RESET_FAIL = 2108, STORE_MYSTORE_PAID_RESET_PAY_ZERO = 2109;

    /// <summary>What missions ask for that can be done nowhere in particular.</summary>
    public const int MISSION_DAILY_CLEAR = 34, MISSION_WEEKLY_DAILY_CLEAR = 35, MISSION_WEEKLY_AD = 36, MISSION_WEEKLY_CLEAR = 37;

    /// <summary>Of the boxes that items of an event open: what is in them, what they cost, and why they cannot be opened.</summary>
    public const int COLLECT_NORMAL_INFO = 23, COLLECT_PREMIUM_INFO = 24, COLLECT_NORMAL_CONFIRM = 25, COLLECT_LACK_TICKET = 27, COLLECT_LACK_INVENTORY2 = 28,
        COLLECT_PREMIUM_CONFIRM1 = 29, COLLECT_PREMIUM_CONFIRM2 = 30, COLLECT_LACK_DIAMOND = 31, COLLECT_PREMIUM_CONFIRM3 = 32, NOT_CORRECT_DAY = 71;

    /// <summary>What an event is about.</summary>
    public const int MISSION_EVENT_DESC = 65;

    /// <summary>A mission whose time is over.</summary>
    public const int NOT_EXISTS_MISSION_POPUP = 6058;

    /// <summary>Offers a song that needs no headphone, or says that there is none yet.</summary>
    public const int FREE_PLAY = 2200, NO_FREE_PLAY = 2201;
}

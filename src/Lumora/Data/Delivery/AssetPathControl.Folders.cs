/*
 * Works out the paths of the cache, of its temporary counterpart and of the built-in movies once,
 * when the class is initialised. The one-argument Folder passes the persistent root to the other
 * overload, which puts the name below zr/ and has ChangeFolderName translate it part by part.
 * Static initialisers run from top to bottom, so a constant that is built from another, directly
 * or through Video, has to stand below it. File names are appended without a separator, which is
 * why the closing slash belongs to the value.
 */
namespace Lumora;

// The cache's folders, by their readable names. Each constant ends with a slash unless it says otherwise.
public static partial class AssetPathControl
{
    /// <summary>
    /// The empty name leaves zr itself, the parent of the other folders under the persistent root.
    /// </summary>
    public static readonly string PATH_FOLDER_DOCUMENT = Folder("");
    /// <summary>
    /// Calls the overload with a root, because this zr folder lies in the temporary cache.
    /// </summary>
    public static readonly string PATH_FOLDER_TEMP = Folder(AppFolders.TemporaryCache, "");
    /// <summary>
    /// Joined without Folder, so there is no zr level and the names below it are not translated.
    /// </summary>
    public static readonly string PATH_FOLDER_BUILTIN = AppFolders.StreamingAssets + "/";

    public static readonly string PATH_FOLDER_DATA = Folder("data/");
    public static readonly string PATH_FOLDER_SEQ = Folder("seq/");
    public static readonly string PATH_FOLDER_SOUND = Folder("sound/");
    /// <summary>
    /// Each part between slashes is looked up by itself, so sound is translated here just as in
    /// PATH_FOLDER_SOUND.
    /// </summary>
    public static readonly string PATH_FOLDER_SOUND_PREVIEW = Folder("sound/preview/");
    public static readonly string PATH_FOLDER_SOUND_PREVOICE = Folder("sound/voice_preview/");
    public static readonly string PATH_FOLDER_SOUND_VOICE = Folder("sound/voice/");
    public static readonly string PATH_FOLDER_LIVETHEME_SOUND = Folder("sound/livetheme/");
    /// <summary>
    /// Video reads this while VIDEO_PATHS is filled. Declared below that array it would still be
    /// null, and the first movie's path would shrink to "main.webm".
    /// </summary>
    public static readonly string PATH_FOLDER_VIDEO = Folder("video/");
    public static readonly string PATH_FOLDER_LIVETHEME_VIDEO = Folder("video/livetheme/");
    public static readonly string PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO = Folder("video/livetheme_background/");
    public static readonly string PATH_FOLDER_VIDEO_MUSICCONTENT = Folder("video/musiccontent/");
    public static readonly string PATH_FOLDER_VIDEO_CARD = Folder("video/card/");

    /// <summary>
    /// The image folders that follow are spelled out in full and do not build on this constant, so
    /// a change here does not move them.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE = Folder("image/");
    public static readonly string PATH_FOLDER_IMAGE_ALBUM = Folder("image/album/");
    public static readonly string PATH_FOLDER_IMAGE_ARTIST_EMPTY = Folder("image/artist_empty/");
    public static readonly string PATH_FOLDER_IMAGE_ARTIST_NAME = Folder("image/artist_name/");
    public static readonly string PATH_FOLDER_IMAGE_ARTIST_PROFILE = Folder("image/artist_profile/");
    public static readonly string PATH_FOLDER_IMAGE_BESTCARD_BG = Folder("image/bestcard/");
    public static readonly string PATH_FOLDER_IMAGE_CARD = Folder("image/card/");
    public static readonly string PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT = Folder("image/cash_purchase_event/");
    public static readonly string PATH_FOLDER_IMAGE_COLLECT_EVENT_BG = Folder("image/collect_event/background/");
    public static readonly string PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM = Folder("image/collect_event/item/");
    public static readonly string PATH_FOLDER_IMAGE_DESC = Folder("image/desc/");
    public static readonly string PATH_FOLDER_IMAGE_EMBLEM = Folder("image/emblem/");
    /// <summary>
    /// The detail constant below appends to this value and adds no slash, so the rest of a file
    /// name has to follow it directly.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE_EVENT_MISSION = Folder("image/event_mission/");

    /// <summary>The beginning of file names rather than a folder.</summary>
    public static readonly string PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL = PATH_FOLDER_IMAGE_EVENT_MISSION + "yhgr";

    public static readonly string PATH_FOLDER_IMAGE_EXTRA_NEWS = Folder("image/extra_news/");
    public static readonly string PATH_FOLDER_IMAGE_EXTRA_RESOURCE = Folder("image/extra_resource/");
    public static readonly string PATH_FOLDER_IMAGE_GUIDE = Folder("image/guide/");
    public static readonly string PATH_FOLDER_IMAGE_HELP = Folder("image/help/");
    public static readonly string PATH_FOLDER_IMAGE_HELP_FULL = Folder("image/help_full/");
    public static readonly string PATH_FOLDER_IMAGE_HIDDEN = Folder("image/hidden/");
    public static readonly string PATH_FOLDER_IMAGE_ICON = Folder("image/icon/");
    public static readonly string PATH_FOLDER_IMAGE_LEAGUE_TIP = Folder("image/league_tip/");
    /// <summary>
    /// The text decides where the folder lies, not the name of the constant: these cards are in
    /// image/live/photo/.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE_LIVETHEME_CARD = Folder("image/live/photo/");
    public static readonly string PATH_FOLDER_IMAGE_LOBBY_BG_STORE = Folder("image/lobby/");
    public static readonly string PATH_FOLDER_IMAGE_MESSAGE = Folder("image/message/");
    public static readonly string PATH_FOLDER_IMAGE_MUSIC = Folder("image/music/");
    public static readonly string PATH_FOLDER_IMAGE_MUSICCONTENT = Folder("image/musiccontent/");
    public static readonly string PATH_FOLDER_IMAGE_NEWS = Folder("image/news/");
    public static readonly string PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE = Folder("image/premiumpass/");
    public static readonly string PATH_FOLDER_IMAGE_PRODUCT = Folder("image/product/");
    public static readonly string PATH_FOLDER_IMAGE_PROFILE = Folder("image/profile/");
    public static readonly string PATH_FOLDER_IMAGE_SELECT_CARD = Folder("image/select_card/");
    public static readonly string PATH_FOLDER_IMAGE_SELECT_EVENTCARD = Folder("image/select_eventcard/");
    public static readonly string PATH_FOLDER_IMAGE_SIGNATURE = Folder("image/signature/");
    /// <summary>
    /// The special grades lie beside the ordinary ones in theme_type, whereas the next constant
    /// leads to a special_theme folder.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_GRADE = Folder("image/theme_type/special_grade/");
    public static readonly string PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_SPACE = Folder("image/special_theme/space/");
    public static readonly string PATH_FOLDER_IMAGE_STARPASS_IMAGE = Folder("image/starpass/");
    public static readonly string PATH_FOLDER_IMAGE_SYNC = Folder("image/sync/");
    public static readonly string PATH_FOLDER_IMAGE_THEME_NAME = Folder("image/theme_name/");
    public static readonly string PATH_FOLDER_IMAGE_THEME_TYPE_BG = Folder("image/theme_type/background/");
    public static readonly string PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM = Folder("image/theme_type/background_anim/");
    public static readonly string PATH_FOLDER_IMAGE_THEME_TYPE_GRADE = Folder("image/theme_type/grade/");
    public static readonly string PATH_FOLDER_IMAGE_TITLE = Folder("image/title/");
    public static readonly string PATH_FOLDER_IMAGE_UPDATE_NOTICE = Folder("image/update_notice/");

    public static readonly string PATH_FOLDER_IMAGE_STORE = Folder("image/store/");
    /// <summary>
    /// Banners, like the menus further down, have one folder each for jp, kr and tw. Nothing here
    /// chooses among them; that is left to the caller.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE_STORE_BANNER_JP = Folder("image/store/banner/jp/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_BANNER_KR = Folder("image/store/banner/kr/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_BANNER_TW = Folder("image/store/banner/tw/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_CARD = Folder("image/store/card/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND = Folder("image/store/card_inven_expand/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_CARD_PACK = Folder("image/store/card_pack/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_CARDSTORE = Folder("image/store/cardstore/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_DIAMOND = Folder("image/store/diamond/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_HEADPHONE = Folder("image/store/headphone/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_MENU_JP = Folder("image/store/menu/jp/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_MENU_KR = Folder("image/store/menu/kr/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_MENU_TW = Folder("image/store/menu/tw/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_RECOMMNEND = Folder("image/store/recommend/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT = Folder("image/store/rhythm_point/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_SPECIAL = Folder("image/store/special/");
    public static readonly string PATH_FOLDER_IMAGE_STORE_VEXA_COIN = Folder("image/store/coin/");
    /// <summary>
    /// Lies under image/store/, as does the purchase event below, though neither constant begins
    /// with PATH_FOLDER_IMAGE_STORE.
    /// </summary>
    public static readonly string PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG = Folder("image/store/mystore/");
    public static readonly string PATH_FOLDER_IMAGE_PURCHASE_EVENT = Folder("image/store/purchase_event/");

    /// <summary>The picture of the calibration, a file.</summary>
    public static readonly string PATH_FOLDER_AUTO_SYNC = PATH_FOLDER_IMAGE_SYNC + "auto_sync.i.bytes";

    /// <summary>
    /// Not the movie of VIDEO_PATHS[1], which is main.webm in the video folder of the cache.
    /// </summary>
    public static readonly string VIDEO_BUILTIN = PATH_FOLDER_BUILTIN + "video/main_24.webm";
    public static readonly string VIDEO_BUILTIN_TITLE = PATH_FOLDER_BUILTIN + "video/title_24.webm";

    /// <summary>The movies of the menus, by the numbers that the video player has for them.</summary>
    public static readonly string[] VIDEO_PATHS =
    [
        "", Video("main"), Video("easy"), Video("normal"), Video("hard"), Video("lum_league_lobby"), Video("lum_league_music"),
        "", "", "", Video("arena_league_lobby"),
    ];

    private static string Folder(string name) => Folder(AppFolders.Persistent, name);

    /// <summary>
    /// Conversion drops empty parts and puts a slash before each remaining one, so
    /// "zr/image/store/" becomes "/zr/image/store" where the table does not know the names, and the
    /// slash added here closes it. The root is taken as it is and must not end with a slash, or the
    /// path would have two. The flag asks for the names that folders bear in the cache, so the
    /// folders on disk have to be in that form too. Nothing is created or checked.
    /// </summary>
    private static string Folder(string root, string name) => $"{root}{new ChangeFolderName().Conversion("zr/" + name, originToChaos: true)}/";

    /// <summary>
    /// Takes a name without folder or extension: "easy" gives the video folder followed by
    /// "easy.webm". The position in VIDEO_PATHS is the number of the movie, so 1 is main, 4 is hard
    /// and 10 is arena_league_lobby. The empty texts at 0 and 7 to 9 hold places without a movie;
    /// taking one out would shift those after it.
    /// </summary>
    private static string Video(string name) => $"{PATH_FOLDER_VIDEO}{name}.webm";
}

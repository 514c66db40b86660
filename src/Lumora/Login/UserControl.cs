namespace Lumora;

/// <summary>
/// The player: counts, items and preferences. The server decides over all of them; what is here is its copy, and every
/// change is told on the event bus. Who plays without a login is a guest of this machine.
/// </summary>
public static partial class UserControl
{
    /// <summary>No account has it.</summary>
    public const long GuestObjectID = 0;

    private const string DisposeTag = "Account";
    private const int GuestName = 91000015;

    public const int MaxHeadphone = 9999;
    public const int MinStatusMessageLength = 1;
    public const int MaxStatusMessageLength = 40;

    public static Player? Me { get; private set; }

    public static PlayerItem? Item { get; private set; }

    public static bool IsOpened => Me is not null;

    /// <summary>The player is known to this machine only; nothing is charged and nothing is sent.</summary>
    public static bool IsGuest => Me?.objectID == GuestObjectID;

    // The game configuration may change these at every login.
    public static int MaxMicCount { get; set; } = 50;

    public static int NicknameChangeDiamondCost { get; set; } = 50;

    public static int InitMaxCardInvenCount { get; set; } = 200;

    public static int MaxCardInvenExpandCount { get; set; } = 300;

    public static void Open(Player player)
    {
        Close();
        Me = player;
        Item = new();
        Storage<short, Record>.Open(null, static record => record.musicID, DisposeTag);
        ProvideControl.Open();
        MusicRankingControl.Open();
        AttendanceSystemControl.Open();
        MusicContentsMissionControl.Open();
        UpdateHeadphone(false);
        NotifyUserData();
        if ((short)player.language != LocaleControl.LanguageCode)
            ChangeLanguage(LocaleControl.LanguageCode, null);
    }

    /// <summary>Lets the player play without a login; does nothing when there is a player already.</summary>
    public static void OpenGuest()
    {
        if (IsOpened)
            return;
        Open(new()
        {
            objectID = GuestObjectID,
            tutorialStep = TutorialStep.PROFILE_SETTING,
            freeHeadphone = MaxRechagableHeadphone,
            maxCardInvenCount = InitMaxCardInvenCount,
        });
        GameControl.LoadGuestRecords();
    }

    public static void Close()
    {
        Me = null;
        Item = null;
        MyInfo = null;
        MyStatisticsInfoList = [];
        MyMusicContentInfoList.Clear();
        Features.ForgetPlayer();
        DisposeMap.DisposeAllByTag(DisposeTag);
        headphoneRemainingTimeMs = -1;
        cardFavoriteGroupList = null;
        ownProfileMap.Clear();
    }

    /// <summary>Tells all that shows something of the player to look again.</summary>
    public static void NotifyUserData()
    {
        foreach (string what in (ReadOnlySpan<string>)["profile", "nickname", "league", "emblem", "diamond", "rhythmpoint", "vexacoin", "headphone", "mic",
            "arenacoin", "remainingtime"])
            Announce($"com.vexmoor.account.user.{what}");
    }
}

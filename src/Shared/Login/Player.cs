namespace Lumora;

/// <summary>
/// The account of the player who is logged in, as the server sends it. Currencies come in two halves, one paid for and
/// one free.
/// </summary>
public sealed class Player : User
{
    public Channel channel;
    public Language language;
    public TutorialStep tutorialStep = TutorialStep.NONE;

    /// <summary>Card places bought, and all that there are.</summary>
    public int cardInvenExpandCount, maxCardInvenCount;
    public int diamond, freeDiamond;
    public int rhythmPoint, freeRhythmPoint;
    public int headphone, freeHeadphone;

    /// <summary>Items with which the name can be changed.</summary>
    public int nicknameChanger;

    /// <summary>Server time of the last free headphone.</summary>
    public long lastHeadphoneCharge;
    public int vexaCoin, freeVexaCoin;

    /// <summary>Items with which a theme can be exchanged.</summary>
    public int themeChanger;
    public int freeMic, mic;
    public int arenaCoin, freeArenaCoin;
    public bool isArenaMember;

    /// <summary>The one lobby background of older accounts; newer ones have the list.</summary>
    public int? myLobbyBg;
    public long lastLogin;

    /// <summary>The voices that are equipped.</summary>
    public short? artistPack;
    public List<int>? equipedLobbyBgList;
}

namespace Lumora;

// Everything else that is known of the player. Without a player the readers give a neutral value.
public static partial class UserControl
{
    private static readonly HashSet<int> ownProfileMap = [];

    public static long ObjectID => Me?.objectID ?? -1;

    public static short MySpecialUserType => Me?.specialUserCode ?? 0;

    public static int UserType => Me!.userType;

    public static bool IsArenaEntered => Me?.isArenaMember ?? false;

    public static DateTime LastLoginTime => Me?.lastLogin.MsToDateTime() ?? DateTime.MinValue;

    public static int NicknameChanger
    {
        get => Me?.nicknameChanger ?? 0;
        set
        {
            Me?.nicknameChanger = value;
            Announce("com.vexmoor.account.user.nickname.changer");
        }
    }

    public static int ThemeChanger
    {
        get => Me?.themeChanger ?? 0;
        set
        {
            Me?.themeChanger = value;
            Announce("com.vexmoor.inventory.themeexchange.refresh");
        }
    }

    public static int CardInvenExpandCount
    {
        get => Me?.cardInvenExpandCount ?? 0;
        set
        {
            Me?.cardInvenExpandCount = value;
            Announce("com.vexmoor.account.user.cardinven.expand");
        }
    }

    public static int CardInvenMaxCount
    {
        get => Me!.maxCardInvenCount;
        set
        {
            Me?.maxCardInvenCount = value;
            Announce("com.vexmoor.inventory.card.count");
        }
    }

    public static TutorialStep TutorialStepValue
    {
        get => Me?.tutorialStep ?? TutorialStep.NONE;
        set => Me?.tutorialStep = value;
    }

    public static string Nickname
    {
        get => IsGuest ? LocaleControl.GetString(GuestName) : Me?.nickname ?? "";
        set
        {
            Me?.nickname = value;
            Announce("com.vexmoor.account.user.nickname");
        }
    }

    /// <summary>-1 without a picture.</summary>
    public static int ProfileCode
    {
        get => Me?.profileCode ?? -1;
        set
        {
            Me?.profileCode = value;
            Announce("com.vexmoor.account.user.profile");
        }
    }

    /// <summary>Null stands for the language of the build.</summary>
    public static Language? Language
    {
        get => Me?.language;
        set
        {
            Language language = value ?? VersionControl.BuildLanguage;
            LocaleControl.LanguageCode = (short)language;
            Me?.language = language;
            Announce("com.vexmoor.account.user.language");
        }
    }

    /// <summary>The voices that are equipped, -1 for none.</summary>
    public static short ArtistPackCode
    {
        get => Me!.artistPack ?? -1;
        set => Me!.artistPack = value;
    }

    /// <summary>The equipped lobby backgrounds in their order.</summary>
    public static List<int> MyLobbySlide => Me!.equipedLobbyBgList ??= Me.myLobbyBg is { } single and not -1 ? [single] : [];

    public static long FindSelectCardCount(PaymentCategory category, int code) => SelectCards(category)?.GetValueOrDefault(code)?.count ?? 0;

    /// <summary>An item that the player did not hold yet begins with this count, whatever it is.</summary>
    public static void AddSelectCardCount(PaymentCategory category, int code, int count)
    {
        if (SelectCards(category) is not { } cards)
            return;
        if (cards.TryGetValue(code, out ConsumableItemCount? held))
            held.count = Math.Max(0, held.count + count);
        else
            cards.Add(code, new(category, code, count));
    }

    /// <summary>Takes what the server says of all tickets.</summary>
    public static void SetTickets(List<ConsumableItemCount> tickets)
    {
        foreach (ConsumableItemCount ticket in tickets)
        {
            if (ticket.paymentCategory == PaymentCategory.JUMPUP_TICKET)
                Item?.jumpUpTicket = ticket;
            else
                SelectCards(ticket.paymentCategory)?[ticket.code] = ticket;
        }
    }

    public static long FindJumpUpTicketCount() => Item?.jumpUpTicket.count ?? 0;

    /// <summary>Only when the player holds tickets of this kind.</summary>
    public static void AddJumpUpTicketCount(int code, int count)
    {
        if (Item?.jumpUpTicket.code == code)
            AddJumpUpTicketCount(count);
    }

    public static void AddJumpUpTicketCount(int count) => Item?.jumpUpTicket.count += count;

    public static void AddOwnProfile(int code)
    {
        if (code != -1)
            ownProfileMap.Add(code);
    }

    public static bool IsOwnProfile(int code) => ownProfileMap.Contains(code);

    public static void ClearMembershipReward() => Item?.membershipReward.Clear();

    public static void AddMembershipReward(MembershipReward reward) => Item?.membershipReward.Add(new(TimeControl.CurrentTime, reward));

    /// <summary>Takes the series that the server knows of.</summary>
    public static void SetMembershipRewards(IEnumerable<MembershipReward> rewards)
    {
        ClearMembershipReward();
        foreach (MembershipReward reward in rewards)
            AddMembershipReward(reward);
        Announce("com.vexmoor.account.user.membership");
    }

    /// <summary>The first series of a product; null when it is used up.</summary>
    public static MembershipInfo? FindMembershipReward(int product) =>
        Item?.membershipReward.Find(it => it.Product == product) is { Remaining: >= 0 } found ? found : null;

    /// <summary>The series that are not used up, by their place.</summary>
    public static MembershipInfo? GetMembershipReward(int index) => index < 0 ? null : LiveMemberships.ElementAtOrDefault(index);

    public static int GetMembershipRewardCount() => LiveMemberships.Count();

    /// <summary>A reward is still to come, or the last one came today. When there is none the list is given up.</summary>
    public static bool IsRemainMembership()
    {
        if (Item is null)
            return false;
        if (Item.membershipReward.Exists(static it => it.Remaining > 0 || (it.Remaining == 0 && it.setTime.Date == TimeControl.CurrentTime.Date)))
            return true;
        Item.membershipReward.Clear();
        Announce("com.vexmoor.account.user.membership");
        return false;
    }

    /// <summary>Those that are not used up.</summary>
    public static IEnumerable<MembershipInfo> LiveMemberships => Item?.membershipReward.Where(static it => it.Remaining >= 0) ?? [];

    private static Dictionary<int, ConsumableItemCount>? SelectCards(PaymentCategory category) => category switch
    {
        PaymentCategory.SELECT_CARD => Item?.selectCard,
        PaymentCategory.SELECT_ARTIST => Item?.selectArtistCard,
        PaymentCategory.SELECT_GROUP => Item?.selectGroupCard,
        _ => null,
    };
}

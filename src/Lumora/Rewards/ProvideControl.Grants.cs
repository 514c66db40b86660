/*
 * Sorts what was given into one Provide per tag, out of which the popups are filled later.
 * AddRewards reports the list to tracking and passes each entry to AddReward, which picks an adder
 * by category; the adder gets its Provide from At and adds to it. Currencies wait there until
 * their popup credits them, whereas select tickets, profiles, backgrounds, sounds, videos and
 * artist packs are registered as owned at once. DuplicateBgCodes and DuplicateProfileCodes must be
 * filled before the diamonds that replace those things are added, because adding them empties both
 * lists.
 */
namespace Lumora;

// What is given becomes the player's. What only counts is summed up and credited when its popup closes.
public static partial class ProvideControl
{
    /// <summary>Diamonds in place of things that the player had already.</summary>
    private const string DuplicateTag = "duplicateItemReward";

    /// <param name="dataList">What was given.</param>
    /// <param name="tag">Takes only what bears it; empty takes all.</param>
    public static void AddRewards(List<Data>? dataList, string? tag)
    {
        if (dataList is null)
            return;
        // The same filter as in AddReward, so tracking hears of each entry let through there, even
        // one of a category that has no adder.
        TrackingBusinessControl.SendProvideList(dataList.Where(data => string.IsNullOrEmpty(tag) || data.Tag == tag));
        dataList.ForEach(data => AddReward(data, tag));
    }

    public static void AddReward(Data data, string? tag)
    {
        // With an empty tag each entry passes, and it is filed under the empty tag, not its own:
        // an entry tagged "a" added with null lands where KeyOf(null) points.
        if (!string.IsNullOrEmpty(tag) && data.Tag != tag)
            return;
        // Arms are tried from the top, so a category named here never reaches the premium and year
        // tests at the end. CARD_PACK_ARENA_SPECIAL, for one, goes to the VIP adder whatever those
        // tests would say.
        Action<Data, string?>? add = data.PaymentCat switch
        {
            PaymentCategory.CARD_PACK_NORMAL or PaymentCategory.AD_CARD_PACK_NORMAL
                or PaymentCategory.CARD_PACK_NORMAL_1 or PaymentCategory.CARD_PACK_NORMAL_2 or PaymentCategory.CARD_PACK_NORMAL_3 => AddCardPack_Normal,
            PaymentCategory.CARD_PACK_SPECIAL or PaymentCategory.CARD_PACK_EVENT or PaymentCategory.LIMITED_CARD_SELECT_USE
                or PaymentCategory.LIMITED_THEME_CARD or PaymentCategory.SELECT_CARD_SELECTED
                or PaymentCategory.SELECT_ARTIST_CARD_SELECTED or PaymentCategory.SELECT_GROUP_CARD_SELECTED => AddCardPack_Special,
            PaymentCategory.CARD_PACK_ARENA_SPECIAL => AddCardPack_VIP,
            PaymentCategory.CARD_PACK_MATERIAL => AddCardPack_Material,
            PaymentCategory.CARD_INVENTORY_EXPAND => AddCardInventoryExpand,
            PaymentCategory.DIAMOND => AddPaidDiamond,
            PaymentCategory.FREE_DIAMOND => AddFreeDiamond,
            PaymentCategory.RHYTHM_POINT => AddPaidRhythmPoint,
            PaymentCategory.FREE_RHYTHM_POINT => AddFreeRhythmPoint,
            PaymentCategory.HEADPHONE => AddPaidHeadphone,
            PaymentCategory.FREE_HEADPHONE => AddFreeHeadphone,
            PaymentCategory.NICKNAME_CHANGER => AddNicknameChanger,
            PaymentCategory.VEXACOIN => AddPaidVexacoin,
            PaymentCategory.FREE_VEXACOIN => AddFreeVexacoin,
            PaymentCategory.THEME_CHANGER => AddThemeChanger,
            PaymentCategory.SELECT_CARD or PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP => AddSelectCard,
            PaymentCategory.JUMPUP_TICKET => AddJumpUpTicket,
            PaymentCategory.PROFILE => AddProfile,
            PaymentCategory.MIC => AddPaidMic,
            PaymentCategory.FREE_MIC => AddFreeMic,
            PaymentCategory.ARENACOIN => AddPaidArenaCoin,
            PaymentCategory.FREE_ARENACOIN => AddFreeArenaCoin,
            PaymentCategory.MYLOBBY_BG => AddMyLobbyBgItem,
            PaymentCategory.LIVE_THEME_CARD => AddLiveThemeCard,
            PaymentCategory.VIDEO => AddVideo,
            PaymentCategory.SOUND => AddSound,
            PaymentCategory.TIER_POINT => AddTierPoint,
            PaymentCategory.ARTIST_PACK => static (data, tag) => AddArtistPack(false, data, tag),
            PaymentCategory.ARTIST_PACK_PACKAGE => static (data, tag) => AddArtistPack(true, data, tag),
            PaymentCategory.EVENT_SELECT_CARD => AddEventCard,
            _ when PaymentCategoryControl.PaymentCard.IsCardPackPremium(data.PaymentCat) => AddCardPack_Premium,
            _ when PaymentCategoryControl.PaymentCard.IsCardPackYear(data.PaymentCat) => AddCardPack_Year,
            // Memberships and boxes have popups of their own, and a card is chosen out of the mailbox.
            _ => null,
        };
        // A category without an adder leaves no trace, not even an empty Provide.
        add?.Invoke(data, tag);
    }

    /// <summary>
    /// Entries under one tag add up: two of 5 make one notice of 10, and the limit rises by 10 when
    /// it closes.
    /// </summary>
    public static void AddCardInventoryExpand(Data data, string? tag) => At(data, tag).CardInventoryExpand += data.Quantity;

    /// <summary>
    /// Paid and free are kept apart although the popup shows their sum: 100 paid and 20 free appear
    /// as 120, but each is credited to its own balance.
    /// </summary>
    public static void AddPaidDiamond(Data data, string? tag) => At(data, tag).PaidDiamond += data.Quantity;

    public static void AddFreeDiamond(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        // Here the entry's own tag decides, not the parameter, which may be empty.
        if (data.Tag != DuplicateTag)
        {
            provide.FreeDiamond += data.Quantity;
            return;
        }
        // They are credited at the end of the road; what they stand for is shown as if it were new.
        DuplicateRewardQuantity += data.Quantity;
        foreach (int code in DuplicateBgCodes)
        {
            provide.MyLobbyCodeSheet.Add((short)code);
            // A code without data still goes into the sheet but adds no name.
            if (LobbyBgDataControl.Find((short)code) is { } background)
                DuplicateRewardString.Add(background.ItemName);
        }
        // OpenProfile reads the first picture of each group, so an empty group must not be added.
        if (DuplicateProfileCodes.Count > 0)
        {
            // One group for all of them means one popup. It is a new list, so clearing the codes
            // below does not empty it.
            provide.ProfileSheet.Add([.. DuplicateProfileCodes.Select(static code => new ProfileContext { profileCode = code })]);
            DuplicateRewardString.AddRange(DuplicateProfileCodes.Select(ProfileControl.Find).OfType<ProfileControl.Data>().Select(static it => it.Name));
        }
        // Without this, a second entry of duplicates would show the same things again.
        DuplicateBgCodes.Clear();
        DuplicateProfileCodes.Clear();
    }

    public static void AddPaidRhythmPoint(Data data, string? tag) => At(data, tag).PaidRhythmPoint += data.Quantity;

    public static void AddFreeRhythmPoint(Data data, string? tag) => At(data, tag).FreeRhythmPoint += data.Quantity;

    public static void AddPaidHeadphone(Data data, string? tag) => At(data, tag).PaidHeadphone += data.Quantity;

    public static void AddFreeHeadphone(Data data, string? tag) => At(data, tag).FreeHeadphone += data.Quantity;

    public static void AddNicknameChanger(Data data, string? tag) => At(data, tag).NicknameChanger += data.Quantity;

    public static void AddPaidVexacoin(Data data, string? tag) => At(data, tag).PaidVexaCoin += data.Quantity;

    public static void AddFreeVexacoin(Data data, string? tag) => At(data, tag).FreeVexaCoin += data.Quantity;

    public static void AddPaidMic(Data data, string? tag) => At(data, tag).PaidMic += data.Quantity;

    public static void AddFreeMic(Data data, string? tag) => At(data, tag).FreeMic += data.Quantity;

    public static void AddPaidArenaCoin(Data data, string? tag) => At(data, tag).PaidArenaCoin += data.Quantity;

    public static void AddFreeArenaCoin(Data data, string? tag) => At(data, tag).FreeArenaCoin += data.Quantity;

    public static void AddThemeChanger(Data data, string? tag) => At(data, tag).ThemeChanger += data.Quantity;

    public static void AddSelectCard(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        // Without readable details the loop does not run, and no ticket is counted.
        foreach (ConsumableItemCount ticket in data.ToConsumableItem() ?? [])
        {
            // The quantity of the entry replaces the count in the details and holds for each
            // ticket: two tickets with a quantity of 3 become 3 and 3.
            ticket.count = data.Quantity;
            provide.SelectCardSheet.Add(ticket);
            // Counted as owned already here; the popup later only asks whether to use the tickets.
            UserControl.AddSelectCardCount(data.PaymentCat, ticket.code, data.Quantity);
        }
    }

    public static void AddJumpUpTicket(Data data, string? tag)
    {
        At(data, tag).JumpUpTicketCount += data.Quantity;
        // The first ticket names the code to credit. CountedOf therefore gives this kind no credit
        // of its own, which would count it twice.
        if (data.ToConsumableItem() is [{ } ticket, ..])
            UserControl.AddJumpUpTicketCount(ticket.code, data.Quantity);
    }

    public static void AddProfile(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        if (data.ToProfile() is not { } pictures)
            return;
        // The pictures of one entry stay together as a group and share a popup.
        provide.ProfileSheet.Add(pictures);
        pictures.ForEach(static it => UserControl.AddOwnProfile(it.profileCode));
    }

    public static void AddMyLobbyBgItem(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        foreach (MyLobbyBgContext background in data.ToMyLobbyBg() ?? [])
        {
            provide.MyLobbyCodeSheet.Add(background.bgCode);
            // The sheet above only feeds the popup; this call makes the background the player's.
            MyLobbyControl.AddMyLobbBgList(background.bgCode);
        }
    }

    /// <summary>The cards become the player's when they are shown.</summary>
    public static void AddLiveThemeCard(Data data, string? tag) => At(data, tag).LiveThemeCardSheet.AddRange(data.ToLiveThemeCard() ?? []);

    public static void AddVideo(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        foreach (VideoContext video in data.ToVideo() ?? [])
        {
            // Only the code is kept; OpenNames looks up artist and theme when the popup is built.
            provide.VideoSheet.Add(video.code);
            LiveThemeControl.AddLiveThemeVideo(video.code);
        }
    }

    public static void AddSound(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        foreach (SoundContext sound in data.ToSound() ?? [])
        {
            provide.SoundSheet.Add(sound.code);
            LiveThemeControl.AddLiveThemeSound(sound.code);
        }
    }

    public static void AddTierPoint(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        provide.TierPoint = data.Quantity;
        // ToTierPoint gives null for an empty context, so the index is used only when there were
        // details.
        provide.TierPointPass = data.ToTierPoint()?[0].starPassID;
        // The level moves on now, before any popup. What is returned is kept because OpenTierPoint
        // compares it with the tier at that time.
        if (provide.TierPointPass is { } pass && StarPassControl.GetDisplayData(pass) is { } display)
            provide.PrevTierLevel = display.AddTierPointLevel((short)data.Quantity);
    }

    public static void AddArtistPack(bool isArtiatPackPackage, Data data, string? tag)
    {
        Provide provide = At(data, tag);
        // Chooses the popup for the whole Provide: one for each group, or one for each pack.
        provide.IsArtistPackPackage = isArtiatPackPackage;
        if (data.ToAritstPack() is not { } packs)
            return;
        provide.ArtistPackSheet.Add(packs);
        // Marks the packs as purchased at once; putting one on waits for the player's answer in
        // the popup.
        packs.ForEach(static it => ArtistPackDataControl.ChangePurchased(it.artistPackCode, true));
    }

    /// <summary>
    /// A quantity of 3 adds the same object three times, 0 adds nothing, and a negative one makes
    /// Repeat throw.
    /// </summary>
    public static void AddEventCard(Data data, string? tag) =>
        At(data, tag).EventSelectCardList.AddRange(Enumerable.Repeat(new EventSelectCard(data.ProvidableItemCode), data.Quantity));

    /// <summary>What has been given under a tag until now.</summary>
    private static Provide At(Data data, string? tag)
    {
        // The Provide is made from the first entry under a key; later entries find it and add to
        // it. Reading and writing both go through KeyOf, so a null tag is never used as a key
        // directly.
        if (!ProvideList.TryGetValue(KeyOf(tag), out Provide? provide))
            ProvideList[KeyOf(tag)] = provide = new(data);
        return provide;
    }
}

/*
 * Answers the calls about a player's login, name, profile and public description. Accounts keeps
 * the logins and names, while call.Player holds the state of the player who is calling, and Me is
 * the user in it. Open calls that work on a player first prove who it is through accounts or links
 * and then call Enter; before that, Me is not the right one. Login of either kind ends in LetIn. A
 * call that can't be granted throws a Refusal, so checks stand before the changes they guard.
 */
using System.ComponentModel.DataAnnotations;
using System.Text.RegularExpressions;

namespace Lumora.Server.Calls;

/// <summary>Who somebody is, and how they log in.</summary>
public sealed partial class Account(Call call)
{
    /// <summary>
    /// Both limits of a name are allowed themselves, 2 and 13, counted in chars.
    /// </summary>
    private const int ShortestName = 2, LongestName = 13, LongestStateMessage = 40;
    private const int MostFound = 30;
    private const short PaidInDiamonds = 1;

    private static readonly Goods SignUpGift = new(PaymentCategory.CARD_PACK_PREMIUM, 1);

    private readonly Accounts accounts = new(call.Store, call.Time);

    /// <summary>
    /// Read anew each time, because Enter changes the player in the middle of a call; a copy kept
    /// in a field would go on meaning the one before.
    /// </summary>
    private Player Me => call.Player.Me;

    [OpenCall]
    public Authentication createAuthentication() => accounts.Create();

    /// <summary>
    /// Takes a login that exists already, and turns the player number behind it into a player with
    /// a name and belongings. An objectID other than 0 shows that this was done before, and so a
    /// second try is refused.
    /// </summary>
    [OpenCall]
    public void createAccount(AuthProvider provider, string userID, [Secret] string password, string nickname, Language language, Channel channel)
    {
        long player = accounts.Check(provider, userID, password).Player;
        call.Enter(player);
        if (Me.objectID != 0)
            throw new Refusal(ResponseCode.ALREADY_EXIST_USER);
        CheckNickname(nickname);
        accounts.SetName(player, nickname);
        NewPlayer.SetUp(call, nickname, language, channel);
    }

    /// <param name="provider">How the player identifies.</param>
    /// <param name="userID">The name of the login.</param>
    /// <param name="password">Its password.</param>
    /// <param name="channel">The kind of device.</param>
    /// <param name="version">Of the program.</param>
    /// <param name="immediately">The account was made a moment ago.</param>
    /// <param name="language">-1 for the one that the account has.</param>
    [OpenCall]
    public LoginResponse login(
        AuthProvider provider, string userID, [Secret] string password, Channel channel, string version, bool immediately, short language)
    {
        LoginRow login = accounts.Check(provider, userID, password);
        return LetIn(login.Id, login.Player, channel, language);
    }

    /// <summary>
    /// The common end of both ways to log in; the caller must have proven already that the player
    /// is who they say. It enters the player, brings the state up to date for the day, and only
    /// then builds the answer from it.
    /// </summary>
    private LoginResponse LetIn(long login, long player, Channel channel, short language)
    {
        call.Enter(player);
        // The login is right, but createAccount was never completed for its player.
        if (Me.objectID == 0)
            throw new Refusal(ResponseCode.NOT_EXIST_USER);
        Me.channel = channel;
        new SpecialDays(call).OnLogin();
        new Statistics(call).AddDay();
        call.Purse.Recharge();
        // A number without a Language, such as -1, leaves the stored one as it is.
        if (Enum.IsDefined((Language)language))
            Me.language = (Language)language;
        PushToken();
        if (new ReturnGifts(call).IsOpen)
            call.Push("comebackAttendanceAvailable");
        // A step above 0 means that a present is waiting, which the game is told as status 2;
        // otherwise both are 0.
        int reached = new PlayTimeGifts(call).Reached;
        return new()
        {
            playTimeTakeable = reached,
            playTimeStatus = reached > 0 ? 2 : 0,
            specialUserCode = Me.specialUserCode,
            nickname = Me.nickname,
            authObjectID = login,
            createdAt = accounts.CreatedAt(player),
            userType = Me.userType,
            player = Me,
        };
    }

    public void refreshAccessToken() => PushToken();

    /// <param name="step">Of today's time played, which the game has reached.</param>
    /// <param name="status">2 when its present can be taken.</param>
    public void savePlayTime(int step, int status) => new PlayTimeGifts(call).Reach(step);

    /// <summary>Open to all: the token is the one that the game used until now, which may have run out.</summary>
    [OpenCall]
    public void applyAccessToken(long player, [Secret] string token) => new AccessTokens(call.Store, call.Time).Apply(token);

    public void leave(AuthProvider provider, string userID, [Secret] string password)
    {
        // Whoever signs in with the account service has its token in place of a password.
        long player = links.Has(Me.objectID) ? links.Find(password).Player : accounts.Check(provider, userID, password).Player;
        // The password may be right and yet belong to another player, so the result is compared
        // with the one who is calling.
        if (player != Me.objectID)
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        // Forget has to come last, since Delete still needs the number from Me.
        accounts.Delete(Me.objectID);
        call.Forget();
    }

    /// <summary>A guest becomes a member, or a member gets another address or password.</summary>
    /// <returns>What a guest gets for it.</returns>
    public RecentProvide[] changeAuthentication(
        long login, [Secret] string password, AuthProvider provider, string userID, [Secret] string newPassword, Channel channel)
    {
        // The old password proves that the login is the caller's. All three checks come before
        // Change, so a refusal leaves the login as it was.
        if (accounts.Check(login, password).Player != Me.objectID)
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        if (provider != AuthProvider.MEMBERSHIP || !Accounts.IsAddress(userID))
            throw new Refusal(ResponseCode.INVALID_EMAIL_EXPRESSION);
        if (!Accounts.IsPassword(call.World, newPassword))
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        accounts.Change(login, AuthProvider.MEMBERSHIP, userID, newPassword);
        // Add tells whether the gift is new. A guest who signs up gets the card pack; a member who
        // later changes the address gets an empty list.
        return call.Player.Account.Gifts.Add(AccountState.SignedUp) ? call.Grant("", SignUpGift) : [];
    }

    public object getUserData() => new { user = Me, Me.nickname };

    /// <summary>
    /// Looks among the real players first, where 0 means that nobody has the name, then among the
    /// invented ones. Of a real player only what ForOthers gives is sent.
    /// </summary>
    public User getUserDataWithNickname(string nickname) => accounts.FindName(nickname) is var id and not 0 ? call.Find(id).Me.ForOthers()
        : call.People.Find(nickname)?.User ?? throw new Refusal(ResponseCode.NOT_EXIST_USER);

    /// <summary>
    /// There is no answer but the refusal: a call that returns means that the name can be had.
    /// </summary>
    public void isValidNickname(string nickname) => CheckNickname(nickname);

    public void changeNickname(string nickname)
    {
        // Checked before anything is charged, so a refused name costs nothing. A name changer is
        // used up ahead of diamonds: whoever has one pays no diamonds.
        CheckNickname(nickname);
        if (Me.nicknameChanger > 0)
            call.Charge(PaymentCategory.NICKNAME_CHANGER, 1);
        else
            call.Charge(PaymentCategory.DIAMOND, call.World.Value(GameConfig.NICKNAME_CHANGE_DIAMOND_COST));
        // The name is kept twice, in accounts, where FindName looks for it, and in the player's
        // own state; both have to change together.
        accounts.SetName(Me.objectID, nickname);
        Me.nickname = nickname;
    }

    public void changeLanguage(Language language) => Me.language = language;

    /// <summary>Free pictures are everybody's, and so is each artist.</summary>
    public void changeProfileImage(int code)
    {
        if (!new Grants(call).Has(PaymentCategory.PROFILE, code))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        Me.profileCode = code;
    }

    public void buyProfileImage(int code)
    {
        ProfileData row = call.World.OnSale<ProfileData>(code);
        // The order counts: a picture that is not for sale never reaches Add, and when Add says
        // no, the call ends before the charge.
        if (row.saleItem == 0 || !call.Player.Things.Add(PaymentCategory.PROFILE, code))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        // Payment type 1 takes diamonds, and any other takes rhythm points.
        call.Charge(row.paymentType == PaidInDiamonds ? PaymentCategory.DIAMOND : PaymentCategory.RHYTHM_POINT, row.price);
    }

    public IReadOnlyList<int> getBuyProfileImage() => call.Player.Things.Codes(PaymentCategory.PROFILE);

    /// <summary>
    /// Invented players are asked first, and their description depends on the week; a real one is
    /// described from the stored state.
    /// </summary>
    public PlayerInfo getMyInfo(long player) =>
        call.People.Find(player) is { } invented ? call.People.Describe(invented, call.Time.Week) : Describe(call.Find(player));

    public StatisticsInfo[] getStatistics(long player) => new Statistics(call).Tell(player);

    /// <summary>The game tells which card book it finds best. What it says of plays is counted here already.</summary>
    public void setStatistics(StatisticsInfoType type, string target, int value)
    {
        // Other types are passed over without an error. A book that the world doesn't know is
        // stored as -1.
        if (type == StatisticsInfoType.BestCardbook)
            call.Player.Statistics.BestBook = call.World.Find<GroupData>(value) is null ? -1 : value;
    }

    /// <param name="category">What changes.</param>
    /// <param name="number">The new card, theme or background; -1 for none.</param>
    /// <param name="text">The new colour or message.</param>
    public void changeMyInfo(PlayerInfoCategory category, long number, [StringLength(LongestStateMessage)] string? text)
    {
        // This is the stored object itself, so each case below changes the player's state
        // directly. A category without a case changes nothing.
        PlayerInfo info = call.Player.Account.Info;
        switch (category)
        {
            case PlayerInfoCategory.InfoPopupTopColor:
                info.uiColorTop = CheckColor(text);
                break;
            case PlayerInfoCategory.InfoPopupBottomColor:
                info.uiColorBottom = CheckColor(text);
                break;
            case PlayerInfoCategory.LeaderCard:
                // A card that the player does not own, or -1, clears the choice instead of being
                // refused.
                info.repCardInfo = call.Player.Cards.Owned.Find(it => it.objectID == number) is { } card ? Show(card) : null;
                break;
            case PlayerInfoCategory.LeaderTheme:
                // Pick compares the number as a long, so one too large for an int matches nothing
                // and is refused before it is cut down.
                info.repThemeCode = Pick(number, call.World.Rows<ThemeData>().Select(static it => it.code32));
                break;
            case PlayerInfoCategory.LeaderBackground:
                info.repLobbyBgCode = (short)Pick(number, Backgrounds);
                break;
            case PlayerInfoCategory.StatusMsg:
                // A missing text is checked as an empty one but stored as null.
                info.stateMsg = IsClean(text ?? "") ? text : throw new Refusal(ResponseCode.BAD_STATE_MSG);
                break;
        }
    }

    /// <summary>
    /// Wants six hexadecimal digits in small letters and without a sign in front: ff9a3d passes,
    /// FF9A3D does not. Null is tested as an empty text and fails, so what is returned is never
    /// null.
    /// </summary>
    private static string CheckColor(string? text) =>
        Color().IsMatch(text ?? "") ? text! : throw new Refusal(ResponseCode.BAD_REQUEST, $"\"{text}\" is no colour");

    /// <summary>Cards may have been upgraded or sold since the player has chosen them.</summary>
    private PlayerInfo Describe(PlayerState player)
    {
        // Works on the stored description and writes the leader card and the theme's cards into it
        // afresh each time.
        PlayerInfo info = player.Account.Info;
        HashSet<int> set = [.. call.World.Rows<CardData>().Where(it => it.theme == info.repThemeCode).Select(static it => it.code32)];
        // A sold card is not found and becomes null; an upgraded one is shown with its present
        // grade and level. If none was chosen, the number is null and equals no card's.
        info.repCardInfo = player.Cards.Owned.Find(it => it.objectID == info.repCardInfo?.cardObejctID) is { } leader ? Show(leader) : null;
        // The player's own cards of the chosen theme, the highest grade first and, within a grade,
        // the highest level.
        info.repThemeCardList = [.. player.Cards.Owned.Where(it => set.Contains(it.cardID)).OrderByDescending(static it => (it.grade, it.level)).Select(Show)];
        return info;
    }

    /// <summary>
    /// Copies the values at this moment, so a CardInfo that is kept does not follow later changes
    /// of the card.
    /// </summary>
    private static CardInfo Show(Card card) =>
        new() { cardObejctID = card.objectID, cardID = card.cardID, cardGrade = (int)card.grade, cardLevel = card.level };

    /// <summary>-1 stands for none.</summary>
    private static int Pick(long code, IEnumerable<int> offered) =>
        code == -1 || offered.Any(it => it == code) ? (int)code : throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    public SearchUserInfo[] searchUser(string nickname)
    {
        // Real players come first and the limit holds for both kinds together: 30 of them leave no
        // room for invented ones.
        IEnumerable<User> players = accounts.SearchNames(nickname, MostFound).Select(id => call.Find(id).Me);
        IEnumerable<User> invented = call.People.All.Select(static it => it.User)
            .Where(it => it.nickname.Contains(nickname, StringComparison.OrdinalIgnoreCase));
        return
        [
            .. players.Concat(invented).Take(MostFound)
                .Select(static it => new SearchUserInfo { objectID = it.objectID, nickname = it.nickname, profileImage = it.profileCode }),
        ];
    }

    /// <summary>
    /// The token goes out as a push beside the answer, not in it. It is made for Me, so the player
    /// must have been entered before.
    /// </summary>
    private void PushToken() => call.Push("refreshAccessToken", new AccessTokens(call.Store, call.Time).Create(Me.objectID));

    private void CheckNickname(string nickname)
    {
        // The length is tested first, which is why nickname[0] can be read: an empty name is
        // refused before it.
        if (nickname.Length is < ShortestName or > LongestName || !nickname.All(Nicknames.CanHold) || Nicknames.IsAccent(nickname[0])
            || !IsClean(nickname))
            throw new Refusal(ResponseCode.BAD_NICKNAME);
        // Whoever begins anew may keep the name.
        if (accounts.FindName(nickname) is not 0 and var owner && owner != Me.objectID || call.People.Find(nickname) is not null)
            throw new Refusal(ResponseCode.DUPLICATE_NICKNAME);
    }

    /// <summary>
    /// A text is clean when masking the listed words leaves it unchanged.
    /// </summary>
    private bool IsClean(string text) => WordFilterData.Mask(text, call.World.Rows<WordFilterData>()) == text;

    /// <summary>
    /// The \z allows nothing after the sixth digit, whereas $ would let a line break at the end
    /// pass.
    /// </summary>
    [GeneratedRegex(@"^[0-9a-f]{6}\z")]
    private static partial Regex Color();
}

using System.Net.Mail;
using Microsoft.AspNetCore.Identity;

namespace Lumora.Server;

/// <summary>Who exists, and what each logs in with.</summary>
public sealed class Accounts(PlayerStore store, ServerTime time)
{
    private const long PatienceForNames = ServerTime.Day;

    private static readonly PasswordHasher<Accounts> Passwords = new();

    /// <summary>A player without a name, and a login that nobody can guess. Whoever doesn't choose a name within a day is forgotten.</summary>
    public Authentication Create()
    {
        store.Execute("DELETE FROM player WHERE nickname IS NULL AND created < ?1", time.Now - PatienceForNames);
        store.Execute("DELETE FROM login WHERE player NOT IN (SELECT id FROM player)");
        // To whom nothing leads, since a part of the file was damaged, would only keep the name from whoever begins anew, and stay in the rankings.
        if (store.Execute("DELETE FROM player WHERE id NOT IN (SELECT player FROM login UNION SELECT player FROM vexa WHERE player IS NOT NULL)") > 0)
            store.Execute("DELETE FROM state WHERE player NOT IN (SELECT id FROM player)");
        store.Execute("DELETE FROM answer WHERE player != 0 AND player NOT IN (SELECT id FROM player)");
        return AddGuest(store.Find<long>("INSERT INTO player (created) VALUES (?1) RETURNING id", time.Now));
    }

    /// <summary>
    /// Gives a player another login, of whose own either the game or this server could not keep what it needs. Nothing is asked that would prove
    /// who the player is: no call may lead here.
    /// </summary>
    /// <exception cref="Refusal">There is no such player, or they can still get in by an address or an account of their own.</exception>
    public Authentication Restore(long player)
    {
        if (NameOf(player).Length == 0)
            throw new Refusal(ResponseCode.NOT_EXIST_USER);
        if (store.Find<long>("SELECT count(*) FROM login WHERE player = ?1 AND provider = ?2", player, (int)AuthProvider.MEMBERSHIP) > 0
            || VexaLinks.IsUsed(store, player))
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        store.Execute("DELETE FROM login WHERE player = ?1", player);
        return AddGuest(player);
    }

    /// <exception cref="Refusal">There is no such login, or the password is wrong.</exception>
    public LoginRow Check(AuthProvider provider, string userID, string password)
    {
        LoginRow login = store.List("SELECT id, player, password FROM login WHERE provider = ?1 AND userID = ?2", Read, (int)provider, Spell(provider, userID))
            .FirstOrDefault() ?? throw new Refusal(ResponseCode.NOT_EXIST_AUTH_INFO);
        Check(login, password);
        return login;
    }

    /// <summary>The same for a login whose number is known.</summary>
    public LoginRow Check(long id, string password)
    {
        LoginRow login = store.List("SELECT id, player, password FROM login WHERE id = ?1", Read, id).FirstOrDefault()
            ?? throw new Refusal(ResponseCode.NOT_EXIST_AUTH_INFO);
        Check(login, password);
        return login;
    }

    /// <summary>The login is by another name or password from now on.</summary>
    public void Change(long id, AuthProvider provider, string userID, string password)
    {
        userID = Spell(provider, userID);
        if (store.Find<long>("SELECT id FROM login WHERE provider = ?1 AND userID = ?2", (int)provider, userID) is var other && other != 0 && other != id)
            throw new Refusal(ResponseCode.ALREADY_USED_AUTH_INFO);
        store.Execute("UPDATE login SET provider = ?2, userID = ?3, password = ?4 WHERE id = ?1",
            id, (int)provider, userID, Passwords.HashPassword(this, password));
    }

    /// <summary>Whether a letter could get there; names and comments around an address are no part of it.</summary>
    public static bool IsAddress(string text) => MailAddress.TryCreate(text, out MailAddress? address) && address.Address == text;

    /// <summary>Whether a member's password is as long as the game wants it.</summary>
    public static bool IsPassword(GameWorld world, string password)
        => password.Length >= world.Value(GameConfig.MIN_PASSWORD_COUNT) && password.Length <= world.Value(GameConfig.MAX_PASSWORD_COUNT);

    /// <summary>The number of the login by address; 0 when nobody has this one.</summary>
    public long FindMember(string email)
        => store.Find<long>("SELECT id FROM login WHERE provider = ?1 AND userID = ?2", (int)AuthProvider.MEMBERSHIP, Spell(AuthProvider.MEMBERSHIP, email));

    /// <summary>Gives a member a password who has forgotten the old one. Whoever plays with that has to log in again.</summary>
    public void SetPassword(long login, string hash)
    {
        store.Execute("UPDATE login SET password = ?2 WHERE id = ?1", login, hash);
        store.Execute("DELETE FROM token WHERE player = (SELECT player FROM login WHERE id = ?1)", login);
    }

    /// <summary>The number of a player's login.</summary>
    public long FindLogin(long player) => store.Find<long>("SELECT id FROM login WHERE player = ?1", player);

    public bool IsGuest(long player) => store.Find<long>("SELECT id FROM login WHERE player = ?1 AND provider = ?2", player, (int)AuthProvider.GUEST) != 0;

    /// <summary>Gives a guest another login, and ends the old one.</summary>
    public Authentication Renew(long player)
    {
        Authentication login = new() { userObjectID = player, provider = AuthProvider.GUEST, userID = SecretText.Make(), localPassword = SecretText.Make() };
        store.Execute("UPDATE login SET userID = ?2, password = ?3 WHERE player = ?1 AND provider = ?4",
            player, login.userID, QuickHash(login.localPassword), (int)AuthProvider.GUEST);
        return login;
    }

    public long CreatedAt(long player) => store.Find<long>("SELECT created FROM player WHERE id = ?1", player);

    /// <summary>For a player who has begun while the clock was wrong.</summary>
    public void CorrectBegin(long player, long created) => store.Execute("UPDATE player SET created = ?2 WHERE id = ?1", player, created);

    /// <summary>On which the first player began; null before that.</summary>
    public DateOnly? FirstDay =>
        store.Find<long>("SELECT min(created) FROM player WHERE created <= ?1", time.Now) is var begun and not 0 ? ServerTime.DayOf(begun) : null;

    /// <summary>0 when nobody has this name.</summary>
    public long FindName(string nickname) => store.Find<long>("SELECT id FROM player WHERE nickname = ?1", nickname);

    public string NameOf(long player) => store.Find<string>("SELECT nickname FROM player WHERE id = ?1", player) ?? "";

    /// <summary>Players whose names contain the text.</summary>
    public List<long> SearchNames(string text, int most) =>
        store.List("SELECT id FROM player WHERE instr(nickname, ?1) > 0 ORDER BY length(nickname), nickname LIMIT ?2",
            static row => row.GetInt64(0), text, most);

    public void SetName(long player, string nickname) => store.Execute("UPDATE player SET nickname = ?2 WHERE id = ?1", player, nickname);

    /// <summary>Nothing remains of the player.</summary>
    public void Delete(long player)
    {
        foreach (string table in (ReadOnlySpan<string>)["login", "token", "state", "answer"])
            store.Execute($"DELETE FROM {table} WHERE player = ?1", player);
        // Its owner may use it for another player.
        store.Execute("UPDATE vexa SET player = NULL, link = 0 WHERE player = ?1", player);
        store.Execute("DELETE FROM player WHERE id = ?1", player);
    }

    private Authentication AddGuest(long player)
    {
        Authentication login = new() { userObjectID = player, provider = AuthProvider.GUEST, userID = SecretText.Make(), localPassword = SecretText.Make() };
        store.Execute("INSERT INTO login (player, provider, userID, password) VALUES (?1, ?2, ?3, ?4)",
            player, (int)login.provider, login.userID, QuickHash(login.localPassword));
        return login;
    }

    private void Check(LoginRow login, string password)
    {
        string quick = QuickHash(password);
        if (login.Password == quick)
            return;
        if (!SentPassword.IsRight(login.Password, password))
            throw new Refusal(ResponseCode.AUTH_PROVIDER_FAIL);
        // Guests of an earlier version.
        store.Execute("UPDATE login SET password = ?2 WHERE id = ?1 AND provider = ?3", login.Id, quick, (int)AuthProvider.GUEST);
    }

    /// <summary>Enough for a guest's password, which is random: only what people choose could be guessed, and has to be hashed for long.</summary>
    private static string QuickHash(string password) => Convert.ToHexString(SecretText.Hash(password));

    /// <summary>An address is the same in capitals.</summary>
    private static string Spell(AuthProvider provider, string userID) => provider == AuthProvider.MEMBERSHIP ? userID.ToLowerInvariant() : userID;

    private static LoginRow Read(Microsoft.Data.Sqlite.SqliteDataReader row) => new(row.GetInt64(0), row.GetInt64(1), row.GetString(2));
}

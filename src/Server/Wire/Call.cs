using System.Text.Json;

namespace Lumora.Server;

/// <summary>What a call has at hand while it runs.</summary>
public sealed class Call(PlayerStore store, ServerTime time, GameWorld world, Population people, Dice? dice = null)
{
    private readonly Dictionary<long, PlayerState> players = [];
    private PlayerState? player;

    public PlayerStore Store => store;

    public ServerTime Time => time;

    public GameWorld World => world;

    /// <summary>The invented players.</summary>
    public Population People => people;

    public Dice Dice { get; } = dice ?? new();

    /// <summary>The version of the tables with which the game runs; 0 where it tells none.</summary>
    public int Tables { get; init; }

    /// <summary>Who calls.</summary>
    public PlayerState Player => player ?? throw new InvalidOperationException("Nobody is logged in");

    /// <summary>The number of who calls; 0 when nobody is logged in.</summary>
    internal long Caller => player?.Id ?? 0;

    /// <summary>The caller's currencies.</summary>
    public Purse Purse => new(Player.Me, world, time.Now);

    public List<Invoke> Pushes { get; } = [];

    /// <summary>Tells the game something beside the answer.</summary>
    public void Push(string method, params object?[] parameters) => Pushes.Add(new() { method = method, paramz = parameters });

    /// <summary>Anybody's state; it is saved with the caller's.</summary>
    public PlayerState Find(long id) => players.TryGetValue(id, out PlayerState? known) ? known : players[id] = new(store, id);

    /// <summary>Takes a price from the caller, the paid half first.</summary>
    /// <exception cref="Refusal">There is not enough.</exception>
    public void Charge(PaymentCategory kind, int amount) => Purse.Charge(kind, amount);

    /// <summary>Gives the caller anything, as <see cref="Grants"/> tells.</summary>
    /// <param name="tag">What it is given for; each reward screen shows its own.</param>
    /// <param name="goods">The code of a card pack is the group that its cards are of.</param>
    /// <returns>What the game shows, to be answered.</returns>
    public RecentProvide[] Grant(string tag, params IEnumerable<Goods> goods) => [.. goods.SelectMany(it => new Grants(this).Give(tag, it))];

    /// <summary>The caller has done something for which missions may ask.</summary>
    public void Did(Deed deed, int count = 1) => new Missions(this).Did(deed, count);

    /// <summary>The same with a song.</summary>
    public void Did(Deed deed, MusicData song, Difficult difficulty) => new Missions(this).Did(deed, 1, song, difficulty);

    /// <summary>Lets the caller in who stands in the first two parameters, and gives the others.</summary>
    internal object?[] Enter(object?[] parameters)
    {
        if (parameters is not [JsonElement { ValueKind: JsonValueKind.Number } number, JsonElement { ValueKind: JsonValueKind.String } token, ..]
            || !number.TryGetInt64(out long id))
            throw new Refusal(ResponseCode.ACCESSTOKEN_EXPIRED);
        if (new AccessTokens(store, time).Check(id, token.GetString()!))
            VexaLinks.End(store, id);
        Enter(id);
        return parameters[2..];
    }

    internal void Enter(long id)
    {
        player = Find(id);
        player.Replace = new LostRecords(this).Replace;
    }

    /// <summary>Nothing of the players in this call is saved.</summary>
    internal void Forget() => players.Clear();

    internal void Save()
    {
        foreach (PlayerState state in players.Values)
            state.Save();
    }
}

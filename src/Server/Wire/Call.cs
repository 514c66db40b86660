using System.Text.Json;

namespace Lumora.Server;

/// <summary>What a call has at hand while it runs.</summary>
public sealed class Call(PlayerStore store, ServerTime time, GameWorld world)
{
    private readonly Dictionary<long, PlayerState> players = [];
    private PlayerState? player;

    public PlayerStore Store => store;

    public ServerTime Time => time;

    public GameWorld World => world;

    /// <summary>Who calls.</summary>
    public PlayerState Player => player ?? throw new InvalidOperationException("Nobody is logged in");

    public List<Invoke> Pushes { get; } = [];

    /// <summary>Tells the game something beside the answer.</summary>
    public void Push(string method, params object?[] parameters) => Pushes.Add(new() { method = method, paramz = parameters });

    /// <summary>Anybody's state; it is saved with the caller's.</summary>
    public PlayerState Find(long id) => players.TryGetValue(id, out PlayerState? known) ? known : players[id] = new(store, id);

    /// <summary>Takes a price from the caller, the paid half first.</summary>
    /// <exception cref="Refusal">There is not enough.</exception>
    public void Charge(PaymentCategory kind, int amount) => Purse.Charge(Player.Me, kind, amount, time.Now);

    /// <summary>Lets the caller in who stands in the first two parameters, and gives the others.</summary>
    internal object?[] Enter(object?[] parameters)
    {
        if (parameters is not [JsonElement { ValueKind: JsonValueKind.Number } number, JsonElement { ValueKind: JsonValueKind.String } token, ..] || !number.TryGetInt64(out long id))
            throw new Refusal(ResponseCode.ACCESSTOKEN_EXPIRED);
        Enter(new AccessTokens(store, time).Check(id, token.GetString()!));
        return parameters[2..];
    }

    internal void Enter(long id) => player = Find(id);

    /// <summary>Nothing of the players in this call is saved.</summary>
    internal void Forget() => players.Clear();

    internal void Save()
    {
        foreach (PlayerState state in players.Values)
            state.Save();
    }
}

using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>Calls of a player who has no cards yet, as methods.</summary>
public abstract class CallTest : IDisposable
{
    private static readonly string Folder = Path.Combine(AppFolders.Persistent, "server");

    private readonly PlayerStore store = new(Path.Combine(Folder, "players.db"));

    protected Call call = null!;

    public virtual void Dispose()
    {
        store.Dispose();
        Directory.Delete(AppFolders.Persistent, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <param name="day">The server's.</param>
    /// <param name="dice">What is drawn first.</param>
    protected void Begin(string day = TestHome.Day, Dice? dice = null)
    {
        Enter(day, dice);
        NewPlayer.SetUp(call, "ルミ", Language.jaJP, Channel.ANDROID);
        call.Player.Cards.Owned.Clear();
        call.Pushes.Clear();
    }

    /// <summary>The player comes back at another time.</summary>
    protected void GoTo(string day)
    {
        call.Save();
        Enter(day, null);
    }

    private void Enter(string day, Dice? dice)
    {
        ServerTime time = new(ServerTime.Parse(day));
        GameWorld world = new("http://localhost/", time, Folder);
        call = new(store, time, world, new Population(world), dice);
        // Lower numbers belong to the invented players.
        call.Enter(1000);
    }
}

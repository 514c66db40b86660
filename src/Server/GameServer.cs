using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Console;

namespace Lumora.Server;

/// <summary>Serves one player's folder on this machine: the game's calls, and all that the game fetches by address.</summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>For calls that are under way when the server ends.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private readonly WebApplication app;
    private readonly PlayerStore store;
    private readonly GameWorld world;
    private readonly GameEndpoint game;
    private readonly WarmUp warmUp;

    private GameServer(ServerOptions options, Socket socket, PlayerStore store)
    {
        this.store = store;
        Url = UrlOf(socket);
        ServerTime time = new(options.Clock);
        world = new(Url, time, Folder, new Accounts(store, time).FirstDay);
        // It takes as long as all that follows, and the first login asks for it.
        _ = world.Prepare();

        // Nothing around it decides how it runs: no files of settings are read and watched.
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.Logging.AddConsole().SetMinimumLevel(Microsoft.Extensions.Logging.LogLevel.Warning);
        // The standard output is for whoever has started the server.
        builder.Services.Configure<ConsoleLoggerOptions>(static console => console.LogToStandardErrorThreshold = Microsoft.Extensions.Logging.LogLevel.Trace);
        builder.Services.Configure<HostOptions>(static host => host.ShutdownTimeout = Patience);
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(socket.LocalEndPoint!));
        builder.WebHost.UseSockets(sockets => sockets.CreateBoundListenSocket = _ => socket);
        app = builder.Build();
        Stopped = app.WaitForShutdownAsync();

        Population people = new(world);
        warmUp = new(time, world, people);
        game = new(store, time, world, people, options);
        // Pages of any site reach this machine through the player's browser, which names them in what they send. The game's calls
        // have no origin, and the only form that this server has is on a page of its own. A site whose name leads to this machine
        // needs no origin to read from it: so whoever asks must ask for this very address. No site can be called localhost.
        Uri own = new(Url);
        string[] hosts = [own.Authority, $"localhost:{own.Port}"];
        app.Use((http, next) => hosts.Contains(http.Request.Host.Value)
            && (http.Request.Headers.Origin.Count == 0 || http.Request.Path == $"/{PasswordPage.Address}") ? next(http)
            : Results.StatusCode(StatusCodes.Status403Forbidden).ExecuteAsync(http));
        app.MapGet("/version/{version}.txt", () => Json.Write(ManifestOf(game.Look(static call => call.Store.Lost))));
        app.MapGet("/game", static () => "Lumora");
        app.MapPost("/game", game.Answer);
        app.MapGet("/page/{name}", PageBook.Get);
        new VexaService(game).Map(app);
        new PasswordPage(game, world).Map(app);
        world.Map(app);
        Rankings.Map(app, game);
    }

    /// <summary>What the server keeps, inside the player's folder.</summary>
    public static string Folder => Path.Combine(AppFolders.Persistent, "server");

    /// <summary>Ends with a slash.</summary>
    public string Url { get; }

    /// <summary>The first thing that a game asks for: where all else stands.</summary>
    private ServerManifest ManifestOf(string? lostPlayers) => new()
    {
        ServerUrl = Url + "game",
        MusicRankServerUrl = Url + "rank/",
        ProbabilityUrl = Url + "page/rates",
        TermsVersion = "1",
        Cryption = "1",
        DateOfBirth = 1,
        LostPlayers = lostPlayers,
    };

    /// <summary>Done when the server has stopped by itself, as on Ctrl+C.</summary>
    public Task Stopped { get; }

    /// <summary>Makes ready what the first login will ask for.</summary>
    public Task Prepare() => Task.Run(warmUp.Run);

    /// <summary>For whoever has started the server, and for nobody who only reaches it: a new login for a player whose own is lost.</summary>
    public Response Restore(long player)
    {
        try
        {
            return new() { code = Response.Succeeded, result = game.Change(call => new Accounts(call.Store, call.Time).Restore(player)) };
        }
        catch (Refusal refusal)
        {
            return new() { code = refusal.Code };
        }
        catch (Exception fault)
        {
            Log.Error("No new login can be given", fault);
            return new() { code = ResponseCode.SERVER_EXCEPTION };
        }
    }

    /// <param name="options">How it runs.</param>
    /// <param name="tell">Hears the address as early as somebody can call there: until the server is up, they wait.</param>
    public static async Task<GameServer> Start(ServerOptions options, Action<string>? tell = null)
    {
        Socket socket = ServerPort.Open();
        PlayerStore store = new(Path.Combine(Folder, "players.db"));
        tell?.Invoke(UrlOf(socket));
        GameServer server = new(options, socket, store);
        await server.app.StartAsync();
        return server;
    }

    private static string UrlOf(Socket socket) => $"http://{socket.LocalEndPoint}/";

    public async ValueTask DisposeAsync()
    {
        // Ctrl+C may have begun to stop it already, and nobody may still be asking when the services go.
        app.Lifetime.StopApplication();
        await Stopped;
        await app.DisposeAsync();
        await world.DisposeAsync();
        store.Dispose();
    }
}

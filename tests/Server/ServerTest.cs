/*
 * Gives each test a running GameServer, which ServerCalls reaches through Url; xUnit calls
 * InitializeAsync before the test and DisposeAsync after it.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>A server of its own for each test, within the test's own process.</summary>
public abstract class ServerTest : ServerCalls, IAsyncLifetime
{
    private GameServer server = null!;

    protected override string Url => server.Url;

    public async ValueTask InitializeAsync() => server = await Start(new());

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(AppFolders.Persistent, recursive: true);
        AppSettings.Reset();
        GC.SuppressFinalize(this);
    }

    protected async Task Restart(ServerOptions options)
    {
        // The old server stops before the next one starts on the same folder, so players outlive a
        // restart.
        await server.DisposeAsync();
        server = await Start(options);
    }

    /// <summary>
    /// Without a clock the server gets the fixed test day.
    /// </summary>
    private static Task<GameServer> Start(ServerOptions options) =>
        GameServer.Start(options with { Clock = options.Clock ?? ServerTime.Parse(TestHome.Day) });
}

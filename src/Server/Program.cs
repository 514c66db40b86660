namespace Lumora.Server;

public static class Program
{
    /// <summary>The exit code that tells the game not to try again.</summary>
    private const int CannotStart = 2;

    public static async Task<int> Main(string[] arguments)
    {
        if (arguments is ["--help"])
        {
            Console.WriteLine(ServerOptions.Help);
            return 0;
        }
        ServerOptions options;
        try
        {
            options = ServerOptions.Parse(arguments);
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message}\n\n{ServerOptions.Help}");
            return CannotStart;
        }

        if (options.IsAttached)
            Log.ConsoleLevel = LogLevel.Warning;
        GameServer server;
        try
        {
            server = await GameServer.Start(options);
        }
        catch (Exception fault)
        {
            Log.Error("The game's server cannot start", fault);
            return CannotStart;
        }
        await using (server)
        {
            Log.Info($"The server listens at {server.Url}");
            _ = server.Prepare();
            await (options.IsAttached ? Task.WhenAny(server.Stopped, InputEnd()) : server.Stopped);
        }
        return 0;
    }

    /// <summary>The game holds the other end; it closes however the game ends.</summary>
    private static async Task InputEnd()
    {
        await using Stream input = Console.OpenStandardInput();
        await input.CopyToAsync(Stream.Null);
    }
}

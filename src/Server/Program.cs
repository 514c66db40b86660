using System.Data.Common;
using System.Net.Sockets;

namespace Lumora.Server;

public static class Program
{
    public static async Task<int> Main(string[] arguments)
    {
        AppCulture.Open();
        if (arguments is ["--help"])
        {
            Console.WriteLine(ServerOptions.Help);
            return 0;
        }
        // A step of the build.
        if (arguments is ["--draw"])
            return DrawPictures();
        ServerOptions options;
        try
        {
            options = ServerOptions.Parse(arguments);
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message}\n\n{ServerOptions.Help}");
            return 2;
        }

        if (options.IsAttached)
            Log.ConsoleLevel = LogLevel.Warning;
        await using GameServer? server = await Start(options);
        if (server is null)
            return 1;
        _ = server.Prepare();
        await (options.IsAttached ? Task.WhenAny(server.Stopped, Attend(server)) : server.Stopped);
        return 0;
    }

    private static int DrawPictures()
    {
        try
        {
            PictureBook.Ship(GameWorld.Draft("", DateOnly.FromDateTime(Clock.UtcNow)).Addresses.Pictures);
            return 0;
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine(SourceException.Tell(fault));
            return 1;
        }
    }

    /// <returns>Null when something else holds what the server needs.</returns>
    private static async Task<GameServer?> Start(ServerOptions options)
    {
        try
        {
            // The game waits for this line.
            return await GameServer.Start(options, Console.WriteLine);
        }
        catch (Exception fault) when (fault is DbException or IOException or InvalidDataException or UnauthorizedAccessException
            or SocketException)
        {
            Console.Error.WriteLine($"The server cannot start: {fault.Message}");
            return null;
        }
    }

    /// <summary>
    /// The game holds the other end, which closes however the game ends, and nobody else can write there. So a player's number is enough to be
    /// given a new login.
    /// </summary>
    private static async Task Attend(GameServer server)
    {
        using StreamReader input = new(Console.OpenStandardInput());
        while (await input.ReadLineAsync() is { } asked)
        {
            _ = long.TryParse(asked, CultureInfo.InvariantCulture, out long player);
            Console.WriteLine(Json.Write(server.Restore(player)));
        }
    }
}

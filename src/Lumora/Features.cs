namespace Lumora;

/// <summary>
/// All that the game is made of. Each feature declares in its folder, in a file such as "Store/Features.Shop.cs", which
/// tables it reads, what it loads for the player, what it hears from the server and what it forgets when the player goes.
/// </summary>
internal static partial class Features
{
    /// <summary>In this order they open, load and hear: each looks things up in those above it.</summary>
    public static readonly Feature[] All =
    [
        World,
        Cards,
        Themes,
        CardBook,
        Profile,
        Songs,
        Play,
        Leagues,
        Shop,
        Events,
        Calendars,
        Lobby,
        Help,
        Platform,
        Account,
    ];

    /// <summary>From now on they hear what the server says besides its answers.</summary>
    public static void StartListening()
    {
        Client.ForgetInvokeListeners();
        foreach ((string name, Action<Push> hear) in All.SelectMany(static it => it.Pushes))
            Client.registInvokeListener(name, values => hear(new(values)));
    }

    /// <summary>The player has gone.</summary>
    public static void ForgetPlayer()
    {
        foreach (Action forget in All.SelectMany(static it => it.Logout))
            forget();
    }
}

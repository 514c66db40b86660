/*
 * Ties reminders to the session: login looks up the next one from their table, and logout drops it
 * together with the known gifts.
 */
namespace Lumora;

internal static partial class Features
{
    /// <summary>What the system around the game offers.</summary>
    private static Feature Platform => new()
    {
        Tables =
        [
            new(LocalPushControl.Open, LocalPushControl.Close),
        ],
        Login = [new("reminders", static done =>
        {
            LocalPushControl.Schedule();
            done(GameControl.Succeeded);
        })],
        Logout = [ADControl.Close, LocalPushControl.ForgetPlayer],
    };
}

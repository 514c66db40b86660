/*
 * Runs the warm-up once on the world and people of a call just begun, and lets no log entry of
 * whatever level pass meanwhile.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class WarmUpTest : CallTest
{
    [Fact]
    public void All_that_can_be_asked_is_answered_to_a_player_who_has_just_come()
    {
        Begin();
        List<string> complaints = [];
        Log.Written += Listen;
        new WarmUp(call.Time, call.World, call.People).Run();
        Log.Written -= Listen;
        Assert.Empty(complaints);

        void Listen(LogLevel level, string message) => complaints.Add(message);
    }
}

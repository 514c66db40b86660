/*
 * Checks Stages directly, without a server, for every StageKind: a stage can be closed once, under
 * its own kind, and its stored answer is found again under that kind alone.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class StagesTest : CallTest
{
    [Fact]
    public void A_stage_is_completed_once_and_only_as_what_it_was_begun_as()
    {
        Begin();
        Stages stages = new(call);
        PlayResult played = new(Score: 500_000, Miss: 0, Good: 1, Perfect: 1, SuperPerfect: 2, Combo: 4);
        foreach (StageKind kind in Enum.GetValues<StageKind>())
        {
            // The second Open replaces the first, so left can no longer be closed.
            int left = (int)stages.Open(kind, 1001, Difficult.EASY).musicID, stage = (int)stages.Open(kind, 1001, Difficult.EASY).musicID;
            StageKind[] others = [.. Enum.GetValues<StageKind>().Where(it => it != kind)];
            // These refusals must leave the stage open, or the proper Close below would fail.
            Assert.All(others, other => Assert.Throws<Refusal>(() => stages.Close(other, stage, played)));
            Assert.Throws<Refusal>(() => stages.Close(kind, left, played));
            Assert.Equal(3, stages.Close(kind, stage, played));

            // The test stores the answer itself, since it calls no more than Close.
            call.Player.Stage.Answer = new() { transactionID = stage };
            Assert.Throws<Refusal>(() => stages.Close(kind, stage, played));
            Assert.Equal(stage, stages.FindAnswer(kind, stage)?.transactionID);
            Assert.All(others, other => Assert.Null(stages.FindAnswer(other, stage)));
        }
    }
}

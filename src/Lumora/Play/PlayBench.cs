/*
 * Builds a chart in memory, loads it into a view that plays itself, and returns a single engine
 * step as the action to time.
 */
using System.Text;
using Lumora.Bench;

namespace Lumora;

internal static class PlayBench
{
    [BenchCase("a frame of play, 12 notes a second")]
    private static Action Frame()
    {
        Clock.SetSource(static () => Clock.RealTime);
        seq.seq_close();
        seq.seq_open(2, 2, 2);
        IngameView.ResetSwitches();

        // Each beat has a long note under five single ones.
        var chart = new StringBuilder("SEQ 1\ntype 107\ntpb 480\nend 57600\ntempo 0 120 4\nevent 0 31 1 0 0\n");
        // At 120 beats of 480 ticks a second has 960 ticks, so a spacing of 80 gives 12 notes.
        for (int i = 0; i < 600; i++)
            chart.Append($"event {i * 80 + 960} {i * 6 % 14} 2 {(i % 6) switch { 0 => 11, 5 => 12, _ => 0 }} 0\n");
        var context = new SeqContext();
        context.OpenFromMemory(Encoding.UTF8.GetBytes(chart.ToString()));

        IngameView view = Layouts.Create("Scenes/IngameScene", null)!.Get<IngameView>()!;
        view.IsAutoPlay = true;
        view.SetLoadingDatas(ChartLoader.Load(context, IngameView.DIFFICULT_MODE.Hard));
        view.Load();
        // Loading is stepped through here, outside the returned action.
        while (view.State != IngameView.STATE.Running)
            Engine.Step();
        return () => Engine.Step();
    }
}

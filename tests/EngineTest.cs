using Lumora.Server;
using Lumora.Steps;

namespace Lumora.Tests;

/// <summary>
/// A fresh engine without a window and an empty home for each test, stepped by hand, with no time but that of its frames; collects what is logged.
/// </summary>
public abstract class EngineTest : IDisposable
{
    protected List<(LogLevel Level, string Text)> Logged { get; } = [];

    protected EngineTest()
    {
        Engine.Reset();
        Directory.CreateDirectory(AppFolders.Persistent);
        Engine.Random = new Random(1);
        Clock.SetSource(static () => Clock.RealTime);
        Clock.SetCalendar(ServerTime.Parse(TestHome.Day)!.Value.UtcDateTime);
        SoundOutput.IsStepped = true;
        Log.Written += Collect;
    }

    public virtual void Dispose()
    {
        Log.Written -= Collect;
        Startup.Close();
        // Without the whole game nobody else ends loads, closes tables, forgets what they set, or makes a scene of the gallery stop listening.
        WWWFile.Terminate();
        DisposeMap.DisposeAll();
        ConfiguredSettings.Reset();
        BroadcastTunnel<string, object[]>.RemoveAll();
        BroadcastTunnel<string, bool>.RemoveAll();
        BroadcastTunnel<int, bool>.RemoveAll();
        Engine.Reset();
        ClearHome();
        GC.SuppressFinalize(this);
    }

    /// <summary>The next home has another server and other keys.</summary>
    private static void ClearHome()
    {
        LocalServer.Stop();
        Cipher.close();
        CipherSimple.close();
        AppSettings.Reset();
        if (Directory.Exists(AppFolders.Persistent))
            Directory.Delete(AppFolders.Persistent, recursive: true);
    }

    /// <summary>The game's own server on the day of all tests, where chance draws the same each time.</summary>
    protected static void StartServer(params string[] options) => LocalServer.Start(["--clock", TestHome.Day, "--dice", "1", .. options]);

    protected static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Engine.Step();
            Background.GiveTime();
        }
    }

    /// <summary>Frames until the condition holds; after the first ones, what goes on beside them gets time.</summary>
    protected static void StepUntil(Func<bool> condition)
    {
        const int Quick = 600;
        // Other tests keep the machine busy meanwhile.
        long patience = Environment.TickCount64 + 120_000;
        bool holds;
        for (int frame = 0; !(holds = condition()) && (frame < Quick || Environment.TickCount64 < patience); frame++)
        {
            Step();
            if (frame >= Quick)
                Thread.Sleep(1);
        }
        Assert.True(holds, "It did not come to that");
    }

    /// <summary>Lets all that goes on beside the frames come to its end.</summary>
    protected static void Settle() => StepUntil(static () => !Background.IsBusy);

    /// <summary>Steps until the operation calls back, and gets what it says.</summary>
    protected static int AnswerOf(Action<Action<int>> operation)
    {
        int? answer = null;
        operation(code => answer = code);
        StepUntil(() => answer is not null);
        return answer!.Value;
    }

    /// <summary>Does what a player does, one step a line as <see cref="StepPlayer"/> reads them.</summary>
    /// <returns>The lines that the steps answered.</returns>
    protected static List<string> Do(string steps)
    {
        StepPlayer player = World.First<StepPlayer>() ?? new SceneObject("Steps").Add<StepPlayer>();
        List<string> answers = [];
        foreach (string line in steps.Split('\n').Where(StepPlayer.IsStep))
            try
            {
                foreach (Until? _ in player.Do(line, answers.Add))
                    Step();
            }
            catch (StepException fault)
            {
                throw new StepException($"{line}: {fault.Message}");
            }
        return answers;
    }

    protected IEnumerable<string> Errors => Logged.Where(it => it.Level == LogLevel.Error).Select(it => it.Text);

    private void Collect(LogLevel level, string text) => Logged.Add((level, text));
}

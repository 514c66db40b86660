using System.Globalization;

namespace Lumora.Steps;

/// <summary>
/// A player who presses, drags, types and goes back at random, and so finds what nobody thought of. Whatever it does is a
/// step like any other: the last ones, which it tells when something goes wrong, can be played again.
/// </summary>
internal sealed class Wander
{
    private const int StepsToTell = 60;

    /// <summary>Seconds for which a screen may have nothing to press, or bar what it shows, and for which it may lead nowhere.</summary>
    private const float Patience = 30, LongPatience = 240;

    /// <summary>Seconds after which it wants home, and how often it strikes the back key in each scene on the way.</summary>
    private const int Outing = 300, StepsHome = 60;

    /// <summary>Behind these lies the end of the program or of the player.</summary>
    private static readonly string[] DeadEnds = ["Popup_Exit", "Popup_Leave", "Popup_Logout"];

    private static readonly string[] Keys = ["Return", "Space", "Left", "Right", "D", "F", "J", "K"];
    // Year and day apart: eight digits would pass for the code of a text.
    private static readonly string[] Texts = ["ルミ", "2001" + "0412", "a@b.jp", "<size=80>x", " ", "!?"];

    /// <summary>Seconds between two steps; some players are very quick.</summary>
    private static readonly float[] Pauses = [0, 0.1f, 0.25f, 0.25f, 0.5f, 1, 3];

    private static readonly (string What, Func<int> Read)[] Balances =
    [
        ("diamonds", static () => Math.Min(UserControl.PaidDiamond, UserControl.FreeDiamond)),
        ("rhythm points", static () => Math.Min(UserControl.PaidRhythmPoint, UserControl.FreeRhythmPoint)),
        ("headphones", static () => Math.Min(UserControl.PaidHeadphone, UserControl.FreeHeadphone)),
        ("coins of the account", static () => Math.Min(UserControl.PaidVexaCoin, UserControl.FreeVexaCoin)),
        ("coins of the arena", static () => Math.Min(UserControl.PaidArenaCoin, UserControl.FreeArenaCoin)),
        ("microphones", static () => Math.Min(UserControl.PaidMic, UserControl.FreeMic)),
    ];

    private readonly StepPlayer player;
    private readonly Random dice;
    private readonly List<string> done = [];
    private readonly SortedSet<string> seen = [];
    private double lastReached = Clock.RealTime, lastOpen = Clock.RealTime, came = Clock.RealTime, left = Clock.RealTime;
    private int doneWhenReached, stepsHome;
    private SceneControl.SCENE_TYPE scene;
    private string place = "";
    private string? barred, fault;

    private Wander(StepPlayer player, int seed) => (this.player, dice, Engine.Random) = (player, new(seed), new(seed));

    /// <summary>The same seed does the same while the same is on the screen.</summary>
    /// <exception cref="StepException">Something went wrong, or nothing can be pressed any more.</exception>
    public static IEnumerable<Until?> Begin(StepPlayer player, float seconds, int seed, Action<string> tell)
        => new Wander(player, seed).Go(Clock.RealTime + seconds, tell);

    private IEnumerable<Until?> Go(double end, Action<string> tell)
    {
        Log.Written += Hear;
        Browser.StaysClosed = true;
        try
        {
            while (Clock.RealTime < end)
            {
                string step = Choose();
                done.Add(step);
                done.Add($"seconds {Pick(Pauses).ToString(CultureInfo.InvariantCulture)}");
                foreach (Until? frame in player.Do(step, Ignore).Concat(player.Do(done[^1], Ignore)))
                {
                    yield return frame;
                    Check();
                }
            }
            tell($"has been to {string.Join(", ", seen)}");
        }
        finally
        {
            Browser.StaysClosed = false;
            Log.Written -= Hear;
        }

        static void Ignore(string answer) { }
    }

    private string Choose()
    {
        bool isPlaying = IngameView.Instance is { State: IngameView.STATE.Running, IsPaused: false };
        Look(isPlaying);
        // One that has just closed may still count as the front one.
        if (Popup.Opened.Any(static it => it.IsOpened && Array.Exists(DeadEnds, it.Name.Contains)))
            return "key Escape";
        if (!isPlaying && WantsHome() && Popup.Focused?.GetParam() is not { backBtnLock: true })
        {
            stepsHome++;
            return "key Escape";
        }
        if (DeviceInput.IsTextInputOn && dice.Next(2) == 0)
            return $"type \"{Pick(Texts)}\"";
        int chance = dice.Next(100);
        if (chance < 8)
            return "key Escape";
        if (chance < 12)
            return $"key {Pick(Keys)}";
        (Vector2 at, string what) = StepScreen.ChooseAny(dice);
        done.Add($"# {what}");
        return chance < 20 ? $"drag at {at.X:0} {at.Y:0} {dice.Next(-600, 600)} {dice.Next(-600, 600)}" : $"press at {at.X:0} {at.Y:0}";
    }

    private void Look(bool isPlaying)
    {
        string before = place;
        place = Path.GetFileName(Popup.Focused?.Name) ?? SceneControl.SceneName(SceneControl.SceneId);
        seen.Add(place);
        if (place != before)
            came = Clock.RealTime;
        if (isPlaying || scene != SceneControl.SceneId)
            (scene, stepsHome) = (SceneControl.SceneId, 0);
        // What else stays on the screen leads nobody out of a popup or scene that is hidden or covered.
        if (isPlaying || StepScreen.CanPressIn(Popup.Focused?.Object ?? SceneControl.SceneObject))
            (lastReached, doneWhenReached) = (Clock.RealTime, done.Count);
        string? now = Client.IsPaused && Popup.Focused is null ? "calls are held back, and nobody asks what to do" : StepScreen.FindBarred();
        if (now is null || now != barred)
            (lastOpen, barred) = (Clock.RealTime, now);
    }

    /// <summary>True from time to time, until the back key has led to the open hub of the lobby.</summary>
    private bool WantsHome()
    {
        bool isAtHub = SceneControl.SceneInstance is LobbyScene { IsGreeting: false } && Popup.Focused is null;
        if (isAtHub || SceneControl.SceneInstance is null or EntryScene or TitleScene)
            (left, stepsHome) = (Clock.RealTime, 0);
        return Clock.RealTime - left > Outing;
    }

    private T Pick<T>(T[] all) => all[dice.Next(all.Length)];

    private void Hear(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            fault ??= message;
    }

    private void Check()
    {
        if (Array.Find(Balances, static it => it.Read() < 0) is { What: { } what } debt)
            fault ??= $"{what} has fallen to {debt.Read()}";
        if (Engine.IsQuitting)
            fault ??= "the game has ended";
        if (Clock.RealTime - lastReached > Patience)
            fault ??= $"nothing can be pressed any more in {place}; {StepScreen.Summary}";
        if (Clock.RealTime - lastOpen > Patience)
            fault ??= barred;
        if (stepsHome > StepsHome)
            fault ??= $"the back key does not lead home from {place}; {StepScreen.Summary}";
        if (Clock.RealTime - came > LongPatience)
            fault ??= $"no way leads out of {place}; {StepScreen.Summary}";
        if (fault is not null)
            throw new StepException($"{fault}\nThe last steps:\n{string.Join('\n', done.Skip(doneWhenReached - StepsToTell))}");
    }
}

/*
 * Turns one line of text into a sequence in which an element stands for a frame that the game must
 * run before the step goes on. Do cuts the line into words and picks the sequence by their
 * pattern; StepRun draws from it and reports a thrown exception as the step's failure. Iterator
 * methods touch nothing until they are drawn from, whereas plain ones such as Look, PlaySongs and
 * StartAgain act as soon as Do is called. Presses and drags find their place through StepScreen
 * and reach the game as fed touches, and nearly all waiting goes through the longer WaitUntil.
 * Between steps only playsSongs is kept here.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Lumora.Steps;

/// <summary>Does what a player does, told in lines of text. It stays through every scene and restart.</summary>
public sealed partial class StepPlayer : Component
{
    /// <summary>
    /// Explain tells this whole text when a line fits no pattern in Do, so a step that is added or
    /// changed there must be changed here too.
    /// </summary>
    public const string Help = """
        wait scene LobbyScene           goes on when it is there and what explains it at a first visit is closed, or fails after 30 s
        wait popup Popup_Notice_1Btn
        wait text "words"               a text on the screen that contains them
        wait gone "words"
        wait sound voice/18000          an effect or a voice that is heard, by a part of its file's path
        press "text"                    a finger on what has this text
        press Popup_Notice_1Btn/btnOk   or whose path ends so
        press at 852 480                or on this place, as layouts count it, and without a pause
        drag NAME 0 -300                to the right and down, in pixels of the screen
        drag at 852 480 0 -300
        type "text"                     into the field that was pressed
        key Escape
        greeted                         closes, claims or answers whatever greets the player, until the hub of the lobby is open
        greeted by Popup_Update_Notice  or until this popup comes
        back to Popup_Message_List      closes what comes up, until this popup or scene is in front again
        seconds 2
        song auto                       the coming songs play themselves
        song idle                       or nobody touches them
        restart                         ends the game and starts it again
        restart at 2026-12-26T14:00     the same at another time of UTC+9
        clock 2026-12-28T00:00:05       it becomes that late while the game goes on
        wander 600 4711                 presses, types, drags and goes back at random for 600 s, and fails when something breaks;
                                        another seed than 4711 does something else
        steps FILE                      those of another file, such as tests/Journeys/parts/new-player.steps
        look                            prints each text and each thing to press: path, text, place, size, how to reach it
        shot FILE.png                   saves the picture
        guide NAME 200 120 1260         saves a part of it for the guide, in the game's language: left, top and width
        guide NAME 200 120 1260 LeftHud the same without these objects
        A text in quotes may stand there in Japanese, Chinese and Korean: "メール | 信箱 | 우편함" is that of the game's language.
        """;

    /// <summary>Seconds for what must come by itself, and for what is only about to glide in.</summary>
    private const float Patience = 30, ShortPatience = 3;

    /// <summary>Seconds between two presses of a quick player: sooner, the second one would belong to a double click.</summary>
    private const float Breath = 0.7f;

    /// <summary>The mouse is finger 0, and stays free for whoever watches.</summary>
    private const int Finger = 1;

    /// <summary>
    /// Frames in which a dragging finger moves, and those in which it then lies still at the end of
    /// its way.
    /// </summary>
    private const int DragFrames = 18, RestFrames = 20;

    /// <summary>
    /// Null until the first song step, and as long as it is null the songs keep their own setting.
    /// </summary>
    private bool? playsSongs;

    /// <summary>False for empty lines and remarks, which begin with "#".</summary>
    public static bool IsStep(string line) => line.TrimStart() is not ("" or ['#', ..]);

    /// <summary>Begins a step; it goes on with each frame that is run, and is done when there is nothing more to come.</summary>
    /// <param name="line">The step.</param>
    /// <param name="tell">Takes the lines that it answers.</param>
    /// <exception cref="StepException">While it goes on: it cannot be done.</exception>
    public IEnumerable<Until?> Do(string line, Action<string> tell)
        => Words().Matches(line).Select(ToWord).ToArray() switch
        {
            ["wait", "scene", var name] => WaitForScene(name),
            ["wait", "popup", var name] => WaitUntil(
                () => Popup.Opened.Any(it => it.IsOpened && it.Name.EndsWith(name, StringComparison.Ordinal)), $"popup {name}"),
            ["wait", "text", var words] => WaitUntil(() => StepScreen.Shows(words), $"\"{words}\""),
            ["wait", "gone", var words] => WaitUntil(() => !StepScreen.Shows(words), $"end of \"{words}\""),
            ["wait", "sound", var file] => WaitUntil(() => MiniAudioCS.IsHeard(file), $"sound {file}"),
            ["press", var what] => Reach(() => StepScreen.PlaceToPress(what), static place => Tap(place).Concat(Pass(Breath))),
            ["press", "at", var x, var y] => Tap(StepScreen.FromCorner(new(Number(x), Number(y)))),
            ["drag", var what, var right, var down] => Reach(() => StepScreen.PlaceToDrag(what), place => Drag(place, new(Number(right), -Number(down)))),
            ["drag", "at", var x, var y, var right, var down] => Drag(StepScreen.FromCorner(new(Number(x), Number(y))), new(Number(right), -Number(down))),
            ["type", var text] => Type(text),
            ["key", var name] => Strike(name),
            ["greeted"] => GetGreeted(""),
            ["greeted", "by", var popup] => GetGreeted(popup),
            ["back", "to", var popup] => GoBack(popup),
            ["seconds", var count] => Pass(Number(count)),
            ["song", "auto" or "idle"] words => PlaySongs(words[1] == "auto"),
            ["restart"] => StartAgain(),
            ["restart", "at", var time] => StartAgain(time),
            ["clock", var time] => MoveClock(time),
            ["wander", var count, var seed] => Wander.Begin(this, Number(count), (int)Number(seed), tell),
            ["steps", var file] => File.ReadLines(Path.Combine(AppFolders.Assets, "..", file)).Where(IsStep).SelectMany(step => Do(step, tell)),
            ["look"] => Look(tell),
            ["shot", var file] => Shoot(picture => Pictures.Save(picture, file)),
            ["guide", var name, var left, var top, var width, .. var hidden] => Without(hidden,
                Shoot(it => SaveForGuide(it, name, (int)Number(left), (int)Number(top), Number(width)))),
            _ => Explain(tell),
        };

    protected override void Awake() => Object.Keep();

    protected override void Update()
    {
        // Set anew in each frame and not just once by the step, because the song it is meant for
        // may open long after.
        if (playsSongs is { } plays && IngameView.Instance is { } song)
            song.IsAutoPlay = plays;
    }

    /// <summary>Until it can be used: what covers a scene as it comes also keeps the keys from it.</summary>
    private static IEnumerable<Until?> WaitForScene(string name)
        => Enum.GetValues<SceneControl.SCENE_TYPE>().Any(it => SceneControl.SceneName(it) == name)
            ? WaitUntil(() => !SceneControl.IsSceneChanging && SceneControl.SceneObject?.Name == name && !LoadingIndicator.IsActive && !Fade.IsActive, name)
                .Concat(CloseFirstHelp())
            : throw new StepException($"there is no scene {name}");

    /// <summary>What is explained at a first visit comes soon after the scene.</summary>
    private static IEnumerable<Until?> CloseFirstHelp()
    {
        // The popup is not there yet in the frame in which the scene becomes usable. If none has
        // come after five frames the step ends, and Reach closes one that comes later.
        const int Moments = 5;
        for (int frame = 0; frame < Moments; frame++)
            yield return Until.NextFrame;
        // Looks again after each Escape and its pause, so help that needs several, or a second
        // help behind the first, is closed as well.
        while (Popup.Focused is FullHelpPopup)
            foreach (Until? frame in Strike("Escape").Concat(Pass(Breath)))
                yield return frame;
    }

    /// <summary>
    /// The message is put together only on failure, so the summary tells what the screen shows at
    /// that moment.
    /// </summary>
    private static IEnumerable<Until?> WaitUntil(Func<bool> isThere, string what)
        => WaitUntil(isThere, Patience, Patience, () => $"no {what} after {Patience} s; {StepScreen.Summary}");

    /// <summary>
    /// The time of a song does not count, nor, within reason, that in which the server is asked; and each scene on the way has its own.
    /// </summary>
    /// <param name="isThere">What to wait for.</param>
    /// <param name="seconds">How long.</param>
    /// <param name="secondsOutside">How long at least on the clock on the wall: what goes on beside the frames needs time, also where they need none.</param>
    /// <param name="complain">Says what is missing.</param>
    private static IEnumerable<Until?> WaitUntil(Func<bool> isThere, float seconds, float secondsOutside, Func<string> complain)
    {
        // Time is taken twice: by the game's clock, which can run ahead where frames need no time,
        // and by the wall. The values start and begun are set back below, while first stays and
        // limits how long the server may excuse a delay.
        double start = Clock.RealTime;
        long first = Stopwatch.GetTimestamp(), begun = first;
        SceneControl.SCENE_TYPE scene = SceneControl.SceneId;
        while (!isThere())
        {
            // A change of scene or a running song starts the count again without limit, a busy
            // server only within 30 s of the first look. With 3 s of patience, a server that never
            // answers thus fails the step after about 33 s, not 3.
            if (scene != SceneControl.SceneId || IngameView.Instance is { State: IngameView.STATE.Running, IsPaused: false }
                || ((Client.IsBusy || LoadingIndicator.IsWaiting) && Stopwatch.GetElapsedTime(first).TotalSeconds < Patience))
                (start, begun, scene) = (Clock.RealTime, Stopwatch.GetTimestamp(), SceneControl.SceneId);
            // Both spans must be over. A press gives up after 3 s of the game, but not before 0.3
            // s on the wall.
            double passed = Clock.RealTime - start, outside = Stopwatch.GetElapsedTime(begun).TotalSeconds;
            if (passed >= seconds && outside >= secondsOutside)
                throw new StepException(complain());
            // When the game's clock is more than a third of the patience ahead, 10 s of 30 or 1 s
            // of 3, each frame gives a millisecond away, so that work on other threads can catch
            // up.
            if (passed > outside + seconds / 3)
                Thread.Sleep(1);
            // The condition is tested before the first frame is asked for, so what is already
            // there costs none.
            yield return Until.NextFrame;
        }
    }

    /// <summary>
    /// Down and up lie in different frames, so that the game meets the press before its release;
    /// the last frame lets it handle the release before the next step looks at the screen.
    /// </summary>
    private static IEnumerable<Until?> Tap(Vector2 place)
    {
        Touch(place, TouchPhase.Began);
        yield return Until.NextFrame;
        Touch(place, TouchPhase.Ended);
        yield return Until.NextFrame;
    }

    /// <summary>
    /// The way is added to a place whose y grows upwards, which is why Do turns the sign of the
    /// step's "down".
    /// </summary>
    private static IEnumerable<Until?> Drag(Vector2 place, Vector2 way)
    {
        Touch(place, TouchPhase.Began);
        yield return Until.NextFrame;
        // It rests before it leaves, so that nothing is thrown further.
        for (int i = 1; i <= DragFrames + RestFrames; i++)
        {
            // Frame 9 of 18 is half way; from frame 18 to 38 the share stays 1 and the finger
            // rests. Without the cast the division would be one of whole numbers and give 0 until
            // frame 18.
            Touch(place + way * Math.Min((float)i / DragFrames, 1), TouchPhase.Moved);
            yield return Until.NextFrame;
        }
        Touch(place + way, TouchPhase.Ended);
        yield return Until.NextFrame;
    }

    /// <summary>What glides in or is still covered by a fade gets the time that a player would give it.</summary>
    private static IEnumerable<Until?> Reach(Func<Vector2> find, Func<Vector2, IEnumerable<Until?>> act)
    {
        // Holds what hindered the latest try, which becomes the message if time runs out.
        string why = "";
        Vector2 place = default;
        foreach (Until? frame in WaitUntil(IsReached, ShortPatience, ShortPatience / 10, () => why))
            yield return frame;
        // No frame lies between the successful search and this, so the place still fits what is on
        // the screen.
        foreach (Until? frame in act(place))
            yield return frame;

        // Searches anew in each frame, since the thing may move or be uncovered; a StepException
        // from the search means "not yet" here, and other exceptions end the step.
        bool IsReached()
        {
            try
            {
                place = find();
                return true;
            }
            catch (StepException fault)
            {
                why = fault.Message;
                // Who knows the way closes what is explained at a first visit.
                (Popup.Focused as FullHelpPopup)?.OnX();
                return false;
            }
        }
    }

    /// <summary>
    /// Places are counted from the middle of the screen with y upwards, as StepScreen gives them,
    /// and are converted only here.
    /// </summary>
    private static void Touch(Vector2 place, TouchPhase phase) => DeviceInput.FeedTouch(Finger, ScreenInfo.FromWorld(place), phase);

    private static IEnumerable<Until?> Type(string text)
    {
        const string Nowhere = "no field takes text: press one first";
        // The field may begin to take text only some frames after its press, so it gets the short
        // patience too.
        foreach (Until? frame in WaitUntil(static () => DeviceInput.IsTextInputOn, ShortPatience, ShortPatience / 10, static () => Nowhere))
            yield return frame;
        DeviceInput.FeedText(text);
        yield return Until.NextFrame;
    }

    private static IEnumerable<Until?> Strike(string name)
    {
        // Enum.Parse would also take numbers and lists with commas, so the name is checked against
        // the real ones first.
        if (!Enum.GetNames<Key>().Contains(name, StringComparer.OrdinalIgnoreCase))
            throw new StepException($"there is no key {name}, only {string.Join(", ", Enum.GetNames<Key>().Skip(1))}");
        Key key = Enum.Parse<Key>(name, ignoreCase: true);
        DeviceInput.FeedKey(key, down: true);
        yield return Until.NextFrame;
        DeviceInput.FeedKey(key, down: false);
        yield return Until.NextFrame;
    }

    /// <summary>Some popups want to be closed, some to be confirmed, and some several times.</summary>
    private static IEnumerable<Until?> GetGreeted(string by)
    {
        // An upper limit for popups that come back whatever is pressed; a round in which nothing
        // could be pressed counts too.
        const int Presses = 100;
        for (int press = 1; press <= Presses; press++)
        {
            foreach (Until? frame in WaitUntil(static () => IsHubOpen() || IsAfterBonus() || Popup.Focused is { IsOpened: true }, "hub"))
                yield return frame;
            bool isOver = IsHubOpen();
            // Whoever names a popup expects it before the hub, so an open hub is a failure here
            // and not the goal.
            if (isOver && by != "")
                throw new StepException($"the hub is open, and no {by} came");
            // The popup that was named stays open, for the next step to deal with.
            if (isOver || (by != "" && Popup.Focused?.Name.EndsWith(by, StringComparison.Ordinal) == true))
                yield break;
            // Without a popup this is the result of a bonus play, or a hub that has closed again
            // since the wait; if its button cannot be pressed yet, the round only pauses.
            IEnumerable<Until?> way = Popup.Focused is { } greeting ? Answer(greeting, press)
                : StepScreen.CanPress("ResultScene/btnLobby", out Vector2 place) ? Tap(place) : [];
            foreach (Until? frame in way.Concat(Pass(Breath)))
                yield return frame;
        }
        throw new StepException($"{Popup.Focused?.Name} does not end; {StepScreen.Summary}");

        static bool IsHubOpen() => !SceneControl.IsSceneChanging && SceneControl.SceneInstance is LobbyScene { IsGreeting: false };
    }

    /// <summary>
    /// Presses 1, 2 and 3 strike Escape and the 4th tries the OK button, for popups that Escape
    /// does not close. Where the back button is locked, it is OK at once. The count runs on from
    /// one popup to the next.
    /// </summary>
    private static IEnumerable<Until?> Answer(Popup greeting, int press)
    {
        const int Patient = 4;
        if (press % Patient != 0 && greeting.GetParam() is not { backBtnLock: true })
            return Strike("Escape");
        return StepScreen.CanPress($"{greeting.Name}/btnOk", out Vector2 place) ? Tap(place) : [];
    }

    private static IEnumerable<Until?> GoBack(string name)
    {
        const int Moments = 3;
        // Between two of the popups that come up it may be seen for a moment, or while the server is asked for the next one.
        for (int seen = 0; seen < Moments;)
        {
            // Another scene with no popup in front gives nothing to go back from, so this waits
            // and in the end fails rather than striking Escape there.
            foreach (Until? frame in WaitUntil(() => IsThere() || IsAfterBonus() || (Popup.Focused is { } front && !IsIt(front)), $"way back to {name}"))
                yield return frame;
            // It must be seen in three rounds in a row, 0.7 s apart; if it is gone or the server
            // is asked in the third, the count begins at 0 again.
            seen = IsThere() && !Client.IsBusy ? seen + 1 : 0;
            foreach (Until? frame in IsThere() ? Pass(Breath) : StepBack().Concat(Pass(Breath)))
                yield return frame;
        }

        // Escape would lead from a result to the choice of a song.
        IEnumerable<Until?> StepBack() => name == SceneControl.SceneName(SceneControl.SCENE_TYPE.Lobby) && IsAfterBonus()
            && StepScreen.CanPress("ResultScene/btnLobby", out Vector2 place) ? Tap(place) : Strike("Escape");

        // A popup in front decides alone: the name of a scene counts only when no popup is in
        // front of it.
        bool IsThere() => Popup.Focused is { } front ? IsIt(front) && !front.contentsBase.transform.IsHideTransform() : SceneControl.SceneObject?.Name == name;

        bool IsIt(Popup popup) => popup.Name.EndsWith(name, StringComparison.Ordinal);
    }

    /// <summary>By chance a bonus play follows a song, and its result stands in the way.</summary>
    private static bool IsAfterBonus()
        => SceneControl.SceneInstance is ResultScene && !SceneControl.IsSceneChanging && GameControl.SelectedHiddenGame is not null;

    private static IEnumerable<Until?> Pass(float seconds)
    {
        // The end is fixed when the pause is first drawn from, so one behind a tap begins after
        // the tap. The millionth keeps rounding in the sum of frame times from costing one more
        // frame; 0 seconds cost none.
        for (double end = Clock.RealTime + seconds - 1e-6; Clock.RealTime < end;)
            yield return Until.NextFrame;
    }

    /// <summary>
    /// Takes effect at once, needs no frame, and holds for the coming songs until the next such
    /// step.
    /// </summary>
    private IEnumerable<Until?> PlaySongs(bool auto)
    {
        playsSongs = auto;
        return [];
    }

    /// <summary>
    /// The reset happens during the call; only the wait for its end is spread over frames.
    /// </summary>
    private static IEnumerable<Until?> StartAgain()
    {
        SystemControl.Reset();
        return WaitUntil(static () => !Restart.IsRestarting, "new start");
    }

    private static IEnumerable<Until?> StartAgain(string time)
    {
        // The server comes first, so that the game already finds it at the new time when it
        // starts.
        LocalServer.StartAgain("--clock", time);
        return StartAgain();
    }

    private static IEnumerable<Until?> MoveClock(string time)
    {
        // Checked before the server is touched, so a mistyped time changes nothing.
        if (!DateTime.TryParse(time, CultureInfo.InvariantCulture, out DateTime moment))
            throw new StepException($"{time} is no time like 2026-12-28T00:00:05");
        LocalServer.StartAgain("--clock", time);
        // Its clock begins with its start.
        _ = LocalServer.Url;
        // The game is not started again by this step, so it is given the same moment itself, in
        // Unix milliseconds.
        TimeControl.Sync(moment.DateTimeToUnixTimeMs());
        return [];
    }

    /// <summary>
    /// Tells its lines during the call, so they show the screen as the step before left it.
    /// </summary>
    private static IEnumerable<Until?> Look(Action<string> tell)
    {
        foreach (string line in StepScreen.Look())
            tell(line);
        return [];
    }

    private static IEnumerable<Until?> Shoot(Predicate<Texture> save)
    {
        // Some pictures are drawn beside the frames.
        for (int frame = 0; frame < 60 && Background.IsBusy; frame++)
        {
            // Leaves time for the work beside the frames, at least 0.3 s over all 60. If it is
            // still busy then, the picture is taken as it is.
            Thread.Sleep(5);
            yield return Until.NextFrame;
        }
        if (Renderer.CaptureScreen() is not { } picture || !save(picture))
            throw new StepException("the picture cannot be saved");
    }

    private static IEnumerable<Until?> Without(string[] names, IEnumerable<Until?> way)
    {
        // All names are looked up before the first object is hidden, so an unknown one fails with
        // the screen unchanged.
        SceneObject[] hidden = [.. names.Select(static it => World.Find(it) ?? throw new StepException($"nothing is called {it}"))];
        Array.ForEach(hidden, static it => it.SetActive(false));
        yield return Until.NextFrame;
        // This sequence was handed over before anything was hidden. It works because Shoot is an
        // iterator and takes its picture only when drawn from here, after a frame without the
        // objects.
        foreach (Until? frame in way)
            yield return frame;
        Array.ForEach(hidden, static it => it.SetActive(true));
    }

    private static bool SaveForGuide(Texture picture, string name, int left, int top, float width)
    {
        const int Width = 840, Height = 472;
        string file = Path.Combine(AppFolders.Assets, "guide", $"{LocaleControl.LanguageBuiltInType}", name + ".webp");
        // A part 1260 wide is scaled by 840 / 1260, two thirds, so the 472 rows of the result span
        // 708 of the screen. A file of that name is replaced.
        File.WriteAllBytes(file, Pictures.ToWebP(picture, left, top, Width / width, Width, Height));
        return true;
    }

    /// <summary>
    /// Only quoted words are translated and get line breaks; others pass as they stand, even with a
    /// "|" in them.
    /// </summary>
    private static string ToWord(Match word)
    {
        if (word.Groups["quoted"] is not { Success: true, Value: var text })
            return word.Value;
        // Exactly three parts are taken as languages, in the order of the language's number; "a |
        // b" has two and stays whole.
        if (text.Split('|') is { Length: 3 } languages)
            text = languages[(int)LocaleControl.LanguageBuiltInType].Trim();
        // The reverse of what StepScreen does when it quotes a text, so a text that "look" printed
        // on one line can be used in a step.
        return text.Replace("\\n", "\n", StringComparison.Ordinal);
    }

    private static IEnumerable<Until?> Explain(Action<string> tell)
    {
        tell(Help);
        throw new StepException("this is no step");
    }

    /// <summary>
    /// Reads "0.5" alike whatever the system's language, and refuses "1,5". Infinity is refused as
    /// well: a pause of that length would never end.
    /// </summary>
    private static float Number(string text)
        => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw new StepException($"'{text}' is no number");

    /// <summary>
    /// A quote closes only before a blank or the end of the line, so "5"6" is the one word 5"6. A
    /// quote that never closes is cut at blanks like plain words, with its mark kept. An empty pair
    /// of quotes counts as an empty word.
    /// </summary>
    [GeneratedRegex("""(?<=^|\s)(?:"(?<quoted>.*?)"(?=\s|$)|\S+)""")]
    private static partial Regex Words();
}

using System.ComponentModel;

namespace Kiln;

/// <summary>
/// Plays a movie file, without its sound, into a texture. Where movies cannot be played the still picture stands in
/// for it, and everything that waits for the movie goes on as if it ran.
/// </summary>
public sealed class MovieTexture : Component
{
    /// <summary>Shown until the first frame is there, and instead of a movie that cannot be played.</summary>
    [NotInLayout] public Texture? Still;

    /// <summary>Begins again at its end.</summary>
    public bool Loops = true;

    private static string? missingProgram;

    private string file = "";
    private MovieDecoder? decoder;
    private Texture? picture;
    private double untilNext;
    private bool isWaitingForFirst, hasFailed;

    /// <summary>The first frame of the movie opened last can be seen now (or never, and the still picture stands).</summary>
    public event Action<MovieTexture>? FirstFrameReady;

    /// <summary>What to show: another texture after each movie of another size.</summary>
    public Texture? Texture => picture ?? Still;

    public bool IsPlaying { get; private set; }

    internal bool HasNextFrame => decoder is { IsReady: true };

    /// <summary>The program that decodes movies.</summary>
    internal static string Program
    {
        get;
        set
        {
            field = value;
            missingProgram = null;
        }
    } = "ffmpeg";

    /// <summary>Opens a movie in place of the present one, whose picture stays until the first new frame is there.</summary>
    public void Open(string path, bool play = true)
    {
        file = path;
        hasFailed = false;
        Restart();
        IsPlaying = play;
    }

    public void Play()
    {
        if (file == "")
            return;
        if (decoder is null && !hasFailed)
            Restart();
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Back to the beginning and still; the movie's process ends.</summary>
    public void Stop()
    {
        IsPlaying = false;
        End();
    }

    /// <summary>The same, and nothing of it is seen any more.</summary>
    public void Close()
    {
        Stop();
        file = "";
        World.DestroyLater(picture);
        picture = null;
    }

    /// <summary>Back to the first frame, playing or not.</summary>
    public void Rewind()
    {
        if (file != "" && !isWaitingForFirst && !hasFailed)
            Restart();
    }

    protected internal override void Update()
    {
        if (decoder is null)
            return;
        untilNext -= IsPlaying ? Clock.RealDelta : 0;
        if (decoder.IsReady && (isWaitingForFirst || IsPlaying && untilNext <= 1e-3))
            ShowNext(decoder);
        else if (decoder is { IsOver: true, IsReady: false })
            EndOfMovie(decoder);
    }

    protected internal override void OnDestroy() => End();

    private void Restart()
    {
        End();
        isWaitingForFirst = true;
        untilNext = 0;
        if (missingProgram == Program)
        {
            ShowStill();
            return;
        }
        try
        {
            decoder = new(Program, file, Loops);
        }
        catch (Win32Exception)
        {
            missingProgram = Program;
            Log.Warning($"Movies stand still: the program '{Program}' is missing");
            ShowStill();
        }
    }

    private void ShowNext(MovieDecoder from)
    {
        if (picture is null || picture.Width != from.Width || picture.Height != from.Height)
        {
            World.DestroyLater(picture);
            picture = new("Movie", from.Width, from.Height);
        }
        from.MoveTo(picture);
        // A frame that came late does not make the next ones hurry for long.
        untilNext = Math.Max(untilNext, -0.1) + 1 / from.FrameRate;
        TellFirst();
    }

    private void EndOfMovie(MovieDecoder ended)
    {
        if (isWaitingForFirst)
        {
            Log.Warning($"Movie '{file}' cannot be played: {ended.LastMessage}");
            ShowStill();
        }
        else
            IsPlaying = false;
        End();
    }

    private void ShowStill()
    {
        hasFailed = true;
        World.DestroyLater(picture);
        picture = null;
        // Whoever opens a movie may begin to listen only afterwards.
        Background.Publish(TellFirst);
    }

    private void TellFirst()
    {
        if (!isWaitingForFirst || IsDestroyed)
            return;
        isWaitingForFirst = false;
        FirstFrameReady?.Invoke(this);
    }

    private void End()
    {
        decoder?.Dispose();
        decoder = null;
    }
}

/*
 * Plays short movies through a MovieTexture and checks speed, looping, rewinding, sound extraction
 * and what happens when a movie cannot be played. MakeMovie produces the samples with ffmpeg, and
 * tests that need them are skipped where it is not installed. Decoding runs beside the engine's
 * steps, so the tests wait for frames before they step or judge colours.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Lumora.Tests.Kiln;

public sealed class MovieTest : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("movie").FullName;
    private readonly MovieTexture movie;
    private int firstFrames;

    public MovieTest()
    {
        movie = new SceneObject("movie").Add<MovieTexture>();
        movie.FirstFrameReady += _ => firstFrames++;
    }

    public override void Dispose()
    {
        base.Dispose();
        // Program is static and one test changes it, so it is put back for the tests that follow.
        MovieTexture.Program = "ffmpeg";
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_movie_plays_at_its_own_speed_and_begins_again()
    {
        // Half a second of red, then half a second of blue, at 10 frames a second.
        movie.Open(MakeMovie("color=red:s=64x36:r=10:d=0.5[a];color=blue:s=64x36:r=10:d=0.5[b];[a][b]concat"), play: false);
        StepUntil(() => firstFrames == 1);
        Assert.Equal((64, 36), (movie.Texture!.Width, movie.Texture.Height));
        Assert.True(IsRed());
        // Two seconds' worth of steps would play the movie twice, so red here means that an
        // unplayed movie stands still.
        Step(120);
        Assert.True(IsRed());

        movie.Play();
        // Half a second is 30 steps at 60 a second, with 3 to spare for the movie's own steps of
        // 6.
        Assert.Equal(30, FramesUntil(() => !IsRed()), 3.0);
        Assert.Equal(30, FramesUntil(IsRed), 3.0);
        // Rewinding has to start from blue, or the red below would prove nothing.
        FramesUntil(() => !IsRed());
        movie.Pause();
        movie.Rewind();
        StepUntil(IsRed);
        // Rewinding shows the first frame even while paused, and announces it a second time.
        Assert.Equal((false, 2), (movie.IsPlaying, firstFrames));
    }

    [Theory]
    [InlineData("video/card/180300.webm", true)]
    [InlineData("video/main_24.webm", false)]
    public void The_sound_of_a_movie_can_be_heard_by_itself(string name, bool hasSound)
    {
        string sound = Path.Combine(folder, "sound.ogg");
        Assert.Equal(hasSound, MovieSound.Extract(Path.Combine(AppFolders.StreamingAssets, name), sound));
        if (!hasSound)
            return;
        using NVorbis.VorbisReader reader = new(sound);
        Assert.Equal(9, reader.TotalTime.TotalSeconds, 0.2);
    }

    [Theory]
    [InlineData("ffmpeg")]
    [InlineData("no-such-program")]
    public void What_cannot_be_played_gives_one_line_and_the_still_picture(string program)
    {
        MovieTexture.Program = program;
        movie.Still = new("still", 2, 2);
        string broken = Path.Combine(folder, "broken.webm");
        File.WriteAllText(broken, "no movie");
        movie.Open(broken);
        // The first frame is announced even when there is only the still picture, so whoever waits
        // for it is not left hanging.
        StepUntil(() => firstFrames == 1);
        movie.Rewind();
        movie.Play();
        Step(5);
        Assert.Same(movie.Still, movie.Texture);
        Assert.True(movie.IsPlaying);
        // Rewinding and playing the failed movie again may not log a second line.
        Assert.Single(Logged);
    }

    /// <summary>
    /// Looks at the red byte of the first pixel. Half of 255 is the limit, as compression shifts
    /// colours a little.
    /// </summary>
    private bool IsRed() => movie.Texture!.Pixels[0] > 128;

    private string MakeMovie(string graph)
    {
        string file = Path.Combine(folder, "sample.webm");
        try
        {
            using Process process = Process.Start("ffmpeg", ["-v", "error", "-filter_complex", graph, "-c:v", "libvpx", file]);
            process.WaitForExit();
        }
        catch (Win32Exception)
        {
            Assert.Skip("Movies need ffmpeg");
        }
        return file;
    }

    [Fact]
    public void A_video_comes_with_its_first_picture_or_not_at_all()
    {
        List<Vdt.VideoTexture.Video?> videos = [];
        Vdt.VideoTexture.Create(MakeMovie("color=red:s=64x36:r=10:d=0.5"), autoStart: true, loop: false, videos.Add);
        StepUntil(() => videos.Count == 1);
        Assert.Equal((64, true), (videos[0]!.Texture.Width, videos[0]!.Play));
        videos[0]!.Dispose();
        Vdt.VideoTexture.Create(Path.Combine(folder, "none.webm"), autoStart: true, loop: false, videos.Add);
        StepUntil(() => videos.Count == 2);
        Step();
        // The one left is the fixture's own: neither the disposed video nor the failed one leaves
        // a MovieTexture behind.
        Assert.Equal((null, 1), (videos[1], World.All<MovieTexture>().Count()));
    }

    /// <summary>Steps only when the decoder has the next frame ready, however busy the machine is.</summary>
    private int FramesUntil(Func<bool> isReached)
    {
        int frames = 0;
        // The limit of 1000 turns a colour that never comes into a wrong count instead of an
        // endless loop.
        for (; !isReached() && frames < 1000; frames++)
        {
            Assert.True(SpinWait.SpinUntil(() => movie.HasNextFrame, 10_000));
            Step();
        }
        return frames;
    }
}

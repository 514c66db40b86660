/*
 * Runs the whole app without a visible window and counts its frames through a layer that quits at
 * its thirtieth update. One test shows that such a run draws nothing; the other that asking for a
 * shot makes it draw, save a picture and end earlier.
 */
namespace Lumora.Tests.Kiln;

public sealed class AppTest : EngineTest
{
    private sealed class Counter : ScreenLayer
    {
        public int Updates, Drawings;

        protected internal override void Update()
        {
            if (++Updates == 30)
                Engine.Quit();
        }

        protected internal override void Draw(Painter painter) => Drawings++;
    }

    [Fact]
    public void Without_a_window_frames_run_undrawn_until_someone_quits()
    {
        Counter counter = null!;
        Assert.Equal(0, App.Run(new() { Headless = true }, () => counter = new SceneObject("counter").Add<Counter>()));
        Assert.Equal((30, 0), (counter.Updates, counter.Drawings));
    }

    [Fact]
    public void A_shot_saves_the_asked_frame_and_leaves()
    {
        // The random folder does not exist yet, so saving the shot has to create it.
        string file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName(), "frame.png");
        Counter counter = null!;
        AppOptions options = new() { Headless = true, Shot = file, ShotFrame = 7, WindowSize = (426, 240) };
        Assert.Equal(0, App.Run(options, () => counter = new SceneObject("counter").Add<Counter>()));
        Texture saved = Pictures.Decode(File.ReadAllBytes(file), file)!;
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
        // Seven drawings mean that the frames up to the asked one were drawn and that the run
        // ended there, well before the counter's own thirtieth.
        Assert.Equal((7, 426, 240), (counter.Drawings, saved.Width, saved.Height));
    }
}

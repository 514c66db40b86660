/*
 * Measures the mixer alone, and the way of a sound from Play through an output until the mixer
 * reports it gone. Both cases use random samples from Noise; the second keeps its mixer and output
 * in a component, which disposes of the output when it is destroyed.
 */
namespace Lumora.Bench;

internal static class SoundBench
{
    /// <summary>Ends with the case.</summary>
    private sealed class Speaker : Component
    {
        public readonly Mixer Mixer = new();
        private SoundOutput? output;

        /// <summary>
        /// Made on first use, so a speaker whose output nobody asks for has nothing to dispose of.
        /// </summary>
        public SoundOutput Output => output ??= new(Mixer);

        protected override void OnDestroy() => output?.Dispose();
    }

    [BenchCase("10 ms of 32 sounds at once")]
    private static Action Mix()
    {
        Mixer mixer = new();
        SoundData sound = Noise(Mixer.Rate);
        // Fills the mixer to its capacity, and looping keeps the sounds from ending during the
        // run. Pan and seconds differ for each: index 16 gets 0.5 for both.
        for (int i = 0; i < mixer.Capacity; i++)
            mixer.Play(sound, volume: 0.1f, pan: i / 32f, seconds: i / 32.0, loop: true);
        // Two samples for each of Rate / 100 frames, which makes 10 ms.
        float[] output = new float[2 * Mixer.Rate / 100];
        return () => mixer.Render(output);
    }

    [BenchCase("A sound from its start to the device", Steps = 100, WarmUp = 10)]
    private static Action Start()
    {
        Speaker speaker = new SceneObject("speaker").Add<Speaker>();
        SoundData tick = Noise(1);
        return () =>
        {
            speaker.Output.Update();
            int id = speaker.Mixer.Play(tick);
            // The step ends only when the sound is gone. Until then the loop gives up its time
            // slice, and updates the output again whenever that is silent.
            while (speaker.Mixer.Find(id).State != PlayState.Gone)
            {
                Thread.Sleep(0);
                if (speaker.Output.IsSilent)
                    speaker.Output.Update();
            }
        };
    }

    private static SoundData Noise(int frames)
    {
        short[] samples = new short[frames * 2];
        foreach (ref short sample in samples.AsSpan())
            sample = (short)Engine.Random.Next(-20_000, 20_000);
        return new(samples);
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Kiln;

/// <summary>
/// Lets the sound device take what a mixer makes. Without a device, and when it is pulled out, time goes on in
/// silence until there is one again.
/// </summary>
public sealed unsafe class SoundOutput : IDisposable
{
    private const double SecondsBetweenLooks = 2;
    private const int MostDeviceFrames = 1024;
    private const int MostLateCalls = 8;
    private const int SilentFramesAtOnce = Mixer.Rate / 40;

    /// <summary>A device that asks for nothing for so long is not waited for.</summary>
    private const double LongestPause = 0.1;
    private const double LongestCatchUp = 1;

    private readonly Mixer mixer;
    private readonly int device;
    private readonly bool isStepped = IsStepped;
    private readonly float[] heard = new float[Mixer.LargestBlock * 2], unheard = new float[Mixer.LargestBlock * 2];
    private readonly GCHandle self;
    private SDL_AudioStream* stream;

    // What the device takes at once, as little as it bears: doubled when it often had to wait for us.
    private int deviceFrames = 256;
    private double lastCall;
    private int lateCalls;

    private double lastUpdate, lastLook, framesOwed;

    /// <param name="device">Index in <see cref="DeviceNames"/>.</param>
    public SoundOutput(Mixer mixer, int device = 0)
    {
        this.mixer = mixer;
        this.device = device;
        self = GCHandle.Alloc(this);
        lastUpdate = lastLook = lastCall = Clock.Now;
        if (!isStepped && !TryOpen())
            Log.Warning("There is no sound device: the game goes on in silence");
    }

    /// <summary>
    /// For tests: outputs made from now on have neither a device nor a time of their own; <see cref="Update"/> moves
    /// them on by the seconds it is told.
    /// </summary>
    public static bool IsStepped { get; set; }

    public bool IsSilent => stream is null;

    /// <summary>First the system's own choice, whatever it is at a time, then each device by name.</summary>
    public static string[] DeviceNames()
    {
        List<string> names = ["System default"];
        if (!IsStepped && SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            foreach (SDL_AudioDeviceID id in Devices())
                names.Add(SDL3.SDL_GetAudioDeviceName(id) ?? "");
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        return [.. names];
    }

    /// <summary>Call it often, from one thread at a time: it looks after the device and moves a silent mixer on.</summary>
    /// <param name="seconds">Time since the last call; only stepped outputs need to be told.</param>
    public void Update(double seconds = 0)
    {
        if (isStepped)
        {
            MixUnheard(seconds, null);
            return;
        }
        double now = Clock.Now;
        if (now - lastLook >= SecondsBetweenLooks)
            LookAfterDevice(now);
        double from = Math.Max(lastUpdate, Volatile.Read(ref lastCall));
        if (IsSilent || now - Volatile.Read(ref lastCall) > LongestPause)
            MixUnheard(Math.Min(now - from, LongestCatchUp), now);
        lastUpdate = now;
    }

    public void Dispose()
    {
        Close();
        self.Free();
    }

    private void MixUnheard(double seconds, double? now)
    {
        framesOwed += seconds * Mixer.Rate;
        while (framesOwed >= 1)
        {
            int frames = (int)Math.Min(framesOwed, Mixer.LargestBlock);
            framesOwed -= frames;
            mixer.Render(unheard.AsSpan(0, frames * 2), now);
        }
    }

    private void LookAfterDevice(double now)
    {
        lastLook = now;
        bool wasSilent = IsSilent;
        if (!IsSilent && lateCalls > MostLateCalls && deviceFrames < MostDeviceFrames)
        {
            deviceFrames *= 2;
            Close();
        }
        // When the sound system starts anew, a device may stay in the list that never asks for anything again.
        else if (!IsSilent && (!IsThere() || now - Volatile.Read(ref lastCall) > SecondsBetweenLooks))
            Close();
        lateCalls = 0;
        if (IsSilent)
            TryOpen();
        if (IsSilent && !wasSilent)
            Log.Warning("The sound device is gone: the game goes on in silence");
        else if (wasSilent && !IsSilent)
            Log.Info("The sound device is back");
    }

    /// <summary>A device that was pulled out still seems to take sound, but it is no longer among the others.</summary>
    private bool IsThere()
    {
        string? name = SDL3.SDL_GetAudioDeviceName(SDL3.SDL_GetAudioStreamDevice(stream));
        return Array.Exists(Devices(), id => SDL3.SDL_GetAudioDeviceName(id) == name);
    }

    private bool TryOpen()
    {
        SDL_AudioDeviceID[] devices = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? Devices() : [];
        if (devices.Length > 0)
        {
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, deviceFrames.ToString());
            SDL_AudioSpec format = new() { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
            SDL_AudioDeviceID id = device > 0 && device <= devices.Length ? devices[device - 1] : SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK;
            stream = SDL3.SDL_OpenAudioDeviceStream(id, &format, &Fill, GCHandle.ToIntPtr(self));
        }
        mixer.Ahead = IsSilent ? SilentFramesAtOnce : FramesAtOnce;
        if (IsSilent)
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        else
        {
            Volatile.Write(ref lastCall, Clock.Now);
            SDL3.SDL_ResumeAudioStreamDevice(stream);
        }
        return !IsSilent;
    }

    private void Close()
    {
        if (IsSilent)
            return;
        SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
        mixer.Ahead = SilentFramesAtOnce;
        // The sound system itself may have ended; only a new beginning finds the next one.
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>What the device really takes at once, in frames of the mixer.</summary>
    private int FramesAtOnce
    {
        get
        {
            SDL_AudioSpec spec;
            int frames;
            return SDL3.SDL_GetAudioDeviceFormat(SDL3.SDL_GetAudioStreamDevice(stream), &spec, &frames)
                ? (int)Math.Ceiling((double)frames * Mixer.Rate / spec.freq) : deviceFrames;
        }
    }

    private static SDL_AudioDeviceID[] Devices()
    {
        // ALSA always names a default device and complains on the console when there is no card behind it.
        if (SDL3.SDL_GetCurrentAudioDriver() == "alsa" && (!Directory.Exists("/proc/asound") || Directory.GetDirectories("/proc/asound", "card*").Length == 0))
            return [];
        int count;
        SDL_AudioDeviceID* list = SDL3.SDL_GetAudioPlaybackDevices(&count);
        SDL_AudioDeviceID[] devices = list is null ? [] : new ReadOnlySpan<SDL_AudioDeviceID>(list, count).ToArray();
        SDL3.SDL_free(list);
        return devices;
    }

    /// <summary>Called by the device's own thread for the next bytes.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int bytes, int total)
        => ((SoundOutput)GCHandle.FromIntPtr(self).Target!).Fill(stream, bytes);

    private void Fill(SDL_AudioStream* to, int bytes)
    {
        double now = Clock.Now;
        if (now - lastCall > 2.5 * deviceFrames / Mixer.Rate)
            lateCalls++;
        Volatile.Write(ref lastCall, now);
        for (int left = bytes / (2 * sizeof(float)); left > 0;)
        {
            int frames = Math.Min(left, Mixer.LargestBlock);
            left -= frames;
            mixer.Render(heard.AsSpan(0, frames * 2), now);
            fixed (float* from = heard)
                SDL3.SDL_PutAudioStreamData(to, (nint)from, frames * 2 * sizeof(float));
        }
    }
}

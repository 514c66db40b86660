/*
 * Renders a scene into a video by piping raw frames to an ffmpeg process, or into a single JPEG.
 * Make first checks that ffmpeg can be started, encodes the music into a temporary file, and hands
 * Pack to the product folder as the writer of the movie. Pack draws in fine colour, dithers down
 * to eight bits and streams the pixels. Frame size, pixel format and rate are told to ffmpeg on
 * its command line and must match what is written.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lumora.Studio;

/// <summary>Draws what moves frame by frame and has ffmpeg pack the frames into a movie.</summary>
public static class MovieFile
{
    /// <summary>Pixels of the shorter side.</summary>
    private const float Side = 480;

    /// <summary>
    /// Sets both the number of frames drawn and the rate told to ffmpeg, which keeps the movie as
    /// long as the scene.
    /// </summary>
    private const int FramesPerSecond = 24;

    /// <param name="music">Heard with it, and as long; null for a silent movie.</param>
    public static void Make(IMoving scene, string name, ProductFolder folder, Func<Stereo>? music = null)
    {
        if (!HasFfmpeg())
        {
            Console.WriteLine($"{name} is left out, as ffmpeg is not installed");
            return;
        }
        string sound = Path.GetTempFileName();
        try
        {
            if (music is not null)
                File.WriteAllBytes(sound, OggFile.Encode(music(), false));
            // Music that is already encoded is copied as it is, and -shortest ends the movie with
            // the shorter of sound and picture.
            folder.Put(name, path => Pack(scene, path, music is null ? ["-an"] : ["-i", sound, "-c:a", "copy", "-shortest"]));
        }
        finally
        {
            File.Delete(sound);
        }
    }

    /// <summary>What stands in for the movie where none can be played.</summary>
    public static byte[] FirstFrame(IMoving scene)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)scene.Size.Width, (int)scene.Size.Height));
        // The picture has the scene's own size, without the scaling that Pack does.
        scene.Draw(surface.Canvas, 0);
        using SKImage drawn = surface.Snapshot();
        using SKData picture = drawn.Encode(SKEncodedImageFormat.Jpeg, 92);
        return picture.ToArray();
    }

    private static bool HasFfmpeg()
    {
        try
        {
            using Process? asked = Process.Start(new ProcessStartInfo("ffmpeg", "-version") { RedirectStandardOutput = true, RedirectStandardError = true });
            asked?.StandardOutput.ReadToEnd();
            return asked is not null;
        }
        catch (Win32Exception)
        {
            // Process.Start throws this when the program cannot be found.
            return false;
        }
    }

    private static void Pack(IMoving scene, string path, string[] sound)
    {
        // A scene of 1704 by 960 gets scale 0.5 and becomes 852 by 480.
        float scale = Side / Math.Min(scene.Size.Width, scene.Size.Height);
        int width = Even(scene.Size.Width), height = Even(scene.Size.Height);
        ProcessStartInfo start = new("ffmpeg") { RedirectStandardInput = true, RedirectStandardError = true };
        // Order matters to ffmpeg: what stands before "-i -" describes the raw frames on standard
        // input, and what follows the inputs holds for the output.
        string[] arguments =
        [
            "-v", "error", "-y", "-f", "rawvideo", "-pix_fmt", "bgra", "-s", $"{width}x{height}", "-r", FramesPerSecond.ToString(CultureInfo.InvariantCulture),
            "-i", "-",
            .. sound, "-c:v", "libvpx-vp9", "-b:v", "0", "-crf", "31", "-deadline", "realtime", "-cpu-used", "7", "-row-mt", "1", "-pix_fmt", "yuv420p", path,
        ];
        foreach (string argument in arguments)
            start.ArgumentList.Add(argument);
        using Process ffmpeg = Process.Start(start) ?? throw new InvalidOperationException("ffmpeg did not start");
        // Read alongside the writing, as a full error pipe would stall ffmpeg and then this loop.
        Task<string> complaint = ffmpeg.StandardError.ReadToEndAsync();

        using SKBitmap frame = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using SKCanvas packed = new(frame);
        // Faint light adds up in finer steps than the movie has; the last one is dithered.
        using SKSurface fine = SKSurface.Create(new SKImageInfo(width, height, SKColorType.RgbaF16, SKAlphaType.Premul));
        using SKPaint dither = new() { IsDither = true };
        // Rounding to even sizes can make the two factors differ slightly: a height of 284 at
        // scale 2.4 becomes 682, not 681.6.
        fine.Canvas.Scale(width / scene.Size.Width, height / scene.Size.Height);
        int frames = (int)(scene.Seconds * FramesPerSecond);
        try
        {
            for (int i = 0; i < frames; i++)
            {
                // The turn stops one frame short of 1, as that picture would repeat the first. The
                // canvas is not cleared in between, so a scene has to cover it.
                scene.Draw(fine.Canvas, i / (float)frames);
                using SKImage drawn = fine.Snapshot();
                packed.DrawImage(drawn, 0, 0, SKSamplingOptions.Default, dither);
                ffmpeg.StandardInput.BaseStream.Write(MemoryMarshal.AsBytes(frame.GetPixelSpan()));
            }
        }
        catch (IOException)
        {
            // It has given up; its own words say why.
        }
        // Tells ffmpeg that no more frames come; without it the wait below would not end.
        ffmpeg.StandardInput.Close();
        ffmpeg.WaitForExit();
        if (ffmpeg.ExitCode != 0)
            throw new InvalidOperationException($"ffmpeg could not make the movie: {complaint.Result.Trim()}");

        // Movies have no half pixels of colour.
        int Even(float length) => 2 * (int)MathF.Round(length * scale / 2);
    }
}

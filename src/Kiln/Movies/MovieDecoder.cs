using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Kiln;

/// <summary>
/// Reads the frames of a movie from a process that decodes it. One frame waits here until it is taken; meanwhile
/// the process stands still, so a paused movie costs nothing.
/// </summary>
internal sealed partial class MovieDecoder : IDisposable
{
    /// <summary>Movies lie behind everything else; finer ones would only cost time.</summary>
    private const string Size = "scale=w='min(1280,iw)':h='min(1280,ih)':force_original_aspect_ratio=decrease";

    private readonly Process process;
    private readonly SemaphoreSlim taken = new(0);
    private byte[] frame = [];
    private volatile bool isReady, isOver, isUnwanted;
    private volatile float frameRate = 30;

    /// <exception cref="System.ComponentModel.Win32Exception">There is no such program.</exception>
    public MovieDecoder(string program, string file, bool loops)
    {
        ProcessStartInfo start = new(program) { RedirectStandardOutput = true, RedirectStandardError = true };
        string[] arguments = ["-hide_banner", "-nostats", "-nostdin", "-protocol_whitelist", "file", "-stream_loop", loops ? "-1" : "0", "-i",
            "file:" + Path.GetFullPath(file),
            "-an", "-sn", "-vf", Size, "-pix_fmt", "rgba", "-c:v", "pam", "-f", "image2pipe", "-"];
        foreach (string argument in arguments)
            start.ArgumentList.Add(argument);
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => ReadMessage(line.Data);
        process.BeginErrorReadLine();
        new Thread(ReadFrames) { IsBackground = true, Name = "Movie" }.Start();
    }

    /// <summary>A frame can be taken.</summary>
    public bool IsReady => isReady;

    /// <summary>No frame will come any more, after the one that may be ready.</summary>
    public bool IsOver => isOver;

    public float FrameRate => frameRate;

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>The process's last words: why there was no frame at all.</summary>
    public string LastMessage { get; private set; } = "";

    /// <summary>Puts the frame that is ready into a texture of its size and takes the texture's old pixels for the next one.</summary>
    public void MoveTo(Texture texture)
    {
        frame = texture.Exchange(frame);
        isReady = false;
        taken.Release();
    }

    public void Dispose()
    {
        isUnwanted = true;
        taken.Release();
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }
    }

    private void ReadFrames()
    {
        using Stream pipe = process.StandardOutput.BaseStream;
        try
        {
            byte[] header = ReadHeader(pipe);
            if (frame.Length == 0)
                frame = new byte[Width * Height * 4];
            while (!isUnwanted)
            {
                pipe.ReadExactly(frame);
                isReady = true;
                taken.Wait();
                pipe.ReadExactly(header);
            }
        }
        catch (Exception fault) when (fault is IOException or ObjectDisposedException or FormatException)
        {
            // The movie has ended, was broken or is no longer wanted.
        }
        pipe.Close();
        process.WaitForExit();
        isOver = true;
        process.Dispose();
    }

    /// <summary>Each frame begins with a few lines of text, the same every time.</summary>
    private byte[] ReadHeader(Stream pipe)
    {
        List<byte> header = [];
        while (!Encoding.ASCII.GetString([.. header]).EndsWith("ENDHDR\n"))
            header.Add(pipe.ReadByte() is >= 0 and var next && header.Count < 256 ? (byte)next : throw new EndOfStreamException());
        foreach (string line in Encoding.ASCII.GetString([.. header]).Split('\n'))
            if (line.Split(' ') is [var name, var value])
                _ = name switch
                {
                    "WIDTH" => Width = int.Parse(value, CultureInfo.InvariantCulture),
                    "HEIGHT" => Height = int.Parse(value, CultureInfo.InvariantCulture),
                    _ => 0,
                };
        return [.. header];
    }

    private void ReadMessage(string? line)
    {
        if (string.IsNullOrWhiteSpace(line))
            return;
        LastMessage = line;
        if (line.Contains("Video:") && Rate().Match(line) is { Success: true } match)
            frameRate = Math.Clamp(float.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture), 1, 60);
    }

    [GeneratedRegex(@"([\d.]+) fps")]
    private static partial Regex Rate();
}

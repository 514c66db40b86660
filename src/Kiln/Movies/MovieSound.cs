using System.ComponentModel;
using System.Diagnostics;

namespace Kiln;

/// <summary>The sound of movies, which <see cref="MovieTexture"/> leaves out.</summary>
public static class MovieSound
{
    /// <summary>Writes it into a file of its own. It takes a moment: let it run beside the frames.</summary>
    /// <param name="movie">The movie.</param>
    /// <param name="sound">Becomes an Ogg Vorbis file.</param>
    /// <returns>False for a movie without sound, and where movies cannot be played.</returns>
    public static bool Extract(string movie, string sound)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(sound))!);
        ProcessStartInfo start = new(MovieTexture.Program) { RedirectStandardError = true };
        string[] arguments = ["-v", "error", "-nostdin", "-y", "-protocol_whitelist", "file", "-i", "file:" + Path.GetFullPath(movie), "-vn", "-c:a",
            "libvorbis", "-f", "ogg", Path.GetFullPath(sound)];
        foreach (string argument in arguments)
            start.ArgumentList.Add(argument);
        try
        {
            using Process process = Process.Start(start)!;
            process.StandardError.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}

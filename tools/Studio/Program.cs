using Kiln;

namespace Lumora.Studio;

/// <summary>
/// Makes the game's songs, charts, sounds and movies from their sources. Without arguments it makes what has changed;
/// "listen SONG FILE.wav [TRACK...]" writes one song, or some tracks of it alone, for the composer's ears;
/// "check [SONG...]" tells what listeners and players would complain of, in some songs or in all.
/// </summary>
public static class Program
{
    public static int Main(string[] arguments)
    {
        AppCulture.Open();
        try
        {
            Content content = new(Path.GetDirectoryName(AppFolders.Assets)!);
            if (arguments is ["listen", var song, var file, .. var tracks])
            {
                Song read = content.Read(song);
                Stereo mix = tracks.Length > 0 ? Mixer.Mix(read, tracks) : Master.Song(read);
                Console.WriteLine($"{Loudness.Of(mix):0.0} LUFS, peak {20 * Math.Log10(TruePeak.Of(mix)):0.0} dB");
                WaveFile.Write(file, mix);
                return 0;
            }
            if (arguments is ["check", .. var songs])
            {
                Finding[] findings = [.. SongCheck.Find([.. (songs.Length > 0 ? songs : content.Written()).Select(content.Read)])];
                foreach (Finding finding in findings)
                    Console.WriteLine(finding);
                return findings.Length == 0 ? 0 : 1;
            }
            foreach (string made in new Workshop(AppFolders.StreamingAssets).Make(content.Products()))
                Console.WriteLine($"made {made}");
            return 0;
        }
        catch (AggregateException faults)
        {
            foreach (Exception fault in faults.Flatten().InnerExceptions.DistinctBy(it => it.Message))
                Console.Error.WriteLine(SourceException.Tell(fault));
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine(SourceException.Tell(fault));
        }
        return 1;
    }
}

using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>The first thing that a game asks for: where its server stands, and what holds for every player. All values are texts.</summary>
public sealed class ServerManifest
{
    /// <summary>The oldest program that is let in; empty for any.</summary>
    public string? ActiveVersion_Android, ActiveVersion_IOS;

    /// <summary>Where calls go.</summary>
    [JsonRequired] public string ServerUrl = "";

    /// <summary>Raised, it asks every player to accept the terms again.</summary>
    public string? TermsVersion;

    public string? MusicRankServerUrl;

    /// <summary>Answers come encrypted, unless it is 0.</summary>
    public string? Cryption;

    /// <summary>A page instead of the game, for everybody but <see cref="TesterIp"/>.</summary>
    [JsonRequired] public string MaintenanceUrl = "";

    [JsonRequired] public string ProbabilityUrl = "";

    /// <summary>The version of a question that only earlier versions of the game ask.</summary>
    [JsonRequired, JsonNumberHandling(JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.WriteAsString)] public int DateOfBirth;

    [JsonRequired] public string[] TesterIp = [];

    /// <summary>The title's pictures: {0} is a number below their count. Empty for those that come with the game.</summary>
    public string? TitleBackgroundUrl, TitleBackgroundCount;

    public string? TitleBackgroundVideoUrl;

    public string? VexaAccountDev;

    /// <summary>Where the damaged file lies out of which no player could be saved; null for none.</summary>
    public string? LostPlayers;

    /// <summary>Reads either form: a JSON object, or the values alone in a fixed order with commas between them.</summary>
    /// <exception cref="FormatException">It is neither.</exception>
    public static ServerManifest Parse(string text)
    {
        try
        {
            ServerManifest read = text.TrimStart().StartsWith('{') ? Json.Read<ServerManifest>(text)! : FromValues(text.Split(','));
            return read is { ServerUrl: not null, MaintenanceUrl: not null, ProbabilityUrl: not null, TesterIp: not null }
                ? read : throw new FormatException("It has an empty member");
        }
        catch (JsonException fault)
        {
            throw new FormatException(fault.Message, fault);
        }
    }

    private static ServerManifest FromValues(string[] values)
    {
        return new()
        {
            ServerUrl = At(0),
            TermsVersion = At(1),
            MusicRankServerUrl = At(2),
            Cryption = At(3),
            MaintenanceUrl = At(5),
            TesterIp = List(6),
            ProbabilityUrl = At(8),
            ActiveVersion_Android = List(9).FirstOrDefault(),
            DateOfBirth = int.TryParse(At(10), CultureInfo.InvariantCulture, out int version)
                ? version : throw new FormatException("It has no version of the date of birth"),
            TitleBackgroundUrl = At(11),
            TitleBackgroundCount = At(12),
            TitleBackgroundVideoUrl = At(13),
            VexaAccountDev = At(14),
        };

        string At(int position) => position < values.Length ? values[position] : "";

        // A list is JSON too, but its commas would part the values.
        string[] List(int position) => At(position) is { Length: > 0 } list ? Json.Read<string[]>(list.Replace('|', ',')) ?? [] : [];
    }
}

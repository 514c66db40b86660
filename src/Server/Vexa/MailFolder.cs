using System.Text;

namespace Lumora.Server;

/// <summary>Letters to the addresses of players. Nothing leaves this machine: each is a text file in the player's folder.</summary>
public static class MailFolder
{
    /// <summary>In the language of a region such as "JP".</summary>
    /// <param name="call">Knows the texts.</param>
    /// <param name="email">To whom.</param>
    /// <param name="region">Where they are.</param>
    /// <param name="text">The code of what it says.</param>
    /// <param name="value">Stands in it.</param>
    /// <returns>The name of the file.</returns>
    public static string Write(Call call, string email, string? region, int text, string value)
    {
        string file = $"{call.Time.GetUtcNow():yyyyMMdd-HHmmssfff}.txt";
        string letter = $"{email}\n\n{string.Format(CultureInfo.InvariantCulture, call.World.Find<LocaleData>(text)!.In((int)LanguageOf(region))!, value)}\n";
        SafeFile.Write(Path.Combine(VexaLetters.Folder, file), Encoding.UTF8.GetBytes(letter), isPrivate: true);
        return file;
    }

    /// <summary>"koKR" ends with the region.</summary>
    public static Language LanguageOf(string? region) => Enum.GetValues<Language>().FirstOrDefault(it => $"{it}"[2..] == region);
}

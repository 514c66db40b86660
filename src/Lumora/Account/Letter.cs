using System.Collections;

namespace Lumora;

/// <summary>
/// What the account service writes to an address. Nothing leaves this machine: letters lie in the player's folder, and the game
/// shows them.
/// </summary>
/// <param name="Subject">What it is about.</param>
/// <param name="Value">What it brings: a code, a name, or the address of a page.</param>
/// <param name="Note">What to do with it.</param>
public sealed record Letter(string Subject, string Value, string Note)
{
    private const int Kind = 70501001, OpenPage = 200206105, Close = 114004349, Confirm = 114004102;

    private bool IsPage => Value.StartsWith("http", StringComparison.Ordinal);

    /// <param name="name">Of its file, as the service tells it.</param>
    /// <returns>Null when there is none here: the server of the setting "server" may send real mail.</returns>
    public static Letter? Read(string name)
        => Path.Combine(VexaLetters.Folder, Path.GetFileName(name)) is var path && File.Exists(path)
            && File.ReadAllText(path).Split("\n\n") is [_, var subject, var value, var note, ..] ? new(subject, value, note.TrimEnd()) : null;

    /// <summary>Shows the letter that was written just now.</summary>
    /// <param name="address">To whom.</param>
    /// <param name="sent">The notice that mail is on its way, where there is no letter here.</param>
    public static IEnumerator Show(string address, int sent)
    {
        if (VexaAccountControl.Letter is not { } letter)
        {
            yield return ViewControl.Ask(sent, address);
            yield break;
        }
        PopupAnswer read = ViewControl.Ask(letter.IsPage ? "System/Popup_Notice_2Btn" : "System/Popup_Notice_1Btn", new()
        {
            icon = LocaleControl.GetString(Kind),
            title = letter.Subject,
            messageList = letter.IsPage ? [letter.Note] : [letter.Value, letter.Note],
            btnOkText = LocaleControl.GetString(letter.IsPage ? OpenPage : Confirm),
            btnCancelText = letter.IsPage ? LocaleControl.GetString(Close) : null,
        });
        yield return read;
        if (read.IsOk && letter.IsPage)
            WebviewManager.Open(letter.Value);
    }
}

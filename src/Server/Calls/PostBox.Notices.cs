namespace Lumora.Server.Calls;

// The lines that run over the menus.
public sealed partial class PostBox
{
    private const int MostVersions = short.MaxValue;

    /// <summary>They change with the day and with the player's language.</summary>
    /// <param name="version">Of those that the game has; only newer ones are sent.</param>
    public object pullNoticeMessage(short version)
    {
        Language language = call.Player.Me.language;
        int current = (call.Time.Today.DayNumber * 3 + (int)language) % MostVersions;
        return new
        {
            simpleNotice = version == current ? null : call.World.Rows<NewsTables.Line>().Where(it => it.Language == language).Select(static it => it.Notice),
            version = current,
        };
    }
}

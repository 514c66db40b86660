namespace Lumora;

/// <summary>
/// A tab of the leagues' hub: a layout and a component of its own, which reads what it shows from its league. The hub only
/// says when to look. Rows of rankings and songs in it are pressed without its help; whatever else leads away calls <see cref="Visit"/>.
/// </summary>
public abstract class LeagueTab : Component
{
    /// <summary>Stands in the hub's head; null hides it, and the way to the rewards with it.</summary>
    public abstract DateTime? EndTime { get; }

    /// <summary>Something waits here, which a dot on the tab tells.</summary>
    public virtual bool IsNew => false;

    /// <summary>What a press on a row of a ranking shows of its player.</summary>
    public virtual LeagueUserInfoAssist.TYPE InfoOfUser => LeagueUserInfoAssist.TYPE.Weekly;

    /// <summary>Shows all as it is now: when the hub opens, when the tab is chosen, and after each visit elsewhere.</summary>
    /// <param name="isFirst">The player has just come to the tab: lists stand where they should, and what moves in does so.</param>
    public abstract void Show(bool isFirst);

    /// <summary>Fetches what the end of the week has made old. The hub calls it once when the time in its head is over.</summary>
    public virtual IOperation? Renew() => null;

    /// <summary>Opens the list of rewards.</summary>
    public abstract IOperation OpenRewards();

    /// <summary>The hub steps aside while another popup, a flow or a call goes on, and then shows this tab again.</summary>
    protected void Visit(IOperation elsewhere) => Object.GetInParents<LeaguePopup>()?.Visit(elsewhere);

    /// <summary>Something has changed by itself: the hub looks again.</summary>
    protected void ShowAgain() => Object.GetInParents<LeaguePopup>()?.ShowTab(isFirst: false);
}

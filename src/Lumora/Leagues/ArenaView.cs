namespace Lumora;

/// <summary>The tab of the arena.</summary>
public sealed class ArenaView : LeagueTab
{
    public override DateTime? EndTime => null;

    public override void Show(bool isFirst) { }

    public override IOperation OpenRewards() => Flow.Of<bool>(static done => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, done));
}

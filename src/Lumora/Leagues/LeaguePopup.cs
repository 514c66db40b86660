using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The hub of the leagues, a tab for each.</summary>
public sealed class LeaguePopup : Popup<LeaguePopup.Params>, ISongGuide
{
    /// <summary>The tabs.</summary>
    public enum TYPE
    {
        WeeklyLeague,
        LumoraLeague,
        Arena,
    }

    public new sealed class Params : Popup.Params
    {
        /// <summary>The tab that comes first.</summary>
        public TYPE type;
    }

    private const int DateAndDay = 91000121, Monday = 40103314;

    public ToggleGroup tabs = null!;

    /// <summary>One for each <see cref="TYPE"/>, as the views are.</summary>
    public Badge[] newMark = [];
    public LeagueTab[] views = [];

    /// <summary>Fades the contents of another tab in.</summary>
    public AnimationPlayer contents = null!;
    public Text today = null!;

    /// <summary>Time left, and the way to the rewards.</summary>
    public SceneObject term = null!;
    public Countdown remainTime = null!;

    public TYPE LeagueType => (TYPE)Math.Max(tabs.ChosenIndex, 0);

    private LeagueTab View => views[(int)LeagueType];

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab(isFirst: true);
        contents.ForcePlay(rewind: true);
    }

    public void OnReward()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Visit(View.OpenRewards());
    }

    /// <summary>A row of a ranking was pressed.</summary>
    public void OnRanking(Ranking ranking)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(LookAt(ranking.ObjectID));
    }

    public void Visit(IOperation elsewhere) => StartTask(Visiting(elsewhere));

    public void GoToSong(int music)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (music < 0)
            return;
        // A closed hub has no tab any more.
        bool isArena = LeagueType == TYPE.Arena;
        Abort();
        LeagueAssist.GoToSong(music, isArena);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        remainTime.Wording = static left => left.ToString(@"dd\:hh\:mm\:ss", CultureInfo.InvariantCulture);
        tabs.ChosenIndex = (int)Given.type;
        ShowTab(isFirst: true);
    }

    /// <param name="isFirst">The player has just come to the tab.</param>
    public void ShowTab(bool isFirst)
    {
        DateTime now = TimeControl.CurrentTime;
        today.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DateAndDay),
            TimeControl.ShortDate(now), LocaleControl.GetString(Monday + (((int)now.DayOfWeek + 6) % 7)));
        for (int i = 0; i < views.Length; i++)
        {
            views[i].Object.SetActive(i == (int)LeagueType);
            newMark[i].Show(views[i].IsNew ? 1 : 0);
        }
        term.SetActive(View.EndTime is not null);
        if (View.EndTime is { } end)
            remainTime.Run(end, end > now ? () => StartTask(Renew()) : null);
        View.Show(isFirst);
    }

    /// <summary>The clock of the server may be a moment behind.</summary>
    private IEnumerator Renew()
    {
        yield return Until.RealSeconds(1);
        if (View.Renew() is { } renewal)
            yield return renewal;
        ShowTab(isFirst: false);
    }

    private IEnumerator Visiting(IOperation elsewhere)
    {
        yield return StepAside(elsewhere);
        ShowTab(isFirst: false);
    }

    private IEnumerator LookAt(long player)
    {
        Flow<bool> look = LeagueUserInfoAssist.Open(player, View.InfoOfUser);
        yield return StepAside(look);
        if (look.Answer)
            Abort();
    }
}

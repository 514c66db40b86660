namespace Lumora;

/// <summary>The pause menu, and the two messages that can take its place.</summary>
public class IngamePaused : NView
{
    public enum ACTIVE
    {
        /// <summary>The menu.</summary>
        ACTIVATES,

        /// <summary>Nothing is shown.</summary>
        DEACTIVATES,

        /// <summary>The question whether to leave for the lobby.</summary>
        LOBBYPOPUP,

        /// <summary>A new start that cannot be paid.</summary>
        ERRORPOPUP,
    }

    /// <summary>Of the menu without its last line.</summary>
    private const float GuidedHeight = 492;

    public AnimationPlayer animation = null!;
    public SceneObject menu = null!;
    public SceneObject lobbyQuestion = null!;
    public SceneObject error = null!;
    public LoadingMusicTop song = null!;

    /// <summary>The last line of the menu. The guided first play has none: the title would only lead back into it.</summary>
    public SceneObject waysOut = null!;

    public CanvasGroup btnRetry = null!;
    public Image retryIcon = null!;
    public LayoutGroup retryRow = null!;
    public RetryCost cost = null!;

    private ACTIVE activeType = ACTIVE.DEACTIVATES;

    public ACTIVE GetActiveType() => activeType;

    /// <param name="type">What to show.</param>
    /// <param name="leagueType">The league decides whether the song can be started again, and with which ticket.</param>
    /// <param name="myCashCount">Tickets that the player has.</param>
    public void SetActive(ACTIVE type, GameControl.LEAGUE_TYPE leagueType, int myCashCount)
    {
        if (type != activeType)
            animation.Play(type == ACTIVE.DEACTIVATES ? "Close" : "Open");
        activeType = type;
        if (type == ACTIVE.DEACTIVATES)
            return;
        menu.SetActive(type == ACTIVE.ACTIVATES);
        lobbyQuestion.SetActive(type == ACTIVE.LOBBYPOPUP);
        error.SetActive(type == ACTIVE.ERRORPOPUP);
        if (type == ACTIVE.ACTIVATES)
            ShowMenu(leagueType, myCashCount);
    }

    private void ShowMenu(GameControl.LEAGUE_TYPE leagueType, int myCashCount)
    {
        song.Object.SetActive(GameControl.SelectedMusic is not null);
        if (GameControl.SelectedMusic is { } music)
            song.Show(music, GameControl.SelectedDifficult);

        if (GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Tutorial)
        {
            waysOut.SetActive(false);
            menu.CanvasNode!.SetSize(menu.CanvasNode.Size with { Y = GuidedHeight });
        }

        bool isLocked = myCashCount <= 0 || GameControl.SelectedHiddenGame is not null
            || (leagueType == GameControl.LEAGUE_TYPE.Arena && ArenaControl.IsUserArenaEnd);
        btnRetry.Alpha = isLocked ? 0.4f : 1f;
        btnRetry.TakesTouches = !isLocked;
        retryIcon.Sprite = VectorArt.Get(isLocked ? "icons/lock" : "icons/restart");
        bool isPaid = leagueType != GameControl.LEAGUE_TYPE.Lumora && !UserControl.IsGuest;
        cost.Object.SetActive(isPaid);
        retryRow.Align = isPaid ? Place.Left : Place.Center;
        cost.Show(myCashCount, leagueType == GameControl.LEAGUE_TYPE.Arena);
    }
}

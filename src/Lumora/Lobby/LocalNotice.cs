namespace Lumora;

/// <summary>Tells over the menus what has been achieved, a few lines at once, while nothing else wants to be read.</summary>
public sealed class LocalNotice : View
{
    /// <summary>Between two popups of a greeting it is never as long.</summary>
    private const float QuietSeconds = 1;

    /// <summary>So long it has to be seen to be read.</summary>
    private const float ReadingSeconds = 1.2f;

    /// <summary>Where other scenes have room, a result has its score, and the song choice has switches; there it lies on the songs' covers.</summary>
    private static readonly Vector2 WayToCovers = new(-384, -222);

    /// <summary>Its clip lets it come and go.</summary>
    public AnimationPlayer noticeObj = null!;

    /// <summary>The lines.</summary>
    public LocalNoticeItemView[] items = [];

    private Vector2 place;
    private float quiet, shown;
    private int told;

    private static bool IsFree => Setting.LocalNotice && TutorialControl.IsCompleted && !LoadingIndicator.IsWaiting && !Popup.Focused.IsAlive()
        && SceneControl.SceneId is not (SceneControl.SCENE_TYPE.None or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
            or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame);

    public void Show(LocalNoticeControl.Data[] notices)
    {
        for (int i = 0; i < items.Length; i++)
            items[i].Show(i < notices.Length ? notices[i] : null);
        (told, shown) = (notices.Length, 0);
        bool isOnCovers = SceneControl.SceneId is SceneControl.SCENE_TYPE.Result or SceneControl.SCENE_TYPE.SelectMusic;
        noticeObj.CanvasNode!.AnchoredPosition = isOnCovers ? place + WayToCovers : place;
        noticeObj.Object.SetActive(told > 0);
    }

    protected override void Awake()
    {
        base.Awake();
        place = noticeObj.CanvasNode!.AnchoredPosition;
    }

    protected override void Update()
    {
        quiet = IsFree ? quiet + Clock.RealDelta : 0;
        shown += Clock.RealDelta;
        if (told > 0 && (!noticeObj.IsPlaying || Popup.Focused.IsAlive()))
        {
            // What nobody can have read comes again after the popup.
            if (!noticeObj.IsPlaying || shown >= ReadingSeconds)
                LocalNoticeControl.Take(told);
            Show([]);
        }
        if (told > 0 || quiet < QuietSeconds)
            return;
        LocalPushControl.Tell();
        if (LocalNoticeControl.IsLocalNotice)
            Show(LocalNoticeControl.Next(items.Length));
    }
}

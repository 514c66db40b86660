namespace Lumora;

/// <summary>
/// Draws the play. It knows no rules: the play view tells it once a frame what there is to see. The field lies on one
/// panel of the widget kit, in units of the play field; the displays over it are canvases.
/// </summary>
public sealed partial class IngameRenderer : Component
{
    public SceneObject Displays = null!;
    public SceneObject HudBase = null!;
    public SceneObject LeftHud = null!;
    public SceneObject RightHud = null!;
    public SceneObject GaugeBase = null!;

    /// <summary>Only its picture: the play itself watches the fingers.</summary>
    public SceneObject PauseButton = null!;

    private static IngameView? View => IngameView.Instance;

    private bool isBeginRender;
    private int preparedFor = -1;

    protected override void Awake()
    {
        // A play without the game around it has no camera for the kit.
        if (Startup.Instance?.MainUICamera is null)
            new SceneObject("Camera", Node).Add<UICamera>();
        AwakeNotes();
        AwakeHits();
        AwakeFever();
    }

    /// <summary>No hit shall have to wait until its motion is looked up and room made for its light.</summary>
    protected override void Start()
    {
        foreach (Coolbomb coolbomb in coolbombs)
        {
            coolbomb.Object.SetActive(true);
            coolbomb.animation.Sample();
        }
        foreach (Coolbomb coolbomb in coolbombs)
            coolbomb.Object.SetActive(false);
        foreach (AnimationPlayer effect in (ReadOnlySpan<AnimationPlayer>)[.. Judges, Combo, TopRaveBonusEffect, JudgeCardFxBase, CardBonus])
            effect.ForcePlay(effect.DefaultClip!.Length);
    }

    /// <summary>Nor until its word is drawn.</summary>
    private void PreparePictures()
    {
        preparedFor = Atlas.Version;
        foreach (Image image in Displays.GetAllInChildren<Image>(includeInactive: true))
            image.Sprite?.At(image.CanvasNode!.Size);
        foreach (Text text in Displays.GetAllInChildren<Text>(includeInactive: true))
            text.Prepare(text.Value);
        foreach (Text number in (ReadOnlySpan<Text>)[TopScore, TopScoreRaveBonus, TopRaveBonus, ComboNum, CardBonusNum])
            number.Prepare("0123456789+,");
    }

    /// <summary>Everything back to the look of a play that has not begun.</summary>
    public void Clear()
    {
        HudBase.SetActive(IngameView.EnableHud);
        LeftHud.SetActive(IngameView.EnableLeftHud);
        RightHud.SetActive(IngameView.EnableRightHud);
        GaugeBase.SetActive(IngameView.EnableRaveAndGauge);
        PauseButton.SetActive(!IngameView.IsSyncMode && !IngameView.IsTutorialPlay);
        LayLanes(View!.Field);
        ClearSide();
        ClearHits();
        ClearTop();
        ClearFever();
        ClearCards();
    }

    public void BeginRender()
    {
        isBeginRender = true;
        LineBatchSorter.BeginUpdate();
        NoteBatchSorter.BeginUpdate();
        LineBatchPolySprite.BeginUpdate();
        NoteBatchSprite.BeginUpdate();
    }

    /// <param name="useChannels">What happens on the lanes, one a channel.</param>
    public void EndRender(IngameView.TrackInfo[] useChannels)
    {
        LineBatchPolySprite.EndUpdate(LineBatchSorter.UpdateRenderingOrder());
        LineBatchSorter.EndUpdate();
        NoteBatchSprite.EndUpdate(NoteBatchSorter.UpdateRenderingOrder());
        NoteBatchSorter.EndUpdate();
        HideEnded();
        RenderTrack(useChannels);
        UpdateGauges();
        UpdateTopScore();
        UpdateMissShake();
    }

    protected override void LateUpdate()
    {
        if (preparedFor != Atlas.Version)
            PreparePictures();
        if (!isBeginRender)
            return;
        isBeginRender = false;
        FadeFever();
    }
}

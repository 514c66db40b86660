using System.Globalization;

namespace Lumora;

/// <summary>The title: logo, emblems and, once the intro is over, the call to touch the screen and the menu behind it.</summary>
public sealed class TitleView : SceneView
{
    public enum EVENT
    {
        NewGame = 4,
        DownloadConfirm,
    }

    public enum LOADING_TYPE
    {
        LoadingAsset,

        /// <summary>The first one of all.</summary>
        Download,
        Updating,
        Loading,
    }

    /// <summary>What the panel says, by the types.</summary>
    private static readonly int[] Captions = [101, 102, 104, 103];

    /// <summary>All of it; its clip lets it go.</summary>
    public AnimationPlayer screen = null!;

    public SceneObject introBase = null!;
    public AnimationPlayer introAnim = null!;
    public TitleEmblemView introEmblem = null!;
    public SceneObject loadingBase = null!;
    public Slider loadingGauge = null!;
    public Text loadingText = null!;
    public Text loadingAssetPercent = null!;
    public TipView tip = null!;
    public SceneObject waitingBase = null!;
    public SceneObject mainBase = null!;
    public TitleMenuView menu = null!;
    public Text version = null!;

    public bool IsShowTitleIntro => introBase.ActiveSelf;

    public bool IsIntroAnimCompleted => !introAnim.IsPlaying;

    /// <summary>The title waits for a touch.</summary>
    public bool IsTouchToStart => mainBase.ActiveSelf;

    /// <param name="firstEmblem">The emblem with which the strip begins.</param>
    public void ShowIntro(int firstEmblem)
    {
        introBase.SetActive(true);
        if (!introEmblem.IsSetup)
            introEmblem.SetEmblem(firstEmblem);
    }

    public void ShowLoading(LOADING_TYPE type)
    {
        waitingBase.SetActive(false);
        loadingBase.SetActive(true);
        loadingText.Value = LocaleControl.GetString(Captions[(int)type]);
        UpdateLoadingGauge(0);
        tip.Setup(0, ViewControl.LoadingTipTerm, ViewControl.GetLoadingTip);
    }

    public void HideLoading()
    {
        tip.Stop();
        loadingBase.SetActive(false);
    }

    /// <summary>The player wants no download yet, and can go on from here.</summary>
    public void ShowWaiting()
    {
        HideLoading();
        waitingBase.SetActive(true);
    }

    /// <param name="progress">0 to 1.</param>
    public void UpdateLoadingGauge(float progress)
    {
        loadingGauge.Value = progress;
        loadingAssetPercent.Value = progress.ToString("0%", CultureInfo.InvariantCulture);
    }

    public void ShowMain() => mainBase.SetActive(true);

    public void HideMain() => mainBase.SetActive(false);

    public void ShowVersion(string text)
    {
        version.Value = text;
        version.Object.SetActive(true);
    }

    public void Leave() => screen.Play();

    public bool IsLeaving => screen.IsPlaying;

    /// <summary>Called by the layout when the screen is touched.</summary>
    public void OnNewGame() => DoEvent(EVENT.NewGame, null);

    /// <summary>Called by the layout when the player wants the download after all.</summary>
    public void OnDownloadConfirm() => DoEvent(EVENT.DownloadConfirm, null);

    protected override void Awake()
    {
        base.Awake();
        introBase.SetActive(false);
        loadingBase.SetActive(false);
        waitingBase.SetActive(false);
        mainBase.SetActive(false);
        menu.Hide();
        version.Object.SetActive(false);
    }
}

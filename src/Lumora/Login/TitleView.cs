using System.Globalization;

namespace Lumora;

/// <summary>The title: logo, emblems, and below them one panel at a time, which all have the same place.</summary>
public sealed class TitleView : SceneView
{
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
    public TitleTermsView terms = null!;
    public SceneObject loadingBase = null!;
    public ProgressBar loadingGauge = null!;
    public Text loadingText = null!;
    public Text loadingAssetPercent = null!;
    public TipView tip = null!;
    public SceneObject waitingBase = null!;
    public SceneObject mainBase = null!;
    public Text userid = null!;
    public Text version = null!;

    public bool IsIntroAnimCompleted => !introAnim.IsPlaying;

    /// <summary>The title waits for the player: for a touch, or for the leave to download.</summary>
    public bool IsTouchToStart => mainBase.ActiveSelf || waitingBase.ActiveSelf;

    /// <summary>Somebody has touched since <see cref="ShowMain"/>.</summary>
    public bool IsTouched { get; private set; }

    public bool IsLeaving => screen.IsPlaying;

    public void ShowIntro() => introBase.SetActive(true);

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

    /// <summary>Calls the player to touch the screen.</summary>
    public void ShowMain()
    {
        IsTouched = false;
        mainBase.SetActive(true);
    }

    public void HideMain() => mainBase.SetActive(false);

    /// <summary>What the support wants to know.</summary>
    /// <param name="player">0 for nobody.</param>
    /// <param name="versionText">Of the program.</param>
    public void ShowCorner(long player, string versionText)
    {
        userid.Object.SetActive(player > 0);
        userid.Value = player.ToString("ID 0000 0000 0000", CultureInfo.InvariantCulture);
        version.Value = $"Ver. {versionText}";
    }

    public void Leave() => screen.Play();

    /// <summary>Called by the layout when the screen is touched.</summary>
    public void OnNewGame() => IsTouched = true;

    /// <summary>Called by the layout when the player wants the download after all.</summary>
    public void OnDownloadConfirm()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        AssetControl.OnDownloadConfirm();
    }
}

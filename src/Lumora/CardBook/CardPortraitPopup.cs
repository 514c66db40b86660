using System.Collections;

namespace Lumora;

/// <summary>A card that fills the screen.</summary>
public sealed class CardPortraitPopup : Popup<CardPortraitPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardLargeView.Params? cardLargeParam;

        /// <summary>The card is seen in the pictures made for this size.</summary>
        public bool isZoomed;

        /// <summary>Empty for a card that stands still.</summary>
        public string videoPath = "";

        /// <summary>Why the player cannot see all of it yet; null if he can.</summary>
        public string? locked;
    }

    private const int Title = 50404015, Ok = 50404010;

    public CardLargeView card = null!;
    public SceneObject zoomEffectObj = null!;
    public Text lockedText = null!;
    public RawImage video = null!;
    public SceneObject btnPlayVideo = null!;

    private MovieTexture movie = null!;

    /// <summary>Until it turns out that nothing here can play it.</summary>
    private bool isPlayable;

    protected override void OnAwake()
    {
        base.OnAwake();
        movie = video.Object.Get<MovieTexture>()!;
        movie.FirstFrameReady += _ => (video.Texture, isPlayable) = (movie.Texture, movie.Texture is not null);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardLargeParam);
        zoomEffectObj.SetActive(Given is { isZoomed: true, cardLargeParam.tier: CardGrade.R });
        // A movie says so when somebody wants to see it.
        lockedText.Value = Given.videoPath.Length > 0 ? "" : Given.locked ?? "";
        video.Texture = null;
        isPlayable = Given.videoPath.Length > 0;
        if (isPlayable)
            movie.Open(Given.videoPath, play: false);
        Update();
    }

    protected override void OnClose()
    {
        base.OnClose();
        movie.Stop();
    }

    protected override void Update()
    {
        // A movie ends by itself.
        bool isPlaying = isPlayable && movie.IsPlaying;
        video.Enabled = isPlaying && video.Texture is not null;
        card.Frame.Corner.Object.SetActive(!video.Enabled);
        btnPlayVideo.SetActive(isPlayable && !isPlaying);
    }

    /// <summary>Called by the layout.</summary>
    private void OnClickPlayVideo()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (Given.locked is null)
        {
            movie.Play();
            CoroutineTaskManager.AddTask(LowerMusic());
        }
        else
            StepAside(ViewControl.Ask("System/Popup_Notice_1Btn", new() { title = LocaleControl.GetString(Title), message = Given.locked, btnOkText = LocaleControl.GetString(Ok) }));
    }

    /// <summary>The music steps back while the movie runs, and comes in again after it.</summary>
    private IEnumerator LowerMusic()
    {
        float volume = BgmPlayer.bgmSound_begin_volume;
        BgmPlayer.SetVolume(volume);
        while (IsRunning())
            yield return Until.NextFrame;
        // Another play takes over.
        while (volume < BgmPlayer.bgmSound_volume && !IsRunning())
        {
            volume = Math.Min(volume + BgmPlayer.bgmSound_add_volume, BgmPlayer.bgmSound_volume);
            BgmPlayer.SetVolume(volume);
            yield return Until.NextFrame;
        }

        bool IsRunning() => movie.IsAlive() && movie.IsPlaying;
    }
}

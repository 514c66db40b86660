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

        /// <summary>The sound of the movie; null for a silent one.</summary>
        public string? soundPath;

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

    private bool IsVideoPlaying => isPlayable && movie is { IsDestroyed: false, IsPlaying: true };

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
        video.Enabled = IsVideoPlaying && video.Texture is not null;
        card.Frame.Corner.Object.SetActive(!video.Enabled);
        btnPlayVideo.SetActive(isPlayable && !IsVideoPlaying);
    }

    /// <summary>Called by the layout.</summary>
    private void OnClickPlayVideo()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (Given.locked is null)
        {
            movie.Play();
            CoroutineTaskManager.AddTask(PlaySound());
        }
        else
            StepAside(ViewControl.Ask("System/Popup_Notice_1Btn",
                new() { title = LocaleControl.GetString(Title), message = Given.locked, btnOkText = LocaleControl.GetString(Ok) }));
    }

    /// <summary>A movie with sound is heard alone.</summary>
    private IEnumerator PlaySound()
    {
        MiniAudioCS? sound = Given.soundPath is { } file && BgmPlayer.isBgmSound
            ? MiniAudioCS.OpenOneshot(MakeFileUri.Rebuild(file, isRootSlash: true), streaming: true) : null;
        CoroutineTaskManager.AddTask(BgmPlayer.StepBack(() => IsVideoPlaying, isMusic: sound is not null));
        sound?.Play(BgmPlayer.bgmSound_volume, 0.5f, 0, false);
        while (IsVideoPlaying)
            yield return Until.NextFrame;
        sound?.Close();
    }
}

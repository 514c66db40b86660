namespace Lumora;

/// <summary>A picture or a movie about a song. Movies have no sound of their own, so the music goes on.</summary>
public sealed class MusicInfoContentViewPopup : Popup<MusicInfoContentViewPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The picture; of a movie that which stands for it where it cannot be played.</summary>
        public WWWFile.DownloadPath? photoPath;

        /// <summary>Empty for a picture.</summary>
        public string videoPath = "";
    }

    public Image photo = null!;
    public SceneObject video = null!, btnPlay = null!, btnPause = null!;
    public RawImage picture = null!;

    private MovieTexture movie = null!;

    public override void OnBack()
    {
        if (!EndMovie())
            base.OnBack();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        movie = picture.Object.Get<MovieTexture>()!;
        movie.FirstFrameReady += _ => ShowFirst();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        bool isMovie = Given.videoPath.Length > 0;
        photo.Object.SetActive(!isMovie);
        video.SetActive(isMovie);
        picture.Enabled = false;
        DeliveredPicture.On(photo).Show(Given.photoPath);
        if (isMovie)
            movie.Open(Given.videoPath, play: false);
    }

    protected override void OnClose()
    {
        base.OnClose();
        movie.Stop();
    }

    protected override bool OnClickOverride(object? pressed) => !EndMovie();

    protected override void Update()
    {
        // A movie also ends by itself.
        btnPlay.SetActive(!movie.IsPlaying);
        btnPause.SetActive(movie.IsPlaying);
    }

    /// <summary>Called by the layout.</summary>
    private void OnPlay()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        movie.Play();
    }

    /// <summary>Called by the layout.</summary>
    private void OnPause() => movie.Pause();

    /// <summary>Whoever leaves a movie that plays comes back to its beginning first.</summary>
    private bool EndMovie()
    {
        if (!movie.IsPlaying)
            return false;
        movie.Pause();
        movie.Rewind();
        return true;
    }

    private void ShowFirst()
    {
        if (!IsOpened || Given.videoPath.Length == 0)
            return;
        picture.Texture = movie.Texture;
        picture.Enabled = movie.Texture is not null;
        photo.Object.SetActive(movie.Texture is null);
        video.SetActive(movie.Texture is not null);
    }
}

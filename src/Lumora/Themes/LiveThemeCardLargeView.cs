namespace Lumora;

/// <summary>A card of a live theme that is looked at. Where the movie of its theme cannot be played it shows the whole picture.</summary>
public sealed class LiveThemeCardLargeView : LiveThemeCardView
{
    public new sealed class Params : LiveThemeCardView.Params
    {
        /// <summary>Smaller, and there sooner.</summary>
        public WWWFile.DownloadPath? previewPath;

        /// <summary>The artist alone, before the movie.</summary>
        public WWWFile.DownloadPath? figurePath;

        /// <summary>The file of the theme's movie; empty for none.</summary>
        public string backgroundViedeoPath = "";
    }

    public Image preview = null!, video = null!, figure = null!;

    private MovieTexture movie = null!;

    protected override IEnumerable<Image> Pictures => [.. base.Pictures, preview, video, figure];

    protected override void Awake()
    {
        movie = video.Object.Get<MovieTexture>()!;
        movie.FirstFrameReady += _ => ShowMovie();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Params given = ParamBuffer as Params ?? new();
        DeliveredPicture.On(preview).Show(given.previewPath);
        movie.Stop();
        video.Enabled = figure.Enabled = false;
        DeliveredPicture.On(figure).Show(given.figurePath, (_, _) => ShowMovie());
        if (File.Exists(given.backgroundViedeoPath))
            movie.Open(given.backgroundViedeoPath);
    }

    private void ShowMovie()
    {
        video.Enabled = figure.Enabled = movie is { IsPlaying: true, Texture: not null } && figure.Sprite is not null;
        video.Sprite = movie.Texture is { } picture ? new(picture) : null;
    }
}

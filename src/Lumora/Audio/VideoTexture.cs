namespace Vdt;

/// <summary>Videos in a texture of their own, for whoever has no object to put a <see cref="MovieTexture"/> on.</summary>
public static class VideoTexture
{
    /// <summary>An open video; whoever has asked for it closes it.</summary>
    public sealed class Video(MovieTexture movie, string uri) : IDisposable
    {
        public string Uri => uri;

        public Texture Texture => movie.Texture!;

        public bool Play
        {
            get => movie.IsPlaying;
            set
            {
                if (value)
                    movie.Play();
                else
                    movie.Stop();
            }
        }

        public bool Pause
        {
            get => !movie.IsPlaying;
            set
            {
                if (value)
                    movie.Pause();
                else
                    movie.Play();
            }
        }

        public void Dispose() => World.DestroyLater(movie.Object);
    }

    /// <summary>Opens a video and hands it over with its first picture; null when it cannot be played.</summary>
    public static void Create(string uri, bool autoStart, bool loop, Action<Video?> createCallback)
    {
        MovieTexture movie = new SceneObject(uri).Add<MovieTexture>();
        movie.Loops = loop;
        movie.FirstFrameReady += _ =>
        {
            Video video = new(movie, uri);
            if (movie.Texture is null)
                video.Dispose();
            createCallback(movie.Texture is null ? null : video);
        };
        movie.Open(uri, autoStart);
    }
}

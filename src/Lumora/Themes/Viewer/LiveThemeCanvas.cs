namespace Lumora;

/// <summary>The card of a live theme as a thing in space, with two faces and an edge; the finger turns it as far as it likes.</summary>
public sealed class LiveThemeCanvas : View
{
    public sealed class Params
    {
        /// <summary>The artist alone, and what is seen behind: that of the card, or the stage in the movie of its theme.</summary>
        public WWWFile.DownloadPath? artistPath, backdropPath, stagePath;

        /// <summary>Null for a card that nobody has signed.</summary>
        public WWWFile.DownloadPath? signaturePath;

        /// <summary>Plays there for ever; null for none.</summary>
        public string? stageMovie;

        /// <summary>Plays once in place of all that when somebody asks for it; null for none.</summary>
        public string? clip;
    }

    private const float SecondsOfFade = 0.1f;

    public AddTorque torque = null!;

    /// <summary>Lays it on its side, and back.</summary>
    public AnimationPlayer stand = null!;

    /// <summary>The front, and what lies over it.</summary>
    public Turn[] front = [];

    public Turn back = null!;
    public CardBody body = null!;

    /// <summary>From front to back; the movie lies over the stage.</summary>
    public CardLayer clip = null!, artist = null!, backdrop = null!, movie = null!, stage = null!;

    public Image signature = null!;

    /// <summary>Its light on the stage, as wide as it is seen.</summary>
    public Graphic gleam = null!;

    private MovieTexture stageMovie = null!, clipMovie = null!;

    /// <summary>Until it turns out that nothing here can play it.</summary>
    public bool IsClipPlayable { get; private set; }

    public bool IsClipPlaying => IsClipPlayable && clipMovie is { IsDestroyed: false, IsPlaying: true };

    public void SetLiveThemeCard(Params p)
    {
        DeliveredPicture.On(artist).Show(p.artistPath);
        DeliveredPicture.On(backdrop).Show(p.backdropPath);
        DeliveredPicture.On(stage).Show(p.stagePath);
        DeliveredPicture.On(signature).Show(p.signaturePath);
        Open(stageMovie, p.stageMovie, play: true);
        IsClipPlayable = Open(clipMovie, p.clip, play: false);
    }

    public void PlayClip() => clipMovie.Play();

    /// <summary>Takes it back to its start.</summary>
    public void StopClip() => clipMovie.Stop();

    protected override void Awake()
    {
        body.Front = front[0];
        torque.Card = body.Node;
        stageMovie = movie.Object.Get<MovieTexture>()!;
        clipMovie = clip.Object.Get<MovieTexture>()!;
        clipMovie.FirstFrameReady += it => IsClipPlayable = it.Texture is not null;
    }

    protected override void Update()
    {
        movie.Texture = stageMovie.Texture;
        clip.Texture = clipMovie.Texture;
        clip.Color = Color.White.WithAlpha(Math.Clamp(clip.Color.A + (IsClipPlaying ? 1 : -1) * Clock.RealDelta / SecondsOfFade, 0, 1));
    }

    protected override void LateUpdate()
    {
        foreach (Turn face in front)
            face.Angle = torque.Angle;
        back.Angle = torque.Angle + 180;
        foreach (Turn face in front)
            face.Object.Get<CanvasGroup>()!.Alpha = front[0].IsFacing ? 1 : 0;
        back.Object.Get<CanvasGroup>()!.Alpha = back.IsFacing ? 1 : 0;
        float seen = MathF.Abs(MathF.Cos(torque.Angle * MathF.PI / 180));
        gleam.Node.LocalScale = new(0.25f + 0.75f * seen, 1, 1);
        gleam.Color = gleam.Color.WithAlpha(MathF.Cos(stand.Node.LocalAngle * MathF.PI / 180));
    }

    private static bool Open(MovieTexture movie, string? file, bool play)
    {
        if (file is null)
            movie.Close();
        else
            movie.Open(file, play);
        return file is not null;
    }
}

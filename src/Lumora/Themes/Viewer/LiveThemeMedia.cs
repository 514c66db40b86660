namespace Lumora;

/// <summary>The files on this machine that a card of a live theme can be watched and heard with; null for what the player lacks.</summary>
/// <param name="Stage">The movie behind the artist.</param>
/// <param name="Clip">The card's own one.</param>
/// <param name="ClipSound">What is heard with that.</param>
/// <param name="Sound">What the artist sings.</param>
public sealed record LiveThemeMedia(string? Stage = null, string? Clip = null, string? ClipSound = null, string? Sound = null)
{
    /// <summary>Takes a moment: let it run beside the frames.</summary>
    /// <exception cref="IOException">Something that should be here is missing.</exception>
    public static LiveThemeMedia Prepare(LiveThemeControl.ThemeCardItem card)
    {
        LiveThemeGifDataControl.Data? clip = card.VideoState == LiveThemeItemState.ON ? LiveThemeGifDataControl.Find(card.LiveThemeCard.LiveThemeGifID) : null;
        LiveThemeSoundDataControl.Data? sound = card.SoundState == LiveThemeItemState.ON ? LiveThemeSoundDataControl.Find(card.LiveThemeCard.LiveThemeSoundID) : null;
        string? movie = clip is null ? null : Find(AssetControl.MakePlayable(clip.VideoDownloadPath)), heard = Path.Combine(AppFolders.TemporaryCache, "theme.ogg");
        return new(
            StageOf(card.LiveThemeCard),
            movie,
            movie is not null && clip!.IsVideoSound && MovieSound.Extract(movie, heard) ? heard : null,
            sound is null ? null : Find(AssetControl.MakePlayable(sound.SoundPreviewDownloadPath, ".rs")));
    }

    /// <summary>The movie of its theme; a picture takes its place where it is missing.</summary>
    public static string? StageOf(LiveThemeCardDataControl.Data? card) => card?.LiveTheme?.VideoDownloadPath is { } path
        && (path.IsBuiltIn ? MakeFileUri.ToPath(path.Locations[0].url) : path.FilePath) is { } file && File.Exists(file) ? file : null;

    private static string Find(string file) => File.Exists(file) ? file : throw new FileNotFoundException($"'{file}' is missing");
}

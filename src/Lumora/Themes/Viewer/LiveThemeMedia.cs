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
        LiveThemeCardDataControl.Data data = card.LiveThemeCard;
        string? clip = null, clipSound = null, sound = null;
        if (card.VideoState == LiveThemeItemState.ON && LiveThemeGifDataControl.Find(data.LiveThemeGifID) is { } moving)
        {
            clip = Check(AssetControl.MakePlayable(moving.VideoDownloadPath));
            clipSound = Path.Combine(AppFolders.TemporaryCache, $"theme{card.CardID}.ogg");
            if (!moving.IsVideoSound || !MovieSound.Extract(clip, clipSound))
                clipSound = null;
        }
        if (card.SoundState == LiveThemeItemState.ON && LiveThemeSoundDataControl.Find(data.LiveThemeSoundID) is { } sung)
            sound = Check(AssetControl.MakePlayable(sung.SoundPreviewDownloadPath, ".rs"));
        return new(StageOf(data), clip, clipSound, sound);
    }

    /// <summary>The movie of its theme; a picture takes its place where it is missing.</summary>
    public static string? StageOf(LiveThemeCardDataControl.Data? card) => card?.LiveTheme?.VideoDownloadPath is { } path
        && (path.IsBuiltIn ? MakeFileUri.ToPath(path.Locations[0].url) : path.FilePath) is { } file && File.Exists(file) ? file : null;

    private static string Check(string file) => File.Exists(file) ? file : throw new FileNotFoundException($"'{file}' is missing");
}

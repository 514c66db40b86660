namespace Lumora;

/// <summary>The movie behind the menus.</summary>
public sealed class VideoControl : Component
{
    public static VideoControl? Instance { get; private set; }

    public void StartVideoPlayer() { }

    public void SetTitleVideoFromDefault() { }
}

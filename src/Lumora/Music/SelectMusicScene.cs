namespace Lumora;

/// <summary>Drives the choice of a song.</summary>
public class SelectMusicScene : Scene
{
    public void StopPreview() { }

    public void PlayPreview() { }
}

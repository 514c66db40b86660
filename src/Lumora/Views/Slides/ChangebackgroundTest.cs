/*
 * Hands the sprites' pictures to the view as textures once; without pictures or with refreshTime
 * 0, Play does nothing.
 */
namespace Lumora;

/// <summary>Plays the pictures that a layout names.</summary>
public sealed class ChangebackgroundTest : Component
{
    public ChangeBackgroundView view = null!;
    public SpritesComponent textures = null!;
    public int refreshTime = 3;

    protected override void Start() => view.Play([.. textures.Pictures.Select(static it => it!.ToTexture2D())], refreshTime);
}

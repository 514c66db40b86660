/*
 * Shows one picture, chosen by number, from the list that its ImagePool shares.
 */
namespace Ext.Kiln3D.UI.Pool;

public class ImageCache : GraphicCache
{
    private int spriteIndex = -1;

    public Image? Image => Graphic as Image;

    public SpritesComponent? SharedSprites => (Pool as ImagePool)?.Sprites;

    /// <summary>The picture of the shared list that it shows.</summary>
    public int SpriteIndex
    {
        get => spriteIndex;
        set
        {
            // Without a living list the number is not kept, so it can be written again later.
            // Starting at -1 lets a first 0 through.
            if (!SharedSprites.IsAlive() || spriteIndex == value)
                return;
            spriteIndex = value;
            Image.TrySetSprite(SharedSprites.GetSpriteCache(value));
        }
    }

    public override string ToString() => $"{{{base.ToString()}, SharedSprites:{SharedSprites}, SpriteIndex:{SpriteIndex}}}";
}

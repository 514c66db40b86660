namespace Lumora;

/// <summary>The same with a texture for each digit.</summary>
public class UINumberTexture : UINumber
{
    /// <summary>The textures for 0 to 9.</summary>
    public FastArray<Texture>? TextureCache { get; private set; }

    public void SetCache(FastArray<Texture> textures) => TextureCache = FastArray<Texture>.Copy(textures);

    protected override tessel.UICache? CreateNumberObject(Node child, int digit)
        => child.Object.Get<UITexture>() is null ? null : new(child);

    protected override void SetSprite(tessel.UICache co, uint number)
    {
        if (TextureCache is not null)
            co.texture!.mainTexture = TextureCache[(int)number];
    }
}

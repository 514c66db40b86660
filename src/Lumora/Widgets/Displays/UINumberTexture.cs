namespace Lumora;

/// <summary>The same with a texture for each digit.</summary>
public class UINumberTexture : UINumber
{
    private FastArray<Texture>? cache;

    /// <summary>The textures for 0 to 9.</summary>
    public void SetCache(FastArray<Texture> textures) => cache = FastArray<Texture>.Copy(textures);

    protected override tessel.UICache? CreateNumberObject(Node child, int digit)
        => child.Object.Get<UITexture>() is null ? null : new(child);

    protected override void SetSprite(tessel.UICache co, uint number)
    {
        if (cache is not null)
            co.texture!.mainTexture = cache[(int)number];
    }
}

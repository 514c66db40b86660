namespace Lumora;

/// <summary>Two pictures, of which the second comes in over the first.</summary>
public sealed class DissolveComponent : ManagedComponent
{
    public RawImage first = null!, second = null!;

    /// <summary>How much of the second is there, 0 to 1; clips write it.</summary>
    public float power;

    public void SetTextures(Texture? texturePrev, Texture? textureNext)
    {
        (first.Texture, second.Texture, power) = (texturePrev, textureNext, 0);
        LateUpdate();
    }

    protected override void LateUpdate() => second.SetAlpha(second.Texture is null ? 0 : power);

    protected override void OnDestroy() => first.Texture = second.Texture = null;
}

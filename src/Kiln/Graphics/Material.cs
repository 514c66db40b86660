using System.Numerics;

namespace Kiln;

/// <summary>How a mesh is coloured and blended. The shaders are known by name; there is nothing to compile.</summary>
public sealed class Material : EngineObject
{
    private const string HardClip = " (HardClip)", AlphaClip = " (AlphaClip)", SoftClip = " (SoftClip)";

    private static readonly Dictionary<string, Blend?> Shaders = new()
    {
        ["Unlit/Transparent Colored"] = Blend.Alpha,
        ["Unlit/Transparent Colored (Packed)"] = Blend.Alpha,
        ["Unlit/Transparent Colored (DynamicFont)"] = Blend.Alpha,
        ["Unlit/Transparent SrcAlpha One"] = Blend.Additive,
        ["Unlit/Additive Colored"] = Blend.Additive,
        ["Unlit/Texture"] = Blend.Alpha,
        // Fills a depth buffer, and there is none.
        ["Unlit/Depth Cutout"] = null,
    };

    private string shader = "";

    public Material(string shader) => Shader = shader;

    /// <summary>A copy of its own.</summary>
    public Material(Material original)
    {
        Name = original.Name;
        Shader = original.Shader;
        MainTexture = original.MainTexture;
        MainTextureOffset = original.MainTextureOffset;
        MainTextureScale = original.MainTextureScale;
        Color = original.Color;
    }

    /// <summary>The shader's name; one that does not exist draws nothing.</summary>
    public string Shader
    {
        get => shader;
        set
        {
            shader = value;
            IsClipping = value.EndsWith(HardClip) || value.EndsWith(AlphaClip) || value.EndsWith(SoftClip);
            Mode = Shaders.GetValueOrDefault(IsClipping ? value[..value.LastIndexOf(" (")] : value);
        }
    }

    public Texture? MainTexture { get; set; }

    /// <summary>
    /// Moves the texture; in clipping shaders offset and scale tell instead what remains: the points p of the mesh
    /// for which p * scale + offset lies between -1 and 1 in both axes.
    /// </summary>
    public Vector2 MainTextureOffset { get; set; }

    public Vector2 MainTextureScale { get; set; } = Vector2.One;

    public Color Color { get; set; } = Color.White;

    internal Blend? Mode { get; private set; }

    internal bool IsClipping { get; private set; }

    /// <summary>The part of a mesh that a clipping shader leaves, in the mesh's own space.</summary>
    internal Rect ClipArea
    {
        get
        {
            Vector2 half = Vector2.One / MainTextureScale, centre = -MainTextureOffset * half;
            return new(centre.X - half.X, centre.Y - half.Y, 2 * half.X, 2 * half.Y);
        }
    }
}

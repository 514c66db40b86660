namespace Lumora;

/// <summary>What widgets are drawn with: a picture and a way to lay it over what is there. One material is one draw call.</summary>
public sealed class Material : EngineObject
{
    public const string Transparent = "Unlit/Transparent Colored";
    public const string Additive = "Unlit/Additive Colored";
    public const string Opaque = "Unlit/Texture";

    /// <summary>The words in a shader's name that say how it mixes; only these shaders can cut off what lies outside a panel.</summary>
    private static readonly (string Word, Blend Blend)[] Mixing =
    [
        ("Transparent Colored", Blend.Alpha),
        ("SrcAlpha One", Blend.Additive),
        ("Additive", Blend.Additive),
    ];

    public Material(string shader, Texture? texture = null)
    {
        Shader = shader;
        Texture = texture;
    }

    /// <summary>Without one the widgets are plain areas.</summary>
    public Texture? Texture { get; set; }

    public string Shader
    {
        get;
        set
        {
            field = value;
            int known = Array.FindIndex(Mixing, it => value.Contains(it.Word, StringComparison.Ordinal));
            Blend = known < 0 ? Blend.Alpha : Mixing[known].Blend;
            CanClip = known >= 0;
        }
    }

    public Blend Blend { get; private set; }

    public bool CanClip { get; private set; }
}

namespace Ext.Kiln3D.UI.Pool;

/// <summary>A pool of images that share a list of pictures.</summary>
public class ImagePool : GraphicPool
{
    [field: LayoutField(Optional = true)]
    public SpritesComponent? Sprites { get; set; }

    public override string ToString() => $"{{{base.ToString()}, Sprites:{Sprites}}}";
}

/*
 * Gives a pooled object its graphic; GPool is null under another kind of pool.
 */
namespace Ext.Kiln3D.UI.Pool;

public class GraphicCache : PoolCache
{
    [field: LayoutField(Optional = true)]
    public Graphic? Graphic { get; set; }

    public CanvasNode? CachedRectTransform => CanvasNode;

    public GraphicPool? GPool => Pool as GraphicPool;
}

/*
 * Narrows the pool's objects to GraphicCache and can place one as it is lent out; an index out of
 * range gives null.
 */
namespace Ext.Kiln3D.UI.Pool;

/// <summary>A pool of elements of the canvas.</summary>
public class GraphicPool : Kiln3D.Pool
{
    public CanvasNode? CachedRectTransform => CanvasNode;

    public new GraphicCache? this[int index] => base[index] as GraphicCache;

    public GraphicCache? ShowCache(int index, Vector2 pos)
    {
        if (ShowCache(index) is not GraphicCache cache)
            return null;
        cache.CachedRectTransform!.AnchoredPosition = pos;
        return cache;
    }
}

namespace Lumora;

/// <summary>The same with strips of several quads, whose corners the caller writes: ribbons and particles.</summary>
public class UIBatchPolySprite : UIBatchSprite
{
    /// <summary>A strip. With fewer texture coordinates than corners it begins again at the first.</summary>
    public sealed class PolyCache(int quads, int uvQuads) : IBatchSpritable
    {
        public readonly Vector2[] pos = new Vector2[quads * 4];
        public readonly Vector2[] uv = new Vector2[uvQuads * 4];
        public Color32 color = Color32.White;
        public float deltaTime;
        public int sprIdx = -1;

        /// <summary>The end of the quads that are drawn.</summary>
        public int count;

        /// <summary>The first of them.</summary>
        public int start;

        public int Order { get; set; }

        public int Count => count;

        public int Start => start;

        public Vector2 GetPosition(int idx) => pos[idx];

        public Vector2 GetUV(int idx) => uv[idx % uv.Length];

        public Color32 GetColor(int idx) => color;
    }

    /// <summary>The most quads of a strip.</summary>
    public int QuadCapacity = 16;

    /// <summary>How many of them have texture coordinates of their own.</summary>
    public int UVCapacity = 1;

    protected override FixedPool<IBatchSpritable> OnMakePool()
        => new(SpriteMaxCount, SpriteMaxCount, _ => new PolyCache(QuadCapacity, UVCapacity));
}

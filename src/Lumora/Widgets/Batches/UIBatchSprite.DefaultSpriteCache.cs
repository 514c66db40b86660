/*
 * Keeps one quad as four corners, four texture points and a single colour. UIBatchSprite makes
 * these for its pool by default, and RenderSprite sets nothing but the order, so whoever takes a
 * quad writes its place, picture and colour before the sorter draws it. Places have y up, and
 * corner i of pos belongs to corner i of uv.
 */
namespace Lumora;

public partial class UIBatchSprite
{
    /// <summary>One quad. Its corners are upper right, lower right, lower left and upper left.</summary>
    public sealed class DefaultSpriteCache : IBatchSpritable
    {
        /// <summary>
        /// UIBatchSpriteSorter reads pos, uv and color of this type directly and skips the getters,
        /// so a change to the getters alone does not reach the screen.
        /// </summary>
        public readonly Vector2[] pos = new Vector2[4];
        public readonly Vector2[] uv = new Vector2[4];
        public Color32 color = Color32.White;
        public float deltaTime;

        /// <summary>The picture that <see cref="uv"/> shows, -1 for none.</summary>
        public int sprIdx = -1;

        public int Order { get; set; }

        public int Count => 1;

        public int Start => 0;

        public Vector2 GetPosition(int idx) => pos[idx];

        public Vector2 GetUV(int idx) => uv[idx];

        public Color32 GetColor(int idx) => color;

        public void UpdatePosition(Vector2 at, Vector2 size, UIWidget.Pivot pivot) => UpdatePosition(at.X, at.Y, size.X, size.Y, pivot);

        public void UpdatePosition(Vector2 at, float w, float h, UIWidget.Pivot pivot) => UpdatePosition(at.X, at.Y, w, h, pivot);

        public void UpdatePosition(float x, float y, Vector2 size, UIWidget.Pivot pivot) => UpdatePosition(x, y, size.X, size.Y, pivot);

        public void UpdatePosition(float x, float y, float w, float h, UIWidget.Pivot pivot)
        {
            // A pivot of value 4 gives (-0.5, 0.5): a quad of 10 by 20 at (0, 0) then has left -5
            // and top 10, and reaches down to -10.
            Vector2 offset = CalcPivotOffset(pivot);
            float left = x + offset.X * w, top = y + offset.Y * h;
            pos[0] = new(left + w, top);
            pos[1] = new(left + w, top - h);
            pos[2] = new(left, top - h);
            pos[3] = new(left, top);
        }

        public void UpdatePositionAndRotation(Vector2 at, Vector2 size, UIWidget.Pivot pivot, Quaternion rotation)
            => UpdatePositionAndRotation(at.X, at.Y, size.X, size.Y, pivot, rotation);

        /// <summary>Turned about the place itself.</summary>
        public void UpdatePositionAndRotation(float x, float y, float w, float h, UIWidget.Pivot pivot, Quaternion rotation)
        {
            // Laid round the origin first, since the rotation turns about the origin; moving the
            // corners before turning would swing the quad away from its place.
            UpdatePosition(0, 0, w, h, pivot);
            for (int i = 0; i < pos.Length; i++)
                pos[i] = Vector2.Transform(pos[i], rotation) + new Vector2(x, y);
        }

        public void UpdateUV(UIBatchSprite batch, int sprIdx)
        {
            // Kept even if the batch has no such picture; the rectangle is empty then and all four
            // texture points are zero.
            this.sprIdx = sprIdx;
            SetUV(batch.GetSpriteUV(sprIdx));
        }

        public void UpdateUV(UIBatchSprite batch, int sprIdx, int xMinOffset, int xMaxOffset, int yMinOffset, int yMaxOffset)
        {
            // Works the rectangle out anew on each call, where the overload without offsets reads
            // the one stored by LoadIndexes.
            this.sprIdx = sprIdx;
            SetUV(batch.CalcSpriteUV(sprIdx, xMinOffset, xMaxOffset, yMinOffset, yMaxOffset));
        }

        public void UpdateColor(Color32 color) => this.color = color;

        private void SetUV(in Rect shown)
        {
            uv[0] = new(shown.XMax, shown.YMax);
            uv[1] = new(shown.XMax, shown.YMin);
            uv[2] = new(shown.XMin, shown.YMin);
            uv[3] = new(shown.XMin, shown.YMax);
        }
    }
}

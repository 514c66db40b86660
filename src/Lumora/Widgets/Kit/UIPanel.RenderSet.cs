namespace Lumora;

public partial class UIPanel
{
    /// <summary>The widgets of one material, in the order of drawing, and their corners.</summary>
    public sealed class RenderSet
    {
        public readonly BetterList<Vector3> verts = new(4);
        public readonly BetterList<Vector2> uvs = new(4);
        public readonly BetterList<Color32> cols = new(4);
        public readonly BetterList<UIWidget> wds = new(16);

        /// <summary>The widgets have to be sorted.</summary>
        public bool depthChanged;

        /// <summary>The corners have to be collected anew.</summary>
        public bool changed;

        private readonly UIPanel panel;
        private SoftEdges? soft;

        internal RenderSet(UIPanel panel, Material material)
        {
            this.panel = panel;
            mat = material;
            drawCall = UIDrawCall.Create(panel, this);
        }

        /// <summary>A set without widgets takes on another material, so that those that come and go make no garbage.</summary>
        public Material mat { get; internal set; }

        public UIDrawCall drawCall { get; }

        /// <summary>That of the widget which is drawn first.</summary>
        internal int depth { get; private set; }

        public void Reserve(int capacity)
        {
            verts.Reserve(capacity);
            uvs.Reserve(capacity);
            cols.Reserve(capacity);
        }

        /// <summary>By insertion: it keeps the order of equal ones and passes over a list that is in order.</summary>
        internal void Sort()
        {
            UIWidget[] widgets = wds.buffer;
            for (int i = 1; i < wds.size; i++)
            {
                UIWidget next = widgets[i];
                int at = i;
                for (; at > 0 && UIWidget.CompareFunc(widgets[at - 1], next) > 0; at--)
                    widgets[at] = widgets[at - 1];
                widgets[at] = next;
            }
            depthChanged = false;
        }

        /// <summary>Collects the corners of all widgets in sight and hands them to the draw call.</summary>
        internal void Fill()
        {
            verts.Clear();
            uvs.Clear();
            cols.Clear();
            changed = false;
            UIWidget? first = null;
            for (int i = 0; i < wds.size; i++)
                if (wds.buffer[i] is { visibleFlag: 1, IsDestroyed: false } widget)
                {
                    widget.WriteToBuffers(verts, uvs, cols);
                    first ??= widget;
                }
            drawCall.Clear();
            if (verts.size == 0)
                return;
            depth = first!.depth;
            if (drawCall.clipping != UIDrawCall.Clipping.SoftClip)
            {
                drawCall.Set(verts, uvs, cols);
                return;
            }
            soft ??= new();
            soft.Fill(this, panel.clipArea, panel.clipSoftness);
            if (soft.verts.size > 0)
                drawCall.Set(soft.verts, soft.uvs, soft.cols);
        }
    }
}

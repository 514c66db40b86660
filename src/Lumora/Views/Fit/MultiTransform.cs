namespace Ext.Kiln3D.UI.Multiple;

/// <summary>An element that can stand in several places.</summary>
public sealed class MultiTransform : MultiApplicable
{
    /// <summary>Place, size and scale, kept apart from any element.</summary>
    public sealed class TransformData
    {
        public Vector3 position, scale = Vector3.One;
        public Quaternion rotation = Quaternion.Identity;
        public Vector2 sizeDelta, pivot = new(0.5f), anchorMin, anchorMax;

        public TransformData(Node? node)
        {
            if (node.IsAlive())
                Setup(node);
        }

        public void Setup(Node node)
        {
            (position, scale, rotation) = (node.LocalPosition, node.LocalScale, node.LocalRotation);
            if (node is CanvasNode rect)
                (sizeDelta, pivot, anchorMin, anchorMax) = (rect.SizeDelta, rect.Pivot, rect.AnchorMin, rect.AnchorMax);
        }

        public void Apply(Node node)
        {
            // Before the position, which counts from them.
            if (node is CanvasNode rect)
                (rect.SizeDelta, rect.Pivot, rect.AnchorMin, rect.AnchorMax) = (sizeDelta, pivot, anchorMin, anchorMax);
            (node.LocalPosition, node.LocalScale, node.LocalRotation) = (position, scale, rotation);
        }
    }

    /// <summary>Elements beside this one that stand, unseen, where it can go.</summary>
    public Node[] places = [];

    public TransformData[] Transforms
    {
        get => field ??= [.. places.Select(static it => new TransformData(it))];
        set;
    }

    public TransformData? GetTransform(int index) => index >= 0 && index < Transforms.Length ? Transforms[index] : null;

    public override bool Apply(int index)
    {
        GetTransform(index)?.Apply(Node);
        return GetTransform(index) is not null;
    }
}

/*
 * Changes the scale, position or size of scene nodes one axis or several at a time, and gives the
 * same kind of scaling for bare vectors. The multiplying and setting node methods read the whole
 * vector, build a changed one and assign it back once, so the property's setter runs a single time
 * per call. Multipliers pass 1 for an axis they leave alone, and setters copy the old value
 * through a with expression. The vector methods at the end touch no node and only return a result.
 */
namespace Ext.Kiln3D;

// Changes of single coordinates: the others keep their values.
public static partial class KilnExtension
{
    /// <summary>
    /// The factor applies to the present scale, so calls add up: 2 twice gives 4. After a factor of
    /// 0 no later multiplication brings the scale back.
    /// </summary>
    public static void MultiplyLocalScale(this Node node, float by) => node.LocalScale *= by;
    /// <summary>
    /// Works axis by axis: a scale of (2, 3, 4) times (1, 2, 0.5) becomes (2, 6, 2).
    /// </summary>
    public static void MultiplyLocalScale(this Node node, Vector3 by) => node.LocalScale *= by;
    public static void MultiplyLocalScale(this Node node, float x, float y, float z) => node.LocalScale *= new Vector3(x, y, z);
    public static void MultiplyLocalScaleX(this Node node, float x) => node.LocalScale *= new Vector3(x, 1, 1);
    public static void MultiplyLocalScaleY(this Node node, float y) => node.LocalScale *= new Vector3(1, y, 1);
    public static void MultiplyLocalScaleZ(this Node node, float z) => node.LocalScale *= new Vector3(1, 1, z);
    public static void MultiplyLocalScaleXY(this Node node, float x, float y) => node.LocalScale *= new Vector3(x, y, 1);
    public static void MultiplyLocalScaleYZ(this Node node, float y, float z) => node.LocalScale *= new Vector3(1, y, z);
    public static void MultiplyLocalScaleXZ(this Node node, float x, float z) => node.LocalScale *= new Vector3(x, 1, z);

    /// <summary>
    /// Scales the distance from the local origin: a node at (4, 2, 0) times 0.5 lands at (2, 1, 0),
    /// and one at the origin stays put. The node's own scale is not touched.
    /// </summary>
    public static void MultiplyLocalPosition(this Node node, float by) => node.LocalPosition *= by;
    public static void MultiplyLocalPosition(this Node node, Vector3 by) => node.LocalPosition *= by;
    public static void MultiplyLocalPosition(this Node node, float x, float y, float z) => node.LocalPosition *= new Vector3(x, y, z);
    public static void MultiplyLocalPositionX(this Node node, float x) => node.LocalPosition *= new Vector3(x, 1, 1);
    /// <summary>
    /// HideTransform hides a node by adding 1,100,000 to this Y, and ShowTransform takes off that
    /// same unscaled amount. Multiply Y only while the node is shown, or it comes back in the wrong
    /// place.
    /// </summary>
    public static void MultiplyLocalPositionY(this Node node, float y) => node.LocalPosition *= new Vector3(1, y, 1);
    public static void MultiplyLocalPositionZ(this Node node, float z) => node.LocalPosition *= new Vector3(1, 1, z);
    public static void MultiplyLocalPositionXY(this Node node, float x, float y) => node.LocalPosition *= new Vector3(x, y, 1);
    public static void MultiplyLocalPositionYZ(this Node node, float y, float z) => node.LocalPosition *= new Vector3(1, y, z);
    public static void MultiplyLocalPositionXZ(this Node node, float x, float z) => node.LocalPosition *= new Vector3(x, 1, z);

    /// <summary>
    /// Here the centre of the scaling is the world's origin, so the result depends on where the
    /// node stands in the world and not on its offset within its parent.
    /// </summary>
    public static void MultiplyWorldPosition(this Node node, float by) => node.WorldPosition *= by;
    public static void MultiplyWorldPosition(this Node node, Vector3 by) => node.WorldPosition *= by;
    public static void MultiplyWorldPosition(this Node node, float x, float y, float z) => node.WorldPosition *= new Vector3(x, y, z);
    public static void MultiplyWorldPositionX(this Node node, float x) => node.WorldPosition *= new Vector3(x, 1, 1);
    public static void MultiplyWorldPositionY(this Node node, float y) => node.WorldPosition *= new Vector3(1, y, 1);
    public static void MultiplyWorldPositionZ(this Node node, float z) => node.WorldPosition *= new Vector3(1, 1, z);
    public static void MultiplyWorldPositionXY(this Node node, float x, float y) => node.WorldPosition *= new Vector3(x, y, 1);
    public static void MultiplyWorldPositionYZ(this Node node, float y, float z) => node.WorldPosition *= new Vector3(1, y, z);
    public static void MultiplyWorldPositionXZ(this Node node, float x, float z) => node.WorldPosition *= new Vector3(x, 1, z);

    public static void SetWorldPositionX(this Node node, float x) => node.WorldPosition = node.WorldPosition with { X = x };
    public static void SetWorldPositionY(this Node node, float y) => node.WorldPosition = node.WorldPosition with { Y = y };
    public static void SetWorldPositionZ(this Node node, float z) => node.WorldPosition = node.WorldPosition with { Z = z };
    /// <summary>
    /// Both axes go in with one assignment, so the node never stands at a half-changed place, as it
    /// would between a call for X and a call for Y.
    /// </summary>
    public static void SetWorldPositionXY(this Node node, float x, float y) => node.WorldPosition = node.WorldPosition with { X = x, Y = y };
    public static void SetWorldPositionYZ(this Node node, float y, float z) => node.WorldPosition = node.WorldPosition with { Y = y, Z = z };
    public static void SetWorldPositionXZ(this Node node, float x, float z) => node.WorldPosition = node.WorldPosition with { X = x, Z = z };

    public static void SetLocalPositionX(this Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    /// <summary>
    /// On a node hidden by HideTransform this replaces the hiding offset together with the place,
    /// while setting X or Z leaves the offset in. For HideTransformVer2 the offset sits in X
    /// instead.
    /// </summary>
    public static void SetLocalPositionY(this Node node, float y) => node.LocalPosition = node.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this Node node, float z) => node.LocalPosition = node.LocalPosition with { Z = z };
    public static void SetLocalPositionXY(this Node node, float x, float y) => node.LocalPosition = node.LocalPosition with { X = x, Y = y };
    public static void SetLocalPositionYZ(this Node node, float y, float z) => node.LocalPosition = node.LocalPosition with { Y = y, Z = z };
    public static void SetLocalPositionXZ(this Node node, float x, float z) => node.LocalPosition = node.LocalPosition with { X = x, Z = z };

    // On a canvas the position counts from the anchors.
    public static void SetLocalPositionX(this CanvasNode node, float x) => SetAnchoredPositionX(node, x);
    /// <summary>
    /// The compiler chooses between this and the Node overload by the declared type of the
    /// receiver, not by the object found at run time.
    /// </summary>
    public static void SetLocalPositionY(this CanvasNode node, float y) => SetAnchoredPositionY(node, y);
    public static void SetLocalPositionXY(this CanvasNode node, float x, float y) => SetAnchoredPositionXY(node, x, y);
    public static void SetAnchoredPositionX(this CanvasNode node, float x) => node.AnchoredPosition = node.AnchoredPosition with { X = x };
    public static void SetAnchoredPositionY(this CanvasNode node, float y) => node.AnchoredPosition = node.AnchoredPosition with { Y = y };
    /// <summary>
    /// Replaces both coordinates, so the old value need not be read first.
    /// </summary>
    public static void SetAnchoredPositionXY(this CanvasNode node, float x, float y) => node.AnchoredPosition = new(x, y);
    /// <summary>
    /// Writes the canvas node's size delta and leaves its scale alone, unlike SetWidth, which
    /// stores the width in the scale.
    /// </summary>
    public static void SetSizeDeltaWidth(this CanvasNode node, float x) => node.SizeDelta = node.SizeDelta with { X = x };
    public static void SetSizeDeltaHeight(this CanvasNode node, float y) => node.SizeDelta = node.SizeDelta with { Y = y };

    /// <summary>Uses the scale as a size, for nodes whose content is one unit wide and high; they are flat.</summary>
    public static void SetSize(this Node? node, Vector2 size)
    {
        // A missing or destroyed node is passed over silently. For a living one the former Z scale
        // is lost, since 0 takes its place.
        if (node.IsAlive())
            node.LocalScale = new(size, 0);
    }

    /// <summary>
    /// Takes the height from the present Y scale: width 8 on a scale of (3, 5, 1) gives (8, 5, 0).
    /// For a null node the 0 only completes the argument, as SetSize then does nothing.
    /// </summary>
    public static void SetWidth(this Node? node, float width) => SetSize(node, new(width, node?.LocalScale.Y ?? 0));
    public static void SetHeight(this Node? node, float height) => SetSize(node, new(node?.LocalScale.X ?? 0, height));

    /// <summary>
    /// Returns a changed copy, so the caller must use the result: (2, 3) with x = 4 gives (8, 3),
    /// and the vector passed in keeps its value.
    /// </summary>
    public static Vector2 ScaleX(this Vector2 it, float x) => it with { X = it.X * x };
    public static Vector2 ScaleY(this Vector2 it, float y) => it with { Y = it.Y * y };
    public static Vector2 ScaleXY(this Vector2 it, float x, float y) => it * new Vector2(x, y);
    public static Vector3 ScaleX(this Vector3 it, float x) => it with { X = it.X * x };
    public static Vector3 ScaleY(this Vector3 it, float y) => it with { Y = it.Y * y };
    public static Vector3 ScaleZ(this Vector3 it, float z) => it with { Z = it.Z * z };
    /// <summary>
    /// The 1 carries Z through unchanged.
    /// </summary>
    public static Vector3 ScaleXY(this Vector3 it, float x, float y) => it * new Vector3(x, y, 1);
    public static Vector3 ScaleYZ(this Vector3 it, float y, float z) => it * new Vector3(1, y, z);
    public static Vector3 ScaleXZ(this Vector3 it, float x, float z) => it * new Vector3(x, 1, z);
    public static Vector3 ScaleXYZ(this Vector3 it, float x, float y, float z) => it * new Vector3(x, y, z);
}

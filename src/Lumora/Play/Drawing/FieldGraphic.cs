namespace Lumora;

/// <summary>
/// Draws what it likes with one picture, in units of the play field. Quads are written where they shall be; the node's
/// own size has no meaning.
/// </summary>
public abstract class FieldGraphic : UISprite
{
    protected sealed override void OnApplyTransform(UIGeometry geometry, in Matrix4x4 worldToPanel) =>
        geometry.ApplyTransform(Node.LocalToWorld * worldToPanel);
}

using System.Numerics;

namespace Kiln;

/// <summary>
/// Shows meshes on the screen, farthest (highest z) first. It looks along z from its object's place, whose scale does
/// not matter, and covers what lies behind it only where it draws.
/// </summary>
public sealed class Camera : ScreenLayer
{
    /// <summary>Half the height of what it sees, in world units.</summary>
    public float Size = ScreenInfo.Height / 2f;

    /// <summary>One bit for each <see cref="SceneObject.Layer"/> that it draws.</summary>
    public int CullingMask = -1;

    /// <summary>From world space to logical pixels round the middle of the screen.</summary>
    private Matrix4x4 ToScreen
        => Matrix4x4.CreateTranslation(-Node.WorldPosition)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.WorldRotation))
            * Matrix4x4.CreateScale(ScreenInfo.Height / 2f / Size);

    /// <summary>The place of a world point in logical pixels from the lower left corner, as touches have them; z is the distance.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        Vector3 seen = Vector3.Transform(world, ToScreen);
        return new(ScreenInfo.FromWorld(new(seen.X, seen.Y)), seen.Z * Size / (ScreenInfo.Height / 2f));
    }

    /// <summary>The way back: z is the distance from the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        Vector2 seen = ScreenInfo.ToWorld(new(screen.X, screen.Y)) * (Size / (ScreenInfo.Height / 2f));
        return Node.WorldPosition + Vector3.Transform(new(seen, screen.Z), Node.WorldRotation);
    }

    protected internal override void Draw(Painter painter)
    {
        MeshDrawer.SortByDepth();
        painter.PushClip(Painter.ToWindow(painter.Clip), reachesWindow: true);
        Matrix4x4 toScreen = ToScreen;
        foreach (MeshDrawer drawer in MeshDrawer.Running)
            if ((CullingMask & 1 << drawer.Object.Layer) != 0)
                drawer.Draw(painter, toScreen);
        painter.PopClip();
    }
}

/*
 * Selects the corner alpha MeshDrawer writes after premultiplying: kept for Alpha, zero for
 * Additive.
 */
namespace Kiln;

public enum Blend
{
    Alpha,
    Additive,
}

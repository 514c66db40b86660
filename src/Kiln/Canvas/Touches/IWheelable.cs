using System.Numerics;

namespace Kiln;

public interface IWheelable : ITouchable
{
    /// <param name="notches">Up and to the right.</param>
    void OnWheel(Vector2 notches);
}

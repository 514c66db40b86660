namespace Kiln;

/// <summary>For the mouse alone.</summary>
public interface IHoverable : ITouchable
{
    void OnPointerEnter();

    void OnPointerExit();
}

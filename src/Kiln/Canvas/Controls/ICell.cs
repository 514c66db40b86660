namespace Kiln;

/// <summary>A component on the cell of a list: it shows one item after the other, as the list scrolls.</summary>
public interface ICell<in T>
{
    void Show(T item);
}

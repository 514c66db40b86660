namespace Lumora;

/// <summary>The area of a button whose touches the game reads itself.</summary>
public class UIButtonCode : Component
{
    /// <summary>The area is read anew whenever the object is switched on.</summary>
    public bool isDynamic;

    /// <summary>In units of the parent.</summary>
    public Rect rect { get; set; }

    public Node cachedTrans => Node;

    public TouchBox? buttonCollider
    {
        get;
        set
        {
            field = value;
            if (value is null)
                return;
            Vector2 size = (value.size * Node.LocalScale).xy(), middle = (Node.LocalPosition + value.center * Node.LocalScale).xy();
            rect = new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Moves the area: x is its left edge, y its upper one.</summary>
    public void SetRect(float x, float y) => rect = rect with { X = x, Y = y - rect.Height };

    protected override void OnEnable()
    {
        if (isDynamic || buttonCollider is null)
            buttonCollider = Object.Get<TouchBox>();
    }
}

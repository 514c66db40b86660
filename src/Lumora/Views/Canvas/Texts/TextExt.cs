namespace Ext.Kiln3D.UI;

/// <summary>A label in one line that ends with dots where its rectangle does.</summary>
public sealed class TextExt : Text
{
    public TextExt() => showLimit = true;

    public bool showLimit
    {
        get;
        set
        {
            field = value;
            (Wrap, MaxLines) = value ? (false, 1) : (true, 0);
        }
    }
}

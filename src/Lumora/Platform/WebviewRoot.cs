namespace Lumora;

/// <summary>The host of the web view.</summary>
public sealed class WebviewRoot : Component
{
    public bool IsShow => false;

    public bool CanGoBack => false;

    public void Back() { }

    public void Hide() { }
}

namespace Lumora;

/// <summary>The guide's pages in a row, with a tab for each topic.</summary>
public sealed class HelpView : SceneView
{
    public enum EVENT
    {
        /// <summary>The argument is the tab's index.</summary>
        Select,
    }

    private const float SecondsOfPage = 600;

    public SceneObject[] tabs = [];
    public Carousel pages = null!;

    public void Show(List<GuidePage> shown) => pages.Show(shown, SecondsOfPage);

    // Called by the layout.

    private void OnTab(int index) => DoEvent(EVENT.Select, index);

    private void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);
}

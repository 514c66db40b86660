using System.Globalization;

namespace Lumora;

/// <summary>Says how much is new, up to 99, and is not seen while nothing is.</summary>
public sealed class Badge : Component
{
    private const int Most = 99;

    /// <summary>What comes and goes; the badge itself where the layout names nothing.</summary>
    public SceneObject[] marks = [];

    public Text[] counts = [];

    public void Show(int count)
    {
        foreach (Text text in counts)
            text.Value = count > Most ? "99+" : count.ToString(CultureInfo.InvariantCulture);
        foreach (SceneObject mark in marks.Length > 0 ? marks : [Object])
            mark.SetActive(count > 0);
    }
}

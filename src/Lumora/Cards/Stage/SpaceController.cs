namespace Lumora;

/// <summary>A place that looks different with the hours of the day.</summary>
public sealed class SpaceController : Component
{
    /// <summary>Its looks, and the hour from which on each is seen.</summary>
    public SceneObject[] spaces = [];
    public int[] startHours = [];

    /// <summary>Brings in another look while somebody watches.</summary>
    public AnimationPlayer spaceAnim = null!;

    private int shown = -1;

    /// <summary>Before the first hour it is still that of the evening before.</summary>
    internal static int IndexAt(int hour, ReadOnlySpan<int> startHours)
    {
        int index = startHours.Length - 1;
        for (int i = 0; i < startHours.Length; i++)
            if (startHours[i] <= hour)
                index = i;
        return index;
    }

    protected override void Update()
    {
        int now = IndexAt(Clock.LocalNow.Hour, startHours);
        if (now == shown)
            return;
        if (shown >= 0)
            spaceAnim.Play();
        shown = now;
        for (int i = 0; i < spaces.Length; i++)
            spaces[i].SetActive(i == shown);
    }
}

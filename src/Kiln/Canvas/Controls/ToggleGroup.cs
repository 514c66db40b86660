using System.Numerics;

namespace Kiln;

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : Component
{
    private const float MarkerSeconds = 0.2f;

    private readonly List<Toggle> toggles = [];

    /// <summary>A press on the toggle that is on may switch it off.</summary>
    public bool AllowsNone;

    /// <summary>Lies over the toggle that is on and glides to the next one, as tabs have it.</summary>
    public CanvasNode? Marker;

    /// <summary>
    /// What a choice calls: a method of a component on this object or above. It takes nothing, or the index of the toggle
    /// that is on now, in the order of the layout; -1 when none is.
    /// </summary>
    public string Change = "";

    private LayoutCall? call;
    private Toggle? marked;
    private Rect glideFrom;
    private double glideBegan;

    public event Action<int>? Changed;

    /// <summary>The toggle that is on.</summary>
    public Toggle? Chosen => toggles.Find(static it => it.IsOn);

    /// <summary>Its place in the layout, -1 for none. Setting it does what a press does.</summary>
    public int ChosenIndex
    {
        get => Chosen is { } chosen ? InOrder.IndexOf(chosen) : -1;
        set
        {
            if (value < 0)
                SetAllOff();
            else
                InOrder[value].IsOn = true;
        }
    }

    // Hidden ones count too, or the same tab would have another number tomorrow.
    private List<Toggle> InOrder =>
        Object.GetAllInChildren<Toggle>(includeInactive: true).FindAll(it => (it.Group ?? it.Object.GetInParents<ToggleGroup>()) == this);

    /// <summary>Running toggles register themselves.</summary>
    public void Register(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    public void Unregister(Toggle toggle) => toggles.Remove(toggle);

    public void SetAllOff()
    {
        for (int i = toggles.Count - 1; i >= 0; i--)
            toggles[i].IsOn = false;
    }

    internal void Choose(Toggle chosen)
    {
        for (int i = toggles.Count - 1; i >= 0; i--)
            if (i < toggles.Count && toggles[i] != chosen)
                toggles[i].IsOn = false;
    }

    /// <summary>A toggle was switched: tells of the choice, and not of the one that had to go for it.</summary>
    internal void Tell(Toggle switched)
    {
        if (!switched.IsOn && Chosen is not null)
            return;
        int index = ChosenIndex;
        Changed?.Invoke(index);
        call?.Invoke(this, index);
    }

    protected internal override void Awake()
    {
        call = LayoutCall.Find(this, Change, typeof(int));
        if (Marker.IsAlive())
            Marker.Object.GetOrAdd<LayoutElement>().Ignored = true;
    }

    /// <summary>Called when the toggles have their places.</summary>
    internal void MoveMarker()
    {
        if (!Marker.IsAlive())
            return;
        Toggle? chosen = Chosen;
        Marker.Object.SetActive(chosen is not null);
        if (chosen is null)
        {
            marked = null;
            return;
        }
        if (chosen != marked)
        {
            glideFrom = PlaceOf(Marker);
            glideBegan = marked is null ? double.MinValue : Clock.RealTime;
            marked = chosen;
        }
        float left = 1 - (float)Math.Clamp((Clock.RealTime - glideBegan) / MarkerSeconds, 0, 1);
        Rect to = PlaceOf(chosen.CanvasNode!);
        Vector2 corner = Vector2.Lerp(to.Min, glideFrom.Min, left * left), size = Vector2.Lerp(to.Size, glideFrom.Size, left * left);
        Marker.SetSize(size);
        Marker.LocalPosition = new(corner + size * Marker.Pivot, 0);
    }

    /// <summary>A rectangle in the space of the group's object.</summary>
    private Rect PlaceOf(CanvasNode node)
    {
        Vector3 low = Node.ToLocal(node.ToWorld(new(node.Rect.Min, 0)));
        return new(low.X, low.Y, node.Size.X, node.Size.Y);
    }
}

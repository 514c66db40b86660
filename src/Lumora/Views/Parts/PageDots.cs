/*
 * Keeps a pool of cloned dots that grows with the largest count and hides the surplus; Show sets
 * page and start time, and Update moves widths and alphas towards them.
 */
namespace Lumora;

/// <summary>A dot for each page; that of the present one is wide. The game calls <c>dots.Show(page, count)</c>.</summary>
public sealed class PageDots : Component
{
    private const float Wide = 32, Seconds = 0.2f;

    /// <summary>Copied for each page.</summary>
    public Box dot = null!;

    private readonly List<Box> dots = [];
    private float small;
    private int page;
    /// <summary>
    /// When the turn began. double.MinValue counts as long over, so sizes are final at once;
    /// double.MaxValue means at rest, and Update does nothing.
    /// </summary>
    private double turned = double.MinValue;

    public void Show(int page, int count)
    {
        while (dots.Count < count)
        {
            dots.Add(dot.Object.Clone(Node).Get<Box>()!);
            small = dot.CanvasNode!.Size.X;
        }
        for (int i = 0; i < dots.Count; i++)
            dots[i].Object.SetActive(i < count && count > 1);
        if (page != this.page)
            turned = Clock.RealTime;
        this.page = page;
        Update();
    }

    protected override void Update()
    {
        if (turned == double.MaxValue)
            return;
        float share = Math.Clamp((float)(Clock.RealTime - turned) / Seconds, 0, 1);
        for (int i = 0; i < dots.Count; i++)
        {
            // Read back from the width, 0 for small and 1 for wide, so a turn that interrupts
            // another goes on from the size reached.
            float target = i == page ? 1 : 0, now = (dots[i].CanvasNode!.Size.X - small) / (Wide - small);
            now += (target - now) * share;
            dots[i].CanvasNode!.SetSize(new(small + (Wide - small) * now, small));
            dots[i].SetAlpha(0.35f + 0.65f * now);
        }
        if (share >= 1)
            turned = double.MaxValue;
    }
}

using System.Collections;

namespace Lumora;

/// <summary>What is counted flies from its popup to its counter in the bar, where that is on the screen.</summary>
public sealed class RewardFlight : Component
{
    private const float Seconds = 0.35f, LastScale = 0.2f;

    /// <param name="kind">Some have no counter, and stay where they are.</param>
    /// <param name="from">Where it was seen.</param>
    internal static void Start(RewardPopup.TYPE kind, Vector3 from)
    {
        if (TopViewControl.Instance?.topView.CounterOf(kind) is not { } counter || PopupRoot.Instance?.ForemostCanvasTrans is not { } layer)
            return;
        RewardFlight flight = Layouts.Create("Rewards/Flight", layer)!.Get<RewardFlight>()!;
        flight.StartTask(flight.Fly(from, counter.GetInChildren<Image>(includeInactive: true)!));
    }

    private IEnumerator Fly(Vector3 from, Image counter)
    {
        Object.Get<Image>()!.Sprite = counter.Sprite;
        Node.WorldPosition = from;
        // The bar comes back when the last popup has gone.
        yield return Until.NextFrame;
        double began = Clock.RealTime;
        for (float share = 0; share < 1 && counter.Object.ActiveInHierarchy;)
        {
            share = Elapsed.RealTime(began, Seconds);
            float way = Ease.In.At(share);
            Node.WorldPosition = Vector3.Lerp(from, counter.Node.WorldPosition, way);
            Node.LocalScale = new(1 + ((LastScale - 1) * way));
            yield return Until.NextFrame;
        }
        Object.Destroy();
    }
}

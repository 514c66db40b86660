using System.Collections;

namespace Lumora;

// Shows what was given, kind by kind, and tells its owner at the end.
public static partial class ProvideControl
{
    /// <summary>The player wants to use what came; whoever opened the road is told.</summary>
    private static bool isUsing;

    private static Action<bool>? Callback;

    /// <summary>Has one kind shown, or all of them. Several may be lined up before the road opens.</summary>
    public static void AddParams(Param p)
    {
        if (p.type != TYPE.All)
            ViewQueue.Enqueue(p);
        else
            for (TYPE kind = TYPE.Card; kind < TYPE.All; kind++)
                ViewQueue.Enqueue(p.As(kind));
    }

    /// <param name="p">What is shown after all that was lined up, and in which words.</param>
    /// <param name="callback">Runs after the last popup; told whether the player went on to use what came.</param>
    /// <param name="tag">The one with which the rewards were added.</param>
    public static void Open(Param p, Action<bool>? callback, string? tag)
    {
        AddParams(p);
        Open(callback, tag);
    }

    public static void Open(Action<bool>? callback, string? tag)
    {
        (Callback, isUsing) = (callback, false);
        Flow.Run<bool>(road => Show(road, ViewQueue, FindProvide(KeyOf(tag)), tag ?? ""), callback);
    }

    private static IEnumerator Show(Flow<bool> road, Queue<Param> queue, Provide? provide, string tag)
    {
        if (Client.isNewMessage)
        {
            yield return LoadingIndicator.While(Flow.Of<int>(done => MessageControl.GetMessageList(true, done)));
        }
        if (provide is null && Client.exceedMaxCardInventory)
            yield return ShowInventoryFull();
        List<Counted> counted = provide is null ? []
            : [.. queue.Select(it => CountedOf(provide, it)).OfType<Counted>().Where(static it => it.Goods.Quantity > 0)];
        while (provide is not null && queue.TryDequeue(out Param? info))
        {
            // Each on its own: whatever goes wrong with one kind, the others are shown and credited.
            IEnumerator steps = CountedOf(provide, info) is null ? Show(provide, info, tag) : OpenCounted(info, counted);
            if (CoroutineTaskManager.AddTask(steps) is { IsDone: false } kind)
                yield return kind;
        }
        if (provide is not null && DuplicateRewardQuantity > 0)
        {
            yield return ViewControl.OpenDuplicateRewardSupPopup();
            UserControl.FreeDiamond += DuplicateRewardQuantity;
            ForgetDuplicates();
        }
        road.End(isUsing);
    }

    private static Flow<bool> ShowInventoryFull()
    {
        Flow<bool> notice = new(static _ => MessageControl.IsNewInventoryFullMessage = false);
        ViewControl.OpenInventoryFullPopup(() => notice.End(true));
        return notice;
    }
}

using System.Collections;

namespace Lumora;

/// <summary>Rows leave a list, and the others close up.</summary>
public static class ClosingRows
{
    private const int RowsInSight = 4;
    private const float CloseSeconds = 0.2f, SecondsBetween = 0.04f;

    /// <summary>One after the other; those out of sight go with the last of them. The list is to be shown anew after it.</summary>
    /// <param name="list">Still has all rows.</param>
    /// <param name="isLeaving">Tells of each index whether its row goes.</param>
    public static IEnumerator CloseRows(this RecyclingList list, Func<int, bool> isLeaving)
    {
        int order = 0;
        double[] starts = [.. Enumerable.Range(0, list.Count)
            .Select(i => !isLeaving(i) ? double.MaxValue : i < list.FirstIndex ? 0 : Math.Min(order++, RowsInSight) * SecondsBetween)];
        double end = starts.Where(static it => it < double.MaxValue).Select(static it => it + CloseSeconds).DefaultIfEmpty().Max();
        double began = Clock.RealTime, time = 0;
        Func<int, float>? before = list.Share;
        Func<int, float> share = i => Math.Min(before?.Invoke(i) ?? 1, 1 - Ease.Out.At((float)Math.Clamp((time - starts[i]) / CloseSeconds, 0, 1)));
        list.Share = share;
        // Others may begin to close meanwhile, or other rows be shown.
        while (time < end && list.Share == share)
        {
            time = Clock.RealTime - began;
            list.SetCount(list.Count);
            yield return Until.NextFrame;
        }
    }
}

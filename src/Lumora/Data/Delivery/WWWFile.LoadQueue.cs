/*
 * Shares a limited number of workers among the waiting loads. Add files a load by its order and
 * starts a worker if a slot is free; each worker takes loads from the end of the list until none
 * wait, then gives up its slot. Solo loads skip both list and slots but still count as running.
 */
using System.Collections;

namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>The loads that wait, and the few that are under way.</summary>
    private sealed class LoadQueue
    {
        private const int LoadSlotCapacity = 8;

        // The last one is the next.
        private readonly List<LoadInfo> waiting = [];
        private readonly List<LoadInfo> running = [];
        private int workers;

        public int Count => waiting.Count + running.Count;

        public void Add(LoadInfo load, ORDER order)
        {
            if (order == ORDER.Solo)
            {
                FrameTasks.Start(Run(load).GetEnumerator());
                return;
            }
            // With B, A waiting, A is next; a Default C makes it C, B, A, and a Foremost D then
            // goes behind A and runs first.
            waiting.Insert(order == ORDER.Foremost ? waiting.Count : 0, load);
            if (workers == LoadSlotCapacity)
                return;
            workers++;
            FrameTasks.Start(Work());
        }

        public void Stop()
        {
            foreach (LoadInfo load in waiting.Concat(running))
                load.Result.Cancel(isValueCancel: false);
            // Running loads stay listed until their own iterators end, while idle workers find
            // nothing more to take.
            waiting.Clear();
        }

        private IEnumerator Work()
        {
            try
            {
                while (waiting.Count > 0)
                {
                    // Taken off before the first wait, so no other worker can pick it too.
                    LoadInfo next = waiting[^1];
                    waiting.RemoveAt(waiting.Count - 1);
                    // A list that is scrolled quickly gives up many of them before their turn.
                    if (next.Result.Value.IsCanceled)
                        continue;
                    foreach (object? wait in Run(next))
                        yield return wait;
                    if (waiting.Count > 0)
                        yield return Until.NextFrame;
                }
            }
            finally
            {
                // Also when all tasks are stopped: others will come.
                workers--;
            }
        }

        private IEnumerable Run(LoadInfo load)
        {
            running.Add(load);
            try
            {
                foreach (object? wait in load.Run())
                    yield return wait;
            }
            finally
            {
                running.Remove(load);
            }
        }
    }
}

/// <summary>Hands out cancellation signals of which only the newest of each name stays valid. Callable from any thread.</summary>
public static class SingleTaskHelper
{
    private static readonly Dictionary<string, float> SingleTaskSync = [];

    public static CancellableSignal GenerateSignal(string taskName, CancellableSignal.BooleanFunction? funcAdditional)
    {
        float stamp = (float)Clock.RealTime;
        lock (SingleTaskSync)
            SingleTaskSync[taskName] = stamp;
        return new CancellableSignal(IsOutdated, "", 2);

        bool IsOutdated()
        {
            if (funcAdditional?.Invoke() ?? false)
                return true;
            lock (SingleTaskSync)
                return !SingleTaskSync.TryGetValue(taskName, out float newest) || newest != stamp;
        }
    }

    /// <summary>Cancels every signal of that name; false when there was none.</summary>
    public static bool Cancel(string taskName)
    {
        lock (SingleTaskSync)
            return SingleTaskSync.Remove(taskName);
    }

    public static void CancelAll()
    {
        lock (SingleTaskSync)
            SingleTaskSync.Clear();
    }
}

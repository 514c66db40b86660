/*
 * Finds the marked methods of its own assembly by reflection, lets each set up its case, and times
 * the step it returns. Control goes from the filter on the name to one measurement after another,
 * each between two engine resets. Warm-up steps run before the counting starts, and the rest
 * before a step stays outside its time.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;

namespace Lumora.Bench;

/// <summary>Runs every method marked with <see cref="BenchCaseAttribute"/> and prints one line for each.</summary>
public static class BenchRunner
{
    /// <param name="word">Only cases whose name contains it; empty for all.</param>
    public static void Run(string word)
    {
        Log.ConsoleLevel = LogLevel.Error;
        Console.WriteLine($"{"case",-48} {"median ms",10} {"p99 ms",10} {"bytes a step",13}");
        foreach ((BenchCaseAttribute about, MethodInfo method) in Cases())
            if (about.Name.Contains(word, StringComparison.OrdinalIgnoreCase))
                Measure(about, method);
    }

    private static IEnumerable<(BenchCaseAttribute, MethodInfo)> Cases() =>
        from type in typeof(BenchRunner).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        let about = method.GetCustomAttribute<BenchCaseAttribute>()
        where about is not null
        orderby about.Name
        select (about, method);

    private static void Measure(BenchCaseAttribute about, MethodInfo method)
    {
        Engine.Reset();
        // The setup runs here, untimed. A marked method with another signature throws here and
        // ends the whole run.
        Action step = method.CreateDelegate<Func<Action>>()();
        for (int i = 0; i < about.WarmUp; i++)
        {
            Thread.Sleep(about.RestMs);
            step();
        }
        GC.Collect();

        // Allocated before the byte count begins, so the array is not charged to the case.
        double[] times = new double[about.Steps];
        // Counts this thread only; what a step allocates on other threads does not show.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times.Length; i++)
        {
            Thread.Sleep(about.RestMs);
            long begin = Stopwatch.GetTimestamp();
            step();
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        // Sorted, the array gives percentiles by index: 600 steps read entries 300 and 594, while
        // 60 steps read 30 and 59, the slowest.
        Array.Sort(times);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{about.Name,-48} {times[times.Length / 2],10:0.000} {times[times.Length * 99 / 100],10:0.000} {bytes / times.Length,13:0}"));
        Engine.Reset();
    }
}

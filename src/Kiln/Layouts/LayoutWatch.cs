/*
 * Follows saved files and renews what is on screen from them. Layouts.Create records each build
 * through Note; a watcher event passes through Notice, waits 50 milliseconds, and then Redraw has
 * the file read again and updates each recorded build whose plan used it. Start has to come before
 * the builds that are to be followed, since Note keeps nothing without a watcher.
 */
using System.Collections.Concurrent;

namespace Kiln;

/// <summary>Shows a layout or style file as it is saved: what was built from it changes in place.</summary>
public static class LayoutWatch
{
    private sealed class Shown(string path, LayoutPlan plan, SceneObject[] objects)
    {
        public string Path { get; } = path;
        public LayoutPlan Plan { get; set; } = plan;
        public SceneObject[] Objects { get; set; } = objects;
    }

    private static readonly List<Shown> All = [];
    /// <summary>
    /// The files whose wait is running; the keys alone matter. Watcher events come on other
    /// threads, hence the concurrent type.
    /// </summary>
    private static readonly ConcurrentDictionary<string, bool> Saved = new();
    private static FileSystemWatcher? watcher;

    /// <summary>From now on saved files show at once.</summary>
    public static void Start()
    {
        if (watcher is not null || !Directory.Exists(AppFolders.Assets))
            return;
        watcher = new(AppFolders.Assets, "*.xml") { IncludeSubdirectories = true };
        watcher.Changed += static (_, change) => Notice(change.Name);
        watcher.Created += static (_, change) => Notice(change.Name);
        watcher.Renamed += static (_, change) => Notice(change.Name);
        watcher.EnableRaisingEvents = true;
    }

    internal static void Note(string path, LayoutPlan plan, SceneObject[] objects)
    {
        if (watcher is null)
            return;
        All.RemoveAll(static it => !it.Objects[0].IsAlive());
        All.Add(new(path, plan, objects));
    }

    /// <summary>Editors write a file in several steps, so the first sign of a change only starts a short wait.</summary>
    private static void Notice(string? file)
    {
        if (file is null || !Saved.TryAdd(file.Replace('\\', '/'), true))
            return;
        Task.Delay(50).ContinueWith(_ => Background.Publish(() =>
        {
            // Taken out before the file is read, so a save during the reading starts a wait of its
            // own.
            Saved.TryRemove(file.Replace('\\', '/'), out bool _);
            Redraw(file.Replace('\\', '/'));
        }));
    }

    internal static void Redraw(string file)
    {
        if (!Layouts.ReadAgain(file))
            return;
        foreach (Shown shown in All.ToArray())
            if (shown.Objects[0].IsAlive() && shown.Plan.Files.Contains(file))
                Redraw(shown);
    }

    private static void Redraw(Shown shown)
    {
        LayoutPlan plan = Layouts.PlanOf(shown.Path);
        // With nothing to build, the old objects and their old plan stay together for the next
        // comparison.
        if (plan.Parts.Count == 0)
            return;
        if (plan.HasShapeOf(shown.Plan))
            plan.Change(shown.Objects, shown.Plan);
        else
        {
            SceneObject before = shown.Objects[0];
            // The place among the siblings is read while the old root still stands, and given to
            // the new one before the old one goes.
            int place = before.Node.SiblingIndex;
            shown.Objects = plan.Build(before.Node.Parent);
            shown.Objects[0].Node.SiblingIndex = place;
            before.DestroyNow();
        }
        shown.Plan = plan;
    }

    internal static void Reset()
    {
        watcher?.Dispose();
        watcher = null;
        All.Clear();
        Saved.Clear();
    }
}

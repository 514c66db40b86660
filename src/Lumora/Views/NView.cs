/*
 * Keeps two registries for a view: event handlers by number, and child views by tag. Events are
 * handled here, while the work on child views goes to ChildViews, which gets this view as the
 * owner. Enumerating the view walks its children without the deeper hierarchy.
 */
using System.Collections;

namespace com.vexmoor.project.app.view;

/// <summary>A view without showing and hiding: base of the play scene's view and its parts.</summary>
public class NView : Component, IEnumerable, IParentView<NView>
{
    [NotInLayout] private Node? CachedTransform_;

    public Dictionary<int, Action<int, object?>>? Events { get; set; }

    public Dictionary<string, LinkedList<NView>>? ViewMap { get; set; }

    /// <summary>
    /// Looks the node up again once the remembered one is no longer alive.
    /// </summary>
    public Node CachedTransform => CachedTransform_.IsAlive() ? CachedTransform_ : CachedTransform_ = Node;

    /// <summary>Binds the one handler of an event; a second one for the same event is refused.</summary>
    public void AddEvent(int key, Action<int, object?> handler) => (Events ??= []).Add(key, handler);

    /// <summary>
    /// An event without a handler passes silently. The handler is fetched before it runs, so it may
    /// remove its own event.
    /// </summary>
    public void DoEvent(int key, object? arg) => FindEvent(key)?.Invoke(key, arg);

    public Action<int, object?>? FindEvent(int key) => Events?.GetValueOrDefault(key);

    public bool RemoveEvent(int key)
    {
        bool removed = Events?.Remove(key) ?? false;
        // An empty table is dropped, and AddEvent creates a new one when needed; callers must
        // therefore expect null in Events.
        if (Events?.Count == 0)
            Events = null;
        return removed;
    }

    public void AddView(string tag, NView? view) => ChildViews.Add(this, tag, view);

    public void AddViews(string tag, IEnumerable<NView?> views) => ChildViews.AddAll(this, tag, views);

    public bool RemoveView(string tag, NView view) => ChildViews.Remove(this, tag, view);

    public bool RemoveViews(string tag) => ChildViews.RemoveTag(this, tag);

    public LinkedList<NView>? FindViews(string tag) => ChildViews.Find(this, tag);

    public IEnumerable Views(bool withHierarchy) => ChildViews.Walk(this, withHierarchy);

    /// <summary>
    /// Views of other types are skipped, not treated as errors.
    /// </summary>
    public IEnumerable<T> Views<T>(bool withHierarchy) => ChildViews.Walk(this, withHierarchy).OfType<T>();

    public IEnumerable<NView> ViewsByTag(string tag, bool withHierarchy) => ChildViews.WalkTag(this, tag, withHierarchy);

    public IEnumerable<T> ViewsByTag<T>(string tag, bool withHierarchy) => ViewsByTag(tag, withHierarchy).OfType<T>();

    public int UpdateRemovedViews(bool withHierarchy) => ChildViews.Sweep(this, withHierarchy);

    /// <summary>
    /// Asks just the views that can be waited for; with none of them in the walk the answer is
    /// true.
    /// </summary>
    public bool IsDoneHierarchy => Views<IWaitable>(true).All(static it => it.IsDone);

    public IEnumerator GetEnumerator() => Views(false).GetEnumerator();
}

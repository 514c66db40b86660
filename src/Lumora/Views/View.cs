using System.Collections;

namespace com.vexmoor.project.app.view;

public interface IAnimationEventListener
{
    void OnEventAnimation(string param);
}

public interface ViewListener
{
    void OnColor(Image image, Color baseColor, int index);
}

/// <summary>
/// Base of every screen, popup and overlay. A view never calls its controller: it raises numbered events, and
/// whoever drives the view has bound a handler for them.
/// </summary>
public class View : ManagedComponent, IEnumerable<View>, IParentView<View>, IAnimationEventListener
{
    private ViewListener? viewListener;
    private Action<Image, Color, int>? colorCallback;

    public Dictionary<string, LinkedList<View>>? ViewMap { get; set; }

    public Dictionary<int, Action<int, object?>>? Events { get; set; }

    /// <summary>Binds the one handler of an event; a second one for the same event is refused.</summary>
    public void BindEvent<T>(T key, Action<int, object?> handler) where T : notnull => (Events ??= []).Add(key.GetHashCode(), handler);

    public void DoEvent<T>(T key, object? arg) where T : notnull => FindEvent(key)?.Invoke(key.GetHashCode(), arg);

    public Action<int, object?>? FindEvent<T>(T key) where T : notnull => Events?.GetValueOrDefault(key.GetHashCode());

    public bool RemoveEvent<T>(T key) where T : notnull
    {
        bool removed = Events?.Remove(key.GetHashCode()) ?? false;
        if (Events?.Count == 0)
            Events = null;
        return removed;
    }

    public void AddView(string tag, View? view) => ChildViews.Add(this, tag, view);

    public void AddViews(string tag, IEnumerable<View?> views) => ChildViews.AddAll(this, tag, views);

    public bool RemoveView(string tag, View view) => ChildViews.Remove(this, tag, view);

    public bool RemoveViews(string tag) => ChildViews.RemoveTag(this, tag);

    public LinkedList<View>? FindViews(string tag) => ChildViews.Find(this, tag);

    public IEnumerable<View> Views(bool withHierarchy) => ChildViews.Walk(this, withHierarchy);

    public IEnumerable<T> Views<T>(bool withHierarchy) => Views(withHierarchy).OfType<T>();

    public IEnumerable<View> ViewsByTag(string tag, bool withHierarchy) => ChildViews.WalkTag(this, tag, withHierarchy);

    public IEnumerable<T> ViewsByTag<T>(string tag, bool withHierarchy) => ViewsByTag(tag, withHierarchy).OfType<T>();

    public int UpdateRemovedViews(bool withHierarchy) => ChildViews.Sweep(this, withHierarchy);

    /// <summary>Everything below this view has finished loading.</summary>
    public bool IsDoneHierarchy => Views<IWaitable>(true).All(static it => it.IsDone);

    public void AddViewListener(ViewListener listener) => viewListener = listener;

    public void SetColorCallback(Action<Image, Color, int>? callback)
    {
        colorCallback = callback;
        Refresh();
    }

    public IEnumerator<View> GetEnumerator() => Views(false).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Draws the view anew from the current data.</summary>
    public virtual void Refresh() { }

    /// <summary>An animation clip reached a marked frame.</summary>
    public virtual void OnEventAnimation(string param) { }
}

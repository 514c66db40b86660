using System.Collections;

namespace com.vexmoor.project.app.view.popup;

// All popups that live: which is in front, which can be used again, and how they all go.
public partial class Popup
{
    /// <summary>Told on the bus of locks while popups can be on the screen.</summary>
    public const int SCREEN_LOCK = 7771;

    private const float RecycleSeconds = 0.1f;

    /// <summary>A closed popup, until it is opened again or its time is over.</summary>
    private sealed record RecycleInstance(string name, Popup pop, Wait.Data waitHandle);

    private static readonly List<RecycleInstance> recycles = [];
    private static readonly List<Popup> opened = [];
    private static bool isActive = true, screenLocked;

    /// <summary>Raised with true when a popup hides the scene, and with false when it no longer does.</summary>
    public static event Action<bool>? OnPopupShowEvents;

    public static string? CloseSound { get; set; }

    public static string? CancelSound { get; set; }

    /// <summary>For the confirm button beside a cancel button.</summary>
    public static string? DecideSound { get; set; }

    /// <summary>For the confirm button alone.</summary>
    public static string? SelectSound { get; set; }

    /// <summary>Open popups and those that wait to be used again, the front-most last.</summary>
    public static IReadOnlyList<Popup> Opened => opened;

    public static int OpenCount => opened.Count;

    /// <summary>Whoever gets the back key.</summary>
    public static Popup? Focused => opened.Count > 0 ? opened[^1] : null;

    public static new bool IsShown => IsActive && OpenCount > 0;

    /// <summary>Off, no popup is seen: a song is being played.</summary>
    public static bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value)
                return;
            isActive = value;
            ShowLayer();
            UpdateScreenLock(value);
            foreach (Popup popup in opened.ToArray())
                popup.HoldScene();
        }
    }

    /// <summary>Gives a popup of that layout, hidden and in front of the others; null when there is none.</summary>
    public static Popup? Load(string popName, bool foremost)
    {
        if (PopupRoot.Instance is not { } root)
            return null;
        Node layer = foremost && root.ForemostCanvasTrans is { } front ? front : root.Node;
        if ((TakeClosed(popName) ?? Make(popName, layer)) is not { } popup)
            return null;
        popup.Node.SetParent(layer, keepWorld: false);
        popup.Node.MoveToFront();
        opened.Remove(popup);
        opened.Add(popup);
        root.AddPopup(popup);
        return popup;
    }

    /// <summary>Closes all popups, also those that answers open meanwhile.</summary>
    /// <param name="isAbort">Nobody gets an answer.</param>
    public static void CloseAll(bool isAbort)
    {
        HashSet<string> closed = [];
        foreach (Popup popup in opened.ToArray())
            End(popup);
        // An answer that opens its own dialog again must not keep this going for ever.
        while (opened.Find(it => it.IsOpened && !closed.Contains(it.Name)) is { } late)
            End(late);
        opened.RemoveAll(static it => !it.IsOpened);

        void End(Popup popup)
        {
            closed.Add(popup.Name);
            if (isAbort)
                popup.Abort();
            else
                popup.Close();
        }
    }

    /// <summary>The scene has gone: what stepped aside for something that led away has nothing to come back to.</summary>
    public static void LeaveBehind()
    {
        foreach (Popup popup in opened.ToArray())
            if (popup.IsAside)
                popup.Abort();
    }

    /// <summary>Back to the state in which there was never a popup.</summary>
    public static void Purge()
    {
        CloseAll(isAbort: true);
        while (recycles.Count > 0)
            Drop(recycles[0]);
        isActive = true;
        ShowLayer();
        UpdateScreenLock(false);
    }

    public static void SetupStatus() => Purge();

    /// <summary>
    /// Fills a popup that nobody sees. Reading and compiling what that takes holds the game up for several frames, which
    /// should not be those in which the first dialog opens.
    /// </summary>
    internal static void WarmUp()
    {
        if (PopupRoot.Instance is not { } root || Make("System/Popup_Exception_2Btn", root.Node) is not { } popup)
            return;
        popup.paramBuffer = new() { title = "1", messageList = ["2", "3"], btnOkText = "4", btnCancelText = "5" };
        popup.Build();
        popup.Object.DestroyNow();
    }

    private static Popup? Make(string popName, Node layer)
    {
        if (!Layouts.Exists(popName) || Layouts.Create(popName, layer) is not { } copy)
            return null;
        if (copy.Get<Popup>() is not { } popup)
        {
            copy.Destroy();
            return null;
        }
        copy.Name = popName;
        popup.popupBase.transform.HideTransform();
        return popup;
    }

    private static Popup? TakeClosed(string popName)
    {
        while (recycles.Find(it => it.name == popName) is { } entry)
        {
            recycles.Remove(entry);
            Wait.Stop(entry.waitHandle);
            if (entry.pop.IsAlive())
                return entry.pop;
        }
        return null;
    }

    private static void Drop(RecycleInstance entry)
    {
        recycles.Remove(entry);
        Wait.Stop(entry.waitHandle);
        if (entry.pop.IsAlive())
            entry.pop.Object.Destroy();
    }

    private static void ShowLayer()
    {
        if (isActive)
            PopupRoot.Instance?.Show();
        else
            PopupRoot.Instance?.Hide();
    }

    private static void UpdateScreenLock(bool locked)
    {
        if (locked == screenLocked || locked != IsShown)
            return;
        screenLocked = locked;
        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, locked);
    }

    /// <summary>The part of closing that follows the answer.</summary>
    private void Leave()
    {
        // The answer may have opened this very popup again.
        if (IsOpened || IsDestroyed)
            return;
        OnClose();
        HoldScene();
        if (paramBuffer is { recycle: true } && Wait.Active(RecycleSeconds, false, EndRecycling) is { } handle)
            recycles.Add(new(Name, this, handle));
        else
            Object.Destroy();
        PopupRoot.Instance?.RemovePopup(this);
        if (OpenCount == 1)
            KilnExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
        if (IsforceRemoveUnusedAndGC)
            CoroutineTaskManager.AddTask(RemoveUnused(2));
    }

    private static void EndRecycling(Wait.Data handle)
    {
        if (recycles.Find(it => it.waitHandle == handle) is { } entry)
            Drop(entry);
    }

    private IEnumerator RemoveUnused(int frames)
    {
        for (int i = 0; i < frames; i++)
            yield return Until.EndOfFrame;
        IsforceRemoveUnusedAndGC = false;
        WWWFile.RemoveUnusedRamCacheAll();
        KilnExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
    }
}

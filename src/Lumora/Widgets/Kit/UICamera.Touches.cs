/*
 * Turns touches and typed keys into messages for the kit's objects. In each Update the first
 * camera gives every finger one of ten reused slots, finds the object under it and takes the slot
 * through press, move and release. The object that was pressed gets the drags and the release,
 * wherever the finger is by then. Text and keys come after the touches and go to the selected
 * object. Slots, selection and current camera are static and shared by all cameras, so they are
 * reset when the last one goes.
 */
namespace Lumora;

public partial class UICamera
{
    /// <summary>When a release counts as a click.</summary>
    public enum ClickNotification
    {
        None,
        Always,

        /// <summary>Unless the finger went too far.</summary>
        BasedOnDelta,
    }

    /// <summary>One finger that the kit follows.</summary>
    public sealed class MouseOrTouch
    {
        public int id = -1;
        public bool use;
        public Vector2 pos;
        public Vector2 delta;
        public Vector2 totalDelta;
        public UICamera? pressedCam;
        public SceneObject? current;
        /// <summary>
        /// Null when the finger began on nothing; drags and the release are sent only while this is
        /// set.
        /// </summary>
        public SceneObject? pressed;
        public double clickTime;
        public ClickNotification clickNotification = ClickNotification.Always;
        public bool dragStarted;
    }

    /// <summary>
    /// Slots are reused, so an eleventh finger at the same time finds none and is skipped.
    /// </summary>
    private static readonly MouseOrTouch[] Touches = [.. Enumerable.Range(0, 10).Select(static _ => new MouseOrTouch())];
    private static readonly Key[] SentKeys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Tab, Key.Escape];

    public bool allowMultiTouch = true;
    /// <summary>
    /// Read only on the camera that handles events, like the other two settings here.
    /// </summary>
    public float touchDragThreshold = 40;
    public float touchClickThreshold = 40;

    /// <summary>Off, fingers are not seen at all: not even the end of a press.</summary>
    public static bool EnableProcessTouch { get; set; } = true;

    /// <summary>Keys and typed text go to the selected object.</summary>
    public static bool EnableProcessOthers { get; set; } = true;

    /// <summary>The finger whose message is being sent.</summary>
    public static MouseOrTouch? currentTouch { get; private set; }

    public static int currentTouchID { get; private set; } = -1;

    /// <summary>What the finger is over.</summary>
    public static SceneObject? hoveredObject => currentTouch?.current;

    public static UICamera? currentCamera { get; private set; }

    public static Vector2 lastTouchPosition { get; private set; }

    /// <summary>Where the last finger met an object, in world space.</summary>
    public static Vector3 lastHit { get; private set; }

    /// <summary>Gets what meets no other object.</summary>
    public static SceneObject? fallThrough { get; set; }

    /// <summary>Gets a copy of every message.</summary>
    public static SceneObject? genericEventHandler { get; set; }

    /// <summary>What was clicked last.</summary>
    public static SceneObject? selectedObject
    {
        get;
        set
        {
            if (field == value)
                return;
            SceneObject? before = field;
            // Set before the messages go out, so that a handler of either one already reads the
            // new selection.
            field = value;
            Notify(before, "OnSelect", false);
            Notify(value, "OnSelect", true);
        }
    }

    /// <summary>Sends a message to an object that may have no ear for it.</summary>
    public static void Notify(SceneObject? go, string funcName, object? obj)
    {
        // Without a living receiver the generic handler gets no copy either.
        if (!go.IsAlive())
            return;
        go.SendMessage(funcName, obj);
        // A generic handler that is itself the receiver must not hear the message twice.
        if (genericEventHandler.IsAlive() && genericEventHandler != go)
            genericEventHandler.SendMessage(funcName, obj);
    }

    /// <summary>The object at a point of the screen.</summary>
    public static bool Raycast(Vector2 screen, out SceneObject? hit)
    {
        foreach (UICamera camera in Cameras)
        {
            // Stays on the last camera tried when nothing is hit.
            currentCamera = camera;
            Vector2 at = camera.cachedCamera.ScreenToWorld(new(screen, 0)).xy();
            // TouchBox.Find skips boxes whose panel isn't hit, so the panels must first be checked
            // against this camera's point.
            for (int i = 0; i < UIRoot.Panels.Count; i++)
                UIRoot.Panels[i].CheckHit(at);
            if (TouchBox.Find(at, camera.cachedCamera.CullingMask & camera.eventReceiverMask) is not { } box)
                continue;
            lastHit = new(at, box.Node.WorldPosition.Z);
            hit = box.Object;
            return true;
        }
        hit = null;
        return false;
    }

    /// <summary>The place that follows a finger; null when all are taken.</summary>
    public static MouseOrTouch? GetTouch(int id)
    {
        // The first free slot is only remembered, because a later one may already follow this
        // finger.
        MouseOrTouch? free = null;
        foreach (MouseOrTouch touch in Touches)
            if (touch.use && touch.id == id)
                return touch;
            else if (!touch.use)
                free ??= touch;
        if (free is not null)
            (free.id, free.use) = (id, true);
        return free;
    }

    public static void RemoveTouch(int id)
    {
        foreach (MouseOrTouch touch in Touches)
            if (touch.id == id)
                touch.use = false;
    }

    protected override void Update()
    {
        if (!handlesEvents)
            return;
        if (EnableProcessTouch)
            ProcessTouches();
        if (EnableProcessOthers)
            ProcessOthers();
    }

    private void ProcessTouches()
    {
        foreach (Touch touch in DeviceInput.Touches)
        {
            if (touch.IsTaken || !allowMultiTouch && touch.Finger != 0)
                continue;
            currentTouchID = touch.Finger;
            if (GetTouch(touch.Finger) is not { } it)
                continue;
            bool pressed = touch.Phase == TouchPhase.Began;
            // A slot still holds the position of its former finger, so a new press must start
            // without a delta.
            it.delta = pressed ? Vector2.Zero : touch.Position - it.pos;
            it.pos = lastTouchPosition = touch.Position;
            it.current = Raycast(touch.Position, out SceneObject? hit) ? hit : fallThrough.IsAlive() ? fallThrough : genericEventHandler;
            // A cancelled touch still ends with "OnPress" false, but has no object to drop on and
            // makes no click.
            if (touch.Phase == TouchPhase.Canceled)
                (it.current, it.clickNotification) = (null, ClickNotification.None);
            // Raycast has just set the camera under the finger; during a press, handlers get the
            // one where it began instead.
            if (pressed)
                it.pressedCam = currentCamera;
            else if (it.pressed is not null)
                currentCamera = it.pressedCam;
            currentTouch = it;
            ProcessTouch(it, pressed, touch.IsOver);
            if (touch.IsOver)
                RemoveTouch(touch.Finger);
        }
        currentTouch = null;
    }

    private void ProcessTouch(MouseOrTouch it, bool pressed, bool unpressed)
    {
        // The last move is counted before the release, which measures the whole way.
        if (pressed)
            Press(it);
        else if (it.pressed is not null && it.delta != Vector2.Zero)
            Move(it);
        if (unpressed && it.pressed is not null)
            Release(it);
    }

    private static void Press(MouseOrTouch it)
    {
        it.pressed = it.current;
        // Reset before "OnPress" is sent, so that its handler can choose another kind for this
        // press.
        it.clickNotification = ClickNotification.Always;
        it.totalDelta = Vector2.Zero;
        it.dragStarted = false;
        Notify(it.pressed, "OnPress", true);
        if (it.pressed != selectedObject)
            selectedObject = null;
    }

    private void Move(MouseOrTouch it)
    {
        it.totalDelta += it.delta;
        // The straight distance from the start, not the length of the path.
        float way = it.totalDelta.Length();
        if (!it.dragStarted && way > touchDragThreshold)
        {
            it.dragStarted = true;
            // The first drag makes up for the way held back: after two moves of 25 in one
            // direction, with a threshold of 40, it carries 50.
            it.delta = it.totalDelta;
        }
        if (!it.dragStarted)
            return;
        // Read before the message, so a handler of "OnDrag" can't bring back a click that is
        // already off.
        bool isClickOff = it.clickNotification == ClickNotification.None;
        Notify(it.pressed, "OnDrag", it.delta);
        // On a screen 1000 high the limit is 100, as a tenth of the height outweighs a threshold
        // of 40.
        if (isClickOff || it.clickNotification == ClickNotification.BasedOnDelta && way > Math.Max(touchClickThreshold, 0.1f * ScreenInfo.Height))
            it.clickNotification = ClickNotification.None;
    }

    private void Release(MouseOrTouch it)
    {
        if (it.pressed is { IsDestroyed: false } pressed)
        {
            // Whoever was switched off meanwhile must hear of the end too.
            bool isAsleep = !pressed.ActiveSelf;
            if (isAsleep)
                pressed.SetActive(true);
            Notify(pressed, "OnPress", false);
            if (isAsleep)
                pressed.SetActive(false);

            // Read after "OnPress" false, whose handler can still turn the click off.
            bool isClickOn = it.clickNotification != ClickNotification.None;
            // A finger that slid just off its object still clicks it: 30 from the start is enough
            // with a threshold of 40, unless clicks are off.
            if (it.pressed == it.current || isClickOn && it.totalDelta.Length() < touchDragThreshold)
            {
                selectedObject = it.pressed;
                it.clickTime = Clock.RealTime;
                if (isClickOn)
                    Notify(it.pressed, "OnClick", null);
            }
            else
                Notify(it.current, "OnDrop", it.pressed);
        }
        it.pressed = null;
        it.dragStarted = false;
    }

    /// <summary>The selected object hears what is typed.</summary>
    private static void ProcessOthers()
    {
        if (!selectedObject.IsAlive())
            return;
        // A backspace comes after the text of the same frame, as in "ab\b".
        string typed = DeviceInput.EnteredText + (DeviceInput.WasTyped(Key.Backspace) ? "\b" : "");
        if (typed != "")
            Notify(selectedObject, "OnInput", typed);
        // The selection is read anew for each key, since a handler may have changed it.
        foreach (Key key in SentKeys)
            if (DeviceInput.WasTyped(key))
                Notify(selectedObject, "OnKey", key);
    }

    /// <summary>The last camera is gone: nobody is pressed or selected any more.</summary>
    private static void Close()
    {
        foreach (MouseOrTouch touch in Touches)
            (touch.use, touch.pressed, touch.current, touch.pressedCam) = (false, null, null, null);
        // Assigned from right to left: the generic handler is gone before the old selection hears
        // "OnSelect" false, and gets no copy.
        selectedObject = fallThrough = genericEventHandler = null;
        currentCamera = null;
        EnableProcessTouch = EnableProcessOthers = true;
    }
}

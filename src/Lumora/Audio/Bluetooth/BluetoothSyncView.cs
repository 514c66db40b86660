namespace Lumora;

/// <summary>
/// A row of notes that glides past a mark without end. Each note ticks when it reaches the middle of this view; the
/// view lies further right the later the sound comes, so that the ear meets the eye at the mark.
/// </summary>
public sealed class BluetoothSyncView : View
{
    public static readonly float NOTE_START_TRANSFORM_X = -27;
    public static readonly float NOTE_PADDING = 194;

    /// <summary>Part of the whole way that is covered in a second.</summary>
    public static readonly float MOVE_SPEED = 0.065f;
    public static readonly int INIT_COUNT = 15;

    /// <summary>Seconds before the row begins to move.</summary>
    public static readonly float START_STAY_UPDATE = 1;

    /// <summary>The row jumps back here, by ten notes, so that nobody sees it.</summary>
    public static readonly float LOOP_LIMIT_MOVE = 13.29f, LOOP_START_MOVE = 3.34f;

    public SceneObject note = null!, contents = null!;

    private readonly LinkedList<SceneObject> active = [];
    private readonly Vector3 startTransform = Vector3.Zero, endTransform = new(-3000, 0, 0);
    private float move, percent;
    private int passed;

    public SceneObject Contents => contents;

    /// <summary>The row moves and ticks.</summary>
    public bool IsBluetoothSettingSound { get; set; }

    public void Init(int index)
    {
        for (int i = 0; i < index; i++)
        {
            SceneObject copy = note.Clone(contents.Node);
            copy.SetActive(true);
            copy.Node.LocalPosition = new(NOTE_START_TRANSFORM_X + NOTE_PADDING * i, 0, 0);
            active.AddLast(copy);
        }
        int steps = (int)(GameControl.BluetoothEarphonesDelayTime * 100) / 5;
        Node.LocalPosition += new Vector3(9 * steps, 0, 0);
    }

    protected override void Start() => Init(INIT_COUNT);

    protected override void Update()
    {
        if (!IsBluetoothSettingSound)
            return;
        move += Clock.Delta;
        if (move < START_STAY_UPDATE)
            return;
        percent = (move - START_STAY_UPDATE) * MOVE_SPEED;
        contents.Node.LocalPosition = Vector3.Lerp(startTransform, endTransform, Math.Clamp(percent, 0, 1));

        int reached = (int)MathF.Floor(-(contents.Node.LocalPosition.X + NOTE_START_TRANSFORM_X) / NOTE_PADDING);
        if (reached == passed + 1)
            SoundFx.playBluetoothSync(AssetControl.SOUND_BLUETOOTH_SYNC, 0.7f);
        passed = reached;
        if (move >= LOOP_LIMIT_MOVE)
            move = LOOP_START_MOVE;
    }
}

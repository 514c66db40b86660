namespace Lumora;

/// <summary>A finger, or a key that plays one, as the play sees it.</summary>
public sealed class IngameTouch
{
    private const float NoDistance = 1e9f;

    public int Id { get; set; }
    public Vector2 Pos { get; set; }
    public TouchPhase Phase { get; set; }

    /// <summary>Seconds that passed between the press and the frame that shows it.</summary>
    public float Age { get; private set; }

    /// <summary>The device did not report the finger in this frame.</summary>
    public bool EraseMask { get; set; }

    /// <summary>The note that the finger is drawn to.</summary>
    public Note? AutoAimNote { get; private set; }

    public int AutoAimChannelId { get; private set; } = -1;
    public float AutoAimDistance { get; set; } = NoDistance;

    /// <summary>Channel of the lane under the finger, -1 for none.</summary>
    public int OriginChannelId { get; set; } = -1;

    /// <summary>Where <see cref="ChannelId"/> was in the frame before.</summary>
    public int OldChannelId { get; set; } = -1;

    /// <summary>The lane that the finger plays: that of its aim, else the one under it.</summary>
    public int ChannelId => IsAlreadyAutoAim ? AutoAimChannelId : OriginChannelId;

    public bool IsAlreadyAutoAim => AutoAimChannelId != -1;
    public bool IsChannelMoved => ChannelId != OriginChannelId;
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Canceled;

    public void Reset(int id, Vector2 pos, float age)
    {
        Id = id;
        Pos = pos;
        Age = age;
        Phase = TouchPhase.Began;
        EraseMask = false;
        OriginChannelId = OldChannelId = -1;
        ClearAutoAim();
    }

    public void ClearAutoAim() => SetAutoAim(-1, NoDistance, null);

    public void SetAutoAim(int channelId, float distance, Note? note)
    {
        AutoAimChannelId = channelId;
        AutoAimDistance = distance;
        AutoAimNote = note;
    }
}

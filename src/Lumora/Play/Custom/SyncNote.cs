using System.Globalization;

namespace Lumora;

/// <summary>One note of the calibration on a track of its own: it stops where the player touched and says how far off that was.</summary>
public class SyncNote : NView
{
    public Node Base = null!;
    public SceneObject Note = null!;
    public SceneObject Stop = null!;
    public SceneObject Check = null!;
    public Text timing = null!;

    /// <summary>Seconds by which the player was late; below 0 early.</summary>
    public float DeltaSec { get; private set; }

    public bool IsValid { get; private set; }

    public bool IsTimingAppear { get; private set; }

    public bool IsStopped => Stop.ActiveSelf;

    public bool IsChecked => Check.ActiveSelf;

    /// <summary>With a sign, in hundredths of a second.</summary>
    public static string Text(float seconds)
    {
        int hundredths = (int)MathF.Abs(seconds * 100f);
        return string.Create(CultureInfo.InvariantCulture, $"{(seconds < 0 && hundredths > 0 ? "-" : "+")}{hundredths / 100}.{hundredths % 100:00}");
    }

    public void Clear()
    {
        PlayTimingDisappear();
        SetPos(0);
        Show(null);
    }

    public void ShowNote() => Show(Note);

    public void ShowStop() => Show(Stop);

    public void ShowCheck() => Show(Check);

    /// <param name="t01">0 at the start of the track, 1 on its line.</param>
    public void SetPos(float t01) => Y = IngameAutoSync.SyncStart + (IngameAutoSync.SyncCenter - IngameAutoSync.SyncStart) * t01;

    public float Y
    {
        get => Base.LocalPosition.Y;
        set => Base.LocalPosition = Base.LocalPosition with { Y = value };
    }

    /// <summary>Missed, or too far off to say anything.</summary>
    public void Invalid() => IsValid = false;

    public void PlayTimingAppear(float deltaSec)
    {
        DeltaSec = deltaSec;
        IsValid = IsTimingAppear = true;
        timing.Value = Text(deltaSec);
        timing.Object.SetActive(true);
    }

    public void PlayTimingDisappear()
    {
        IsTimingAppear = false;
        timing.Object.SetActive(false);
    }

    private void Show(SceneObject? part)
    {
        Note.SetActive(part == Note);
        Stop.SetActive(part == Stop);
        Check.SetActive(part == Check);
    }
}

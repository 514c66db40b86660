namespace Lumora;

/// <summary>A part of the settings. It writes what the player changes at once; what holds already is not written again.</summary>
public abstract class SettingView : Component
{
    protected const float PageDelay = 0.5f;

    /// <summary>Hides while the player is led elsewhere.</summary>
    protected SettingPopup Popup => field ??= Object.GetInParents<SettingPopup>()!;

    /// <summary>Shows what holds now.</summary>
    public abstract void Refresh();

    protected static void PlaySelect() => SoundFx.Play(AssetControl.SOUND_SELECT);

    /// <summary>Takes a changed option over; false for one that is as it was.</summary>
    protected static bool Change<T>(T wanted, T now, Action<T> store)
    {
        if (EqualityComparer<T>.Default.Equals(wanted, now))
            return false;
        store(wanted);
        // After it: effects may have been switched on by this.
        PlaySelect();
        return true;
    }
}

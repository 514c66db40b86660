using System.Globalization;
using System.Runtime.CompilerServices;

namespace Lumora;

// What the player has chosen, kept for the device or for the player.
public static partial class GameControl
{
    // The game configuration may change these at every login.
    public static int RPBonusRevision { get; set; } = 9000;

    public static int RPBonus { get; set; } = 275;

    public static int RPBonusEasy { get; set; } = 30;

    public static int RPBonusNormal { get; set; } = 75;

    public static int RPBonusHard { get; set; } = 150;

    public static short ReleaseBonusDays { get; set; } = 3;

    public static short BirthdayBonusDays { get; set; } = 3;

    public static float ReleaseBonusValue { get; set; } = 1f;

    public static float BirthdayBonusValue { get; set; } = 0.5f;

    /// <summary>Part of the life, in percent, with which a play goes on after a game over.</summary>
    public static int ContinueRecoveryEnergyRate { get; set; } = 50;

    /// <summary>The sizes of notes that the settings offer.</summary>
    public static readonly float[] NoteScaleConst = [1f, 0.9f, 0.8f];

    /// <summary>What the player has chosen in the weekly league, the only one with rehearsals. See <see cref="RehearsalModeState"/>.</summary>
    public static Rehearsal SelectedRehearsal { get => Get("flgjtjf_ahem", Rehearsal.STANDARD); set => Set("flgjtjf_ahem", value); }

    public static RehearsalDeck SelectedRehearsalDeck { get => Get("rlgjtjf_epr", RehearsalDeck.MY); set => Set("rlgjtjf_epr", value); }

    public static RehearsalRelease SelectedRehearsalRelease { get =>
        Get("flgjtjf_flfflwm", RehearsalRelease.RELEASE_ON); set => Set("flgjtjf_flfflwm", value); }

    public static RehearsalBirthday SelectedRehearsalBirthday { get =>
        Get("flgjtjf_toddlf", RehearsalBirthday.BIRTHDAY_ON); set => Set("flgjtjf_toddlf", value); }

    public static RehearsalSoundEffect SelectedRehearsalSE { get => Get("flgjtjf_tkdnsem", RehearsalSoundEffect.SE_ON); set => Set("flgjtjf_tkdnsem", value); }

    public static RehearsalHUD SelectedRehearsalHUD { get => Get("flgjtjf_gusghkd", RehearsalHUD.HUD_ON); set => Set("flgjtjf_gusghkd", value); }

    /// <summary>The play is a rehearsal: it does not count, and life cannot end it.</summary>
    public static bool RehearsalModeState => IsLeagueModeWeekly && PlayMode == PLAYMODE_TYPE.Game && SelectedRehearsal == Rehearsal.REHEARSAL;

    /// <summary>Part of the song reached when a rehearsal ran out of life.</summary>
    public static float RehearsalProgress { get; set; } = 1f;

    public static int NoteScaleIndex
    {
        get => Math.Clamp(Prefs.GetInt("setting_note_scale_index"), 0, NoteScaleConst.Length - 1);
        set => Prefs.SetInt("setting_note_scale_index", value);
    }

    /// <summary>Factor for the size of notes.</summary>
    public static float NoteScale { get => Prefs.GetFloat("setting_note_scale", 1f); set => Prefs.SetFloat("setting_note_scale", value); }

    /// <summary>Wireless earphones are used.</summary>
    public static bool IsBluetooth
    {
        get => bool.TryParse(Prefs.GetText("BLUETOOTHEARPHONES_SWITCH"), out bool isOn) && isOn;
        set
        {
            Prefs.SetText("BLUETOOTHEARPHONES_SWITCH", value.ToString());
            BroadcastTunnel<string, object[]>.Notify("com.vexmoor.update.bluetooth", null);
        }
    }

    /// <summary>Seconds by which they play late.</summary>
    public static float BluetoothEarphonesDelayTime { get =>
        Prefs.GetFloat("BluetoothEarphones_time"); set => Prefs.SetFloat("BluetoothEarphones_time", Math.Max(0, value)); }

    /// <summary>Plays on this device so far.</summary>
    public static int PlayCount { get => Prefs.GetInt("Once_PlayCount"); set => Prefs.SetInt("Once_PlayCount", value); }

    public static void CountPlay() => PlayCount = Math.Min(PlayCount + 1, 99_999_999);

    public static long PlayTime
    {
        get => long.TryParse(Prefs.GetText("Once_PlayTime"), CultureInfo.InvariantCulture, out long time) ? time : 0;
        set => Prefs.SetText("Once_PlayTime", value.ToString(CultureInfo.InvariantCulture));
    }

    // Each is the first choice of two, or the second.
    public static int MyLobbyTypeState { get => GetEither("akdlfhqlrhwjd", 0); set => UserControl.Prefs.SetInt("akdlfhqlrhwjd", value); }

    public static int MyLobbyLiveThemeState { get => GetEither("fkdlqmxpakwjrdyd", 0); set => UserControl.Prefs.SetInt("fkdlqmxpakwjrdyd", value); }

    public static int MyLobbyEmblemState { get => GetEither("akdlfhqldpaqmffja", 1); set => UserControl.Prefs.SetInt("akdlfhqldpaqmffja", value); }

    private static int GetEither(string name, int otherwise) => Math.Clamp(UserControl.Prefs.GetInt(name, otherwise), 0, 1);

    private static T Get<T>(string name, T otherwise) where T : struct, Enum => UserControl.Prefs.GetChoice<T>(name) ?? otherwise;

    private static void Set<T>(string name, T value) where T : struct, Enum => UserControl.Prefs.SetInt(name, Unsafe.BitCast<T, int>(value));
}

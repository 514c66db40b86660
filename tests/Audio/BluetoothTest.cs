/*
 * Checks the popup in which a player sets the delay of wireless earphones: its steps and bounds,
 * what is kept on leaving, and the rhythm of its ticking note. The constructor starts the sound
 * engine and writes a short tone under the name that the popup plays. Open sets the stored delay
 * before it shows the popup, which starts from that value.
 */
using Lumora.Tests.Kiln;
using Lumora.Tests.Views;

namespace Lumora.Tests.Audio;

public sealed class BluetoothTest : ViewsTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly List<bool> answers = [];

    public BluetoothTest()
    {
        LocaleControl.Open();
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        // 4800 samples are a tenth of a second at 48000 a second, so a tick is over long before
        // the next.
        File.WriteAllBytes($"{folder}/{AssetControl.SOUND_BLUETOOTH_SYNC}", SoundSamples.Encode(SoundSamples.Tone(4800)));
        SoundFx.Create("file://" + folder);
    }

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    private BluetoothPopup Open(float delay)
    {
        GameControl.BluetoothEarphonesDelayTime = delay;
        BluetoothAssist.Open(answers.Add);
        Step(30);
        return World.First<BluetoothPopup>()!;
    }

    [Fact]
    public void The_delay_moves_in_steps_within_its_bounds_and_is_kept_only_when_saved()
    {
        BgmPlayer.isEffectSound = false;
        BluetoothPopup popup = Open(0.95f);
        float at = popup.syncNoteView.Node.LocalPosition.X;
        // A step is 0.05 and moves the note by 9, so 0.95 stands at 19 steps, or 171. The second
        // press meets the upper bound and changes nothing.
        popup.OnPlus();
        popup.OnPlus();
        Assert.Equal(("1.00", at + 9), (popup.timeLabel.Value, popup.syncNoteView.Node.LocalPosition.X));
        Assert.Equal(19 * 9, at);

        SceneControl.IsEnableBackButton = true;
        SceneControl.Back();
        Step(30);
        Popup question = Popup.Focused!;
        Assert.NotSame(popup, question);
        // Declining the question returns to the popup with its sound setting still on; only the
        // later OK leaves, and drops the change.
        question.OnX();
        Step(30);
        Assert.True(popup.syncNoteView.IsBluetoothSettingSound);
        popup.OnExit();
        Step(30);
        Popup.Focused!.OnOk();
        Step(30);
        Assert.Equal([false], answers);
        Assert.Equal((0.95f, false), (GameControl.BluetoothEarphonesDelayTime, BgmPlayer.isBluetoothSync));

        popup = Open(0);
        // Already at zero, so this press is lost and three steps up give 0.15.
        popup.OnMinus();
        for (int i = 0; i < 3; i++)
            popup.OnPlus();
        popup.OnOk();
        Assert.Equal([false, true], answers);
        Assert.Equal(0.15f, GameControl.BluetoothEarphonesDelayTime);
        BgmPlayer.isEffectSound = true;
    }

    [Fact]
    public void A_note_ticks_about_every_second_also_where_the_row_begins_again()
    {
        Open(0);
        List<double> ticks = [];
        int playing = 0;
        for (int frame = 0; frame < 60 * 30; frame++)
        {
            Step();
            // A rise in the number of plays is one tick, as the previous one has ended by then.
            if (MiniAudioCS.GetPlayCount() > playing)
                ticks.Add(frame / 60.0);
            playing = MiniAudioCS.GetPlayCount();
            MiniAudioCS.Update(1 / 60f);
        }
        Assert.InRange(ticks.Count, 28, 30);
        // At 60 frames a second the tolerance admits gaps of 58 to 61 frames, also where the row
        // starts over.
        Assert.All(ticks.Zip(ticks.Skip(1), (a, b) => b - a), gap => Assert.Equal(0.995, gap, 0.03));
    }
}

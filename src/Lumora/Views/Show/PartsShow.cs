/*
 * Start fills the titles and opens the picker once. Update then works out numbers, gauges and
 * variants from the game clock alone, so no value builds up from frame to frame.
 */
using com.vexmoor.project.app.view.sub;
using Ext.Kiln3D.UI.Multiple;

namespace Lumora;

/// <summary>Keeps the scene moving that shows the parts of screens.</summary>
public sealed class PartsShow : Component
{
    public NumberBox[] Numbers = [];
    public GaugeFrame[] Gauges = [];
    public FlowTitle[] Titles = [];

    /// <summary>What the titles say, in their order.</summary>
    public string[] Words = [];

    /// <summary>Each second they go to their next variant.</summary>
    public MultiApplicable[] Variants = [];

    public TargetImageSizeConvert? Following;

    public SetupPrefab.Info? Tag;

    public PickerView? Picker;
    public string[] Choices = [];

    protected override void Start()
    {
        for (int i = 0; i < Titles.Length; i++)
            Titles[i].SetText(Words[i]);
        Tag?.Setup(0, 0, "").SetActive(true);
        if (!Picker.IsAlive())
            return;
        Picker.Refresh(Choices, null, Choices[2], "OK");
        // The call before only fills the wheel and leaves it hidden; without a list, this one
        // shows it.
        Picker.Refresh(null, null, null, "OK");
    }

    protected override void Update()
    {
        float time = (float)Clock.GameTime;
        foreach (NumberBox number in Numbers)
            number.Value = (uint)(time * 60) * 7 + 1234;
        // Runs between 0.1 and 1.1, each gauge one radian ahead of the one before.
        for (int i = 0; i < Gauges.Length; i++)
            Gauges[i].Value = 0.6f + 0.5f * MathF.Sin(time + i);
        // Tries 0, 1, 2 in turn; where Apply returns false, variant 0 stands in.
        foreach (MultiApplicable it in Variants)
            if (!it.Apply((int)time % 3))
                it.Apply(0);
        Following?.ConvertImageSize(null);
    }
}

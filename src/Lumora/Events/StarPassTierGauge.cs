using System.Collections;

namespace Lumora;

/// <summary>The tier that the player has reached, and the way to the next one. It runs to where the points are now.</summary>
public sealed class StarPassTierGauge : Component
{
    private const float RunSeconds = 0.5f, TurnSeconds = 0.4f;
    private const int Max = 43003034;

    public Node plate = null!;
    public Text tier = null!, nextTier = null!, goal = null!;
    public SceneObject next = null!;
    public RollingNumber points = null!;
    public GaugeFrame gauge = null!;

    private short? shown;
    private FrameTask? run;

    /// <summary>The next way begins at the start of the bar.</summary>
    public void Begin() => shown = null;

    public void Show(StarPassControl.DataInfo pass)
    {
        run?.Stop();
        run = StartTask(Run(pass));
    }

    private IEnumerator Run(StarPassControl.DataInfo pass)
    {
        int goalPoints = pass.Tier?.Points ?? 0;
        float share = pass.IsAtTop ? 1 : goalPoints > 0 ? (float)pass.CurrentPoint / goalPoints : 0;
        plate.LocalScale = Vector3.One;
        if (shown is null)
        {
            gauge.Value = 0;
            ShowTier();
        }
        else if (shown < pass.info.tier)
        {
            yield return StartTask(Fill(1));
            SoundFx.Play(AssetControl.SOUND_GAUGE);
            yield return StartTask(Turn(ShowTier));
            gauge.Value = 0;
        }
        points.Value = pass.CurrentPoint;
        yield return StartTask(Fill(share));

        void ShowTier()
        {
            shown = pass.info.tier;
            tier.Value = $"{pass.info.tier}";
            nextTier.Value = $"{pass.info.tier + 1}";
            next.SetActive(!pass.IsAtTop);
            // Nothing leads on from the highest one.
            points.Object.SetActive(!pass.IsAtTop);
            goal.Value = pass.IsAtTop ? LocaleControl.GetString(Max) : $"/{goalPoints:#,0}";
        }
    }

    private IEnumerator Fill(float share)
    {
        float from = gauge.Value;
        double began = Clock.RealTime;
        for (float passed = 0; passed < 1 && from != share;)
        {
            yield return Until.NextFrame;
            passed = Elapsed.RealTime(began, RunSeconds);
            gauge.Value = from + (share - from) * Ease.Out.At(passed);
        }
    }

    /// <summary>Once round its upright axis; what is written there changes while it is seen from its edge.</summary>
    private IEnumerator Turn(Action change)
    {
        double began = Clock.RealTime;
        for (float passed = 0; passed < 1;)
        {
            yield return Until.NextFrame;
            float before = passed;
            passed = Elapsed.RealTime(began, TurnSeconds);
            if (before < 0.5f && passed >= 0.5f)
                change();
            plate.LocalScale = new(MathF.Abs(MathF.Cos(passed * MathF.PI)), 1, 1);
        }
    }
}

/*
 * Turns a fever state and a gauge value into bars, lit marks, beam brightness and particles.
 * AwakeFever has to run first, as it picks the look that the rest relies on; ClearFever then sets
 * the gauges to where the play stands. Without force, RenderFeverAndLifeGauge only sets goals:
 * UpdateGauges moves the bars and FadeFever mixes the looks, so both must be called frame by
 * frame. The selected look joins these steps, and pressed lanes take their colour from it too.
 */
namespace Lumora;

// Life and fever: the gauges, and what the stage makes of them.
public partial class IngameRenderer
{
    /// <summary>Life below this part is in danger.</summary>
    private const float Danger = 0.3334f;

    /// <summary>One look for each <see cref="IngameView.FEVER"/> state.</summary>
    public FeverFx[] FeverFxs = [];

    public float FeverFadeInTime;
    public UISprite[] Beams = [];
    public UIBatchSpriteSorter ParticleBatchSorter = null!;
    public UIBatchPolySprite ParticleBatchSprite = null!;

    public SceneObject LifeOnly = null!;
    public SceneObject WithFever = null!;
    public UIGaugeNormalizedAction LifeAction = null!;
    public UIGaugeNormalizedAction FeverAction = null!;
    public ProgressBar[] LifeGauges = [];
    public ProgressBar FeverGauge = null!;

    /// <summary>The bar of the gauge that shows life alone, and its colours.</summary>
    public Box LifeBar = null!;

    public Gradient LifeFill = Gradient.White;
    public Gradient DangerFill = Gradient.White;
    public Box[] FeverLevels = [];
    public Color FeverLevelColor;
    public AnimationPlayer GaugeSiren = null!;

    private FeverFx selected = null!;
    /// <summary>
    /// The beams' own alphas, kept because FadeFever overwrites them; scaling the current ones
    /// instead would darken them further with each frame.
    /// </summary>
    private float[] beamAlphas = [];

    private static float Now => (float)Clock.GameTime;

    private void AwakeFever()
    {
        selected = FeverFxs[0];
        beamAlphas = [.. Beams.Select(static it => it.alpha)];
        // Forced, so that one look has the full share from the start: FadeFever divides by the sum
        // of the shares.
        SetLook(selected, force: true);
    }

    private void ClearFever()
    {
        GaugeSiren.Object.SetActive(false);
        // Must agree with the siren being off, since the call below returns early when the siren
        // already fits the danger.
        LifeBar.Fill = LifeFill;
        RenderFeverAndLifeGauge((int)IngameView.CurrentFeverState, (float)View!.CurrentGaugeNormalized, force: true);
    }

    /// <summary>The bar has reached its end.</summary>
    public bool IsLifeEmpty => LifeAction.Value <= 0f;

    /// <param name="feverLevel">An <see cref="IngameView.FEVER"/> state.</param>
    /// <param name="gaugeValue">Of life in the first state, of fever in all others.</param>
    /// <param name="force">Without movement.</param>
    public void RenderFeverAndLifeGauge(int feverLevel, float gaugeValue, bool force)
    {
        bool isFever = feverLevel > (int)IngameView.FEVER.LifeGauge;
        if (FeverFxs[feverLevel] != selected || force)
        {
            selected = FeverFxs[feverLevel];
            FeverAction.Set(0f);
            // Needs the new selection, which a forced fade reads at once.
            SetLook(selected, force);
            SetTopRaveBonusShown(feverLevel >= (int)IngameView.FEVER.Fever, force);
        }
        // In fever the value belongs to the other gauge, so life is shown as full.
        SetGauge(LifeAction, isFever ? 1f : gaugeValue, force);
        if (isFever)
            SetGauge(FeverAction, gaugeValue, force);
        // Asks the view for life, as gaugeValue may be that of fever.
        bool isInDanger = IngameView.CurrentLifeGaugeNormalized < Danger;
        if (GaugeSiren.Object.ActiveSelf == isInDanger)
            return;
        GaugeSiren.Object.SetActive(isInDanger);
        LifeBar.Fill = isInDanger ? DangerFill : LifeFill;
    }

    private void SetLook(FeverFx look, bool force)
    {
        bool isFever = look != FeverFxs[0];
        LifeOnly.SetActive(!isFever);
        WithFever.SetActive(isFever);
        for (int i = 0; i < FeverLevels.Length; i++)
            FeverLevels[i].Color = i < look.Diamonds ? FeverLevelColor : Color.White.WithAlpha(0.22f);
        if (force)
            FadeFever(0f);
    }

    private static void SetGauge(UIGaugeNormalizedAction action, float value, bool force)
    {
        // Compares with the goal, not the current value, so that repeating a value does not
        // restart a movement under way.
        if (force)
            action.Set(value);
        else if (value != action.ValueDestination)
            action.Play(value, Now);
    }

    private void UpdateGauges()
    {
        LifeAction.Update_(Now);
        FeverAction.Update_(Now);
        foreach (ProgressBar gauge in LifeGauges)
            gauge.Value = LifeAction.Value;
        FeverGauge.Value = FeverAction.Value;
    }

    private void FadeFever() => FadeFever(FeverFadeInTime);

    private void FadeFever(float seconds)
    {
        float light = 0f, all = 0f;
        foreach (FeverFx look in FeverFxs)
        {
            look.Fade(look == selected, seconds);
            light += look.Alpha * look.BgAlpha;
            all += look.Alpha;
        }
        // The mean brightness, weighted by share: looks of 0.4 and 0.8 with shares of 0.25 and
        // 0.75 give 0.7 of a beam's own alpha.
        for (int i = 0; i < Beams.Length; i++)
            Beams[i].alpha = beamAlphas[i] * light / all;
        RenderParticles();
    }

    private void RenderParticles()
    {
        ParticleBatchSorter.BeginUpdate();
        ParticleBatchSprite.BeginUpdate();
        if (IngameView.EnableRaveParticle)
            foreach (FeverFx look in FeverFxs)
                if (look is { Alpha: > 0f, Particle: { } field })
                    RenderParticles(field);
        ParticleBatchSprite.EndUpdate(ParticleBatchSorter.UpdateRenderingOrder());
    }

    private void RenderParticles(Perspective2dParticle field)
    {
        // Once the batch has no free quad, the remaining units are left out for this frame.
        for (LinkedListNode<Perspective2dParticle.ParticleObject>? at = field.ParticlePool!.First; at is not null; at = at.Next)
            for (int i = 0; i < at.Value.UnitCount && ParticleBatchSprite.IsAvailablePool; i++)
            {
                Perspective2dParticle.ParticleUnit unit = at.Value.Units[i];
                var quad = (UIBatchPolySprite.PolyCache)ParticleBatchSprite.RenderSprite(0);
                field.CornersOf(at.Value, unit, quad.pos);
                // Picture corners pair by index with the places that CornersOf wrote; changing one
                // order alone would turn or mirror the sparks.
                Rect uv = ParticleBatchSprite.GetSpriteUV(unit.SprIdx);
                (quad.uv[0], quad.uv[1], quad.uv[2], quad.uv[3]) = (new(uv.XMax, uv.YMin), uv.Max, new(uv.XMin, uv.YMax), uv.Min);
                quad.color = field.ColorOf(at.Value, unit);
                quad.count = 1;
            }
    }
}

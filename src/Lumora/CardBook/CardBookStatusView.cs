using System.Globalization;

namespace Lumora;

/// <summary>The grade of a group's cards, round its emblem.</summary>
public sealed class CardBookStatusView : Component
{
    private const float FillSeconds = 0.6f, PopSeconds = 0.2f, EmptyAlpha = 0.45f;

    /// <summary>The colours of the highest grade wander round.</summary>
    private const float SecondsOfRound = 4;

    public RingGauge gauge = null!;
    public CanvasNode dot = null!;
    public Emblem emblem = null!;
    public CanvasGroup emblemBase = null!;
    public Box track = null!, badge = null!;
    public Text letter = null!, level = null!;

    /// <summary>Two for each grade: where its ring begins and where it ends.</summary>
    public Color[] colors = [];

    public Gradient[] badges = [];

    private readonly Color[] wandering = new Color[9];
    private float value;
    private double began;
    private bool isHighest;

    /// <param name="emblemPath">The emblem of the group.</param>
    /// <param name="grade">What its cards are worth; <see cref="CardGrade.NON"/> without cards.</param>
    /// <param name="gauge">The way to the next grade or level.</param>
    /// <param name="level">Of the highest grade; 0 shows none.</param>
    /// <param name="isMaxLevel">There is no higher one.</param>
    public void Show(WWWFile.DownloadPath? emblemPath, CardGrade grade, float gauge, int level, bool isMaxLevel)
    {
        emblem.UpdateEmblem(emblemPath);
        bool isGraded = grade is >= CardGrade.C and <= CardGrade.R;
        isHighest = grade == CardGrade.R;
        emblemBase.Alpha = isGraded ? 1 : EmptyAlpha;
        badge.Object.SetActive(isGraded);
        (value, began) = (isGraded ? gauge : 0, Clock.RealTime);
        if (!isGraded)
        {
            track.Glow = default;
            return;
        }
        int first = 2 * (int)grade;
        this.gauge.Colors = colors[first..(first + 2)];
        track.Glow = new(0, 0, isHighest ? 18 : 12, colors[first + 1].WithAlpha(isHighest ? 0.67f : 0.4f));
        badge.Fill = badges[(int)grade];
        letter.Value = grade.ToString();
        letter.Color = isHighest ? this.level.Color : Color.White;
        this.level.Value = !isHighest ? "" : isMaxLevel ? "MAX" : level > 0 ? level.ToString(CultureInfo.InvariantCulture) : "";
        this.level.Object.SetActive(this.level.Value != "");
    }

    protected override void Update()
    {
        double passed = Clock.RealTime - began;
        float share = (float)Math.Min(passed / FillSeconds, 1);
        gauge.Value = value * share * (2 - share);
        dot.Object.SetActive(gauge.Value is > 0 and < 1);
        dot.AnchoredPosition = gauge.PlaceAt(gauge.Value);
        badge.Node.LocalScale = new((float)Math.Min(passed / PopSeconds, 1));
        if (isHighest && !Setting.IsLowQuality)
            Wander();
    }

    /// <summary>From one colour to the other and back, once round the ring.</summary>
    private void Wander()
    {
        Color first = colors[^2], last = colors[^1];
        for (int i = 0; i < wandering.Length; i++)
        {
            double place = ((double)i / (wandering.Length - 1) + Clock.OrnamentTime / SecondsOfRound) % 1;
            wandering[i] = Color.Lerp(first, last, 1 - MathF.Abs(2 * (float)place - 1));
        }
        gauge.Colors = wandering;
    }
}

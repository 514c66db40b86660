namespace Lumora;

/// <summary>
/// The frame of a card: the colours and the letter of its grade, and its stars or its level. Whoever shows a card puts
/// its picture in. All measures follow from the width; a small card shows nothing but picture and frame.
/// </summary>
public sealed class CardFrame : Box
{
    private const float SmallestWithLetter = 72;
    private const int StepsOfRound = 48;
    private const float SecondsOfRound = 4, SecondsOfShine = 5;

    private static readonly string[] Letters = ["", "C", "B", "A", "S", "R", ""];

    public Image Picture = null!;

    /// <summary>Seen until the picture is there.</summary>
    public Box Bed = null!;

    /// <summary>What the kind of its set adds to the frame; nothing without a picture.</summary>
    public Image Ornament = null!;

    /// <summary>The shade on which stars and level stand.</summary>
    public Box Ground = null!;

    public StarRow Stars = null!;

    /// <summary>Stands in place of the stars on cards of the highest grade.</summary>
    public Text Level = null!;

    public Box Corner = null!;
    public Text Letter = null!;

    // By grade, beginning with the empty place and ending with cards that have none.
    public Gradient[] GradeFills = [];
    public Gradient[] CornerFills = [];
    public Color[] LetterColors = [];

    /// <summary>The light round cards of the highest grade.</summary>
    public BoxShadow HighestGlow;

    /// <summary>Crosses their pictures again and again.</summary>
    public CardShine Shine = null!;

    /// <summary>The colours of the highest grade on their way round the card.</summary>
    private Gradient[] rounds = [];

    private float laidOutFor;
    private CardGrade grade = CardGrade.EMPTY;
    private int level;

    /// <param name="level">Its stars, or the number on cards of the highest grade; 0 shows neither.</param>
    public void Show(CardGrade grade, int level)
    {
        (this.grade, this.level) = (grade, level);
        int look = (int)grade + 1;
        Fill = GradeFills[look];
        Glow = grade == CardGrade.R ? HighestGlow : default;
        Corner.Fill = CornerFills[look];
        Letter.Color = LetterColors[look];
        Letter.Value = Letters[look];
        Shine.Seconds = grade == CardGrade.R ? SecondsOfShine : 0;
        Stars.Show(level);
        Level.Value = $"Lv {level}";
        LayOut();
    }

    /// <summary>Lets the light cross the card once, whatever its grade.</summary>
    public void Flash() => Shine.Flash();

    protected override void Draw(Painter painter, Color tint)
    {
        if (CanvasNode!.Size.X != laidOutFor)
            LayOut();
        if (grade == CardGrade.R && !Setting.IsLowQuality)
            WanderRound();
        base.Draw(painter, tint);
    }

    private void WanderRound()
    {
        if (rounds.Length == 0)
        {
            Gradient own = GradeFills[(int)CardGrade.R + 1];
            // None of them lies quite straight: all have as many corners, and a menu that is drawn after the card is known again.
            rounds = [.. Enumerable.Range(0, StepsOfRound).Select(i => Gradient.Linear(own.Angle + 360f * (i + 0.5f) / StepsOfRound, [.. own.Stops]))];
        }
        Fill = rounds[(int)(Clock.OrnamentTime / SecondsOfRound % 1 * StepsOfRound)];
    }

    private void LayOut()
    {
        float width = laidOutFor = CanvasNode!.Size.X, frame = Math.Max(3, MathF.Floor(width / 36));
        Radius = Corner.Radius = Math.Max(9, MathF.Round(0.11f * width));
        Ground.Radius = Radius - frame;
        Picture.Radius = Ornament.Radius = Radius - frame;
        Picture.CanvasNode!.Stretch(frame, frame, frame, frame);
        // A little smaller, so that it does not shine through the picture's soft rim.
        Bed.Radius = Radius - frame - 1;
        Bed.CanvasNode!.Stretch(frame + 1, frame + 1, frame + 1, frame + 1);
        Ornament.CanvasNode!.Stretch(frame, frame, frame, frame);
        Ground.CanvasNode!.Stretch(frame, 0.54f * CanvasNode.Size.Y, frame, frame);

        Shine.CanvasNode!.Stretch(frame, frame, frame, frame);
        bool isGraded = Letter.Value != "" && width >= SmallestWithLetter, isHighest = grade == CardGrade.R;
        Corner.Object.SetActive(isGraded);
        Ground.Object.SetActive(Letter.Value != "");
        Bed.Object.SetActive(Letter.Value != "");
        Corner.CanvasNode!.SetSize(new(MathF.Round(0.25f * width) + 4));
        Letter.Size = Math.Max(20, 0.17f * width);

        float star = Math.Max(14, MathF.Round(0.115f * width)), foot = frame + 0.05f * width;
        Stars.Object.SetActive(isGraded && level > 0 && !isHighest);
        Stars.CanvasNode!.Stretch(0, CanvasNode.Size.Y - foot - star, 0, foot);
        foreach (Graphic it in Stars.stars)
            it.CanvasNode!.SetSize(new(star));
        Level.Object.SetActive(isGraded && level > 0 && isHighest);
        Level.Size = Math.Max(20, 0.15f * width);
        Level.CanvasNode!.Stretch(0, CanvasNode.Size.Y - foot - 1.1f * Level.Size, 0, foot);
    }
}

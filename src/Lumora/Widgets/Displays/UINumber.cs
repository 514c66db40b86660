using System.Globalization;

namespace Lumora;

/// <summary>
/// Shows a number with one sprite for each place. The children named "0", "1", "2" … are the places from the units on;
/// their positions say where a full row stands.
/// </summary>
public class UINumber : Component
{
    /// <summary>Where a number stands that needs fewer places than there are.</summary>
    public enum PivotType
    {
        /// <summary>At the end of the row: it grows to the left.</summary>
        Left,
        Center,

        /// <summary>At the start of the row.</summary>
        Right,

        /// <summary>Nothing moves.</summary>
        Fixed,

        /// <summary>With its first digit at the display's own place.</summary>
        Fixed_LeftAlign,
    }

    private const float Unset = float.MaxValue;

    public string NumberSpriteNamePrefix = "";
    public PivotType Pivot;
    public int InitValue;

    /// <summary>The fewest places shown; zeros fill the high ones.</summary>
    public int FillZero;

    /// <summary>Edges of the row, if not those of the digits.</summary>
    public float ManualPosLeft = Unset;
    public float ManualPosRight = Unset;

    /// <summary>Separators, the one next to the units first.</summary>
    [LayoutField(Optional = true)] public tessel.UICache[] Commas = [];
    public int CommaDigitDistance = 3;

    /// <summary>Pictures to stand before the number, such as plus and minus.</summary>
    [LayoutField(Optional = true)] public tessel.UICache[] Signs = [];
    public float SignPadding;

    /// <summary>Which of <see cref="Signs"/> shows, -1 for none.</summary>
    public int SelectedSign = -1;

    private readonly string[] names = new string[10];
    private Vector3[]? digitPlaces;
    private Vector3[] commaPlaces = [];
    private uint shown;

    /// <summary>The places, units first.</summary>
    public FixedArray<tessel.UICache> NumberSprites { get; private set; } = new(1);

    /// <summary>Places that the number itself needs.</summary>
    public int ValueLength { get; private set; }

    /// <summary>Places filled up with zeros.</summary>
    public int ZeroLength { get; private set; }

    public int Length => ValueLength + ZeroLength;

    public bool IsInit { get; private set; }

    /// <summary>The whole row of digits.</summary>
    public Rect Bounds { get; private set; }

    /// <summary>One digit, seen from its own place.</summary>
    public Rect BoundsNumber { get; private set; }

    /// <summary>The gap between two digits.</summary>
    public float PaddingWidth { get; private set; }

    /// <summary>The number. Setting the one that shows costs nothing.</summary>
    public uint Value
    {
        get
        {
            InitOnce();
            return shown;
        }
        set
        {
            InitOnce();
            if (value != shown)
                ForceSetValue(value);
        }
    }

    /// <summary>Looks all parts up and shows <see cref="InitValue"/>.</summary>
    public void Init()
    {
        IsInit = true;
        for (int i = 0; i < names.Length; i++)
            names[i] = NumberSpriteNamePrefix + i;

        NumberSprites = new(Math.Max(Node.ChildCount, 1));
        foreach (Node child in Node.Children)
            if (TryGetPlace(child, out int place) && CreateNumberObject(child, place) is { } digit)
                NumberSprites.Add(digit);
        NumberSprites.Sort(static (a, b) => PlaceOf(a.transform!).CompareTo(PlaceOf(b.transform!)));
        digitPlaces ??= [.. NumberSprites.Select(static it => it.transform!.LocalPosition)];
        if (commaPlaces.Length == 0)
            commaPlaces = [.. Commas.Select(static it => it.transform?.LocalPosition ?? default)];
        CalculateBounds();
        ForceSetValue((uint)Math.Max(InitValue, 0));
    }

    public void Refresh() => ForceSetValue((uint)Math.Max(InitValue, 0));

    /// <summary>Shows a number, even the one that shows already.</summary>
    public void ForceSetValue(uint value)
    {
        InitOnce();
        int places = NumberSprites.Count;
        shown = places == 0 ? 0 : value;
        ValueLength = places == 0 ? 0 : CountDigits(value);
        ZeroLength = 0;
        if (ValueLength > places)
        {
            // Too many digits for the row: as much as it can show.
            ValueLength = places;
            shown = 0;
            for (int i = 0; i < places; i++)
                shown = shown * 10 + 9;
        }
        else
            ZeroLength = Math.Max(0, Math.Min(FillZero, places) - ValueLength);

        uint rest = shown;
        for (int i = 0; i < places; i++, rest /= 10)
        {
            tessel.UICache digit = NumberSprites[i];
            if (i >= Length)
            {
                digit.gameObject!.SetActive(false);
                continue;
            }
            SetSprite(digit, rest % 10);
            if (IsRunning && digit.widget is { Enabled: true })
                digit.gameObject!.SetActive(true);
        }
        UpdatePivotPosition();
        UpdateCommas();
        UpdateSign();
    }

    /// <summary>Puts all digits where they stand in a full row.</summary>
    public void CleanPivotPosition()
    {
        InitOnce();
        if (Pivot is not (PivotType.Fixed or PivotType.Fixed_LeftAlign))
            PlaceDigits(NumberSprites.Count, 0);
    }

    public static int CalcDigitCount(int value) => CountDigits((uint)Math.Max(value, 0));

    /// <summary>A handle on a child that can show a digit; null for any other.</summary>
    protected virtual tessel.UICache? CreateNumberObject(Node child, int digit)
        => child.Object.Get<UISprite>() is null ? null : new(child);

    protected virtual void SetSprite(tessel.UICache co, uint number) => co.sprite!.spriteName = names[number];

    private static int CountDigits(uint value)
    {
        int count = 1;
        for (; value >= 10; value /= 10)
            count++;
        return count;
    }

    private static bool TryGetPlace(Node child, out int place) => int.TryParse(child.Name, NumberStyles.None, CultureInfo.InvariantCulture, out place);

    private static int PlaceOf(Node child) => int.Parse(child.Name, CultureInfo.InvariantCulture);

    private void InitOnce()
    {
        if (!IsInit)
            Init();
    }

    private void CalculateBounds()
    {
        int count = NumberSprites.Count;
        if (count == 0)
            return;
        Node units = NumberSprites[0].transform!, last = NumberSprites[count - 1].transform!;
        Vector2 half = units.LocalScale.xy() / 2;
        BoundsNumber = Rect.FromEdges(-half.X, half.Y, half.X, -half.Y);
        if (ManualPosLeft == Unset)
            ManualPosLeft = last.LocalPosition.X - half.X;
        if (ManualPosRight == Unset)
            ManualPosRight = units.LocalPosition.X + half.X;
        Bounds = Rect.FromEdges(ManualPosLeft, last.LocalPosition.Y + half.Y, ManualPosRight, last.LocalPosition.Y - half.Y);
        PaddingWidth = count < 2 ? 0 : (Bounds.Width - BoundsNumber.Width * count) / (count - 1);
    }

    private void UpdatePivotPosition()
    {
        int free = NumberSprites.Count - Length;
        switch (Pivot)
        {
            case PivotType.Left:
                PlaceDigits(Length, 0);
                break;
            case PivotType.Center:
                PlaceDigits(Length, free / 2f);
                break;
            case PivotType.Right:
                PlaceDigits(Length, free);
                break;
            case PivotType.Fixed_LeftAlign:
                float shift = free > 0 ? digitPlaces![Length].X : 0;
                for (int i = 0; i < NumberSprites.Count; i++)
                    NumberSprites[i].transform!.LocalPosition = digitPlaces![i] - new Vector3(shift, 0, 0);
                for (int i = 0; i < Commas.Length; i++)
                    if (Commas[i].transform is { } comma)
                        comma.LocalPosition = commaPlaces[i] - new Vector3(shift, 0, 0);
                break;
        }
    }

    /// <param name="count">How many digits, from the units on.</param>
    /// <param name="skipped">How many places stay free at the end of the row.</param>
    private void PlaceDigits(int count, float skipped)
    {
        float step = BoundsNumber.Width + PaddingWidth, end = Bounds.XMax - BoundsNumber.Width / 2;
        for (int i = 0; i < count; i++)
            NumberSprites[i].transform!.SetLocalPositionX(end - step * (i + skipped));
    }

    private void UpdateCommas()
    {
        if (Pivot is not (PivotType.Fixed or PivotType.Fixed_LeftAlign))
            return;
        for (int i = 0; i < Commas.Length; i++)
            Commas[i].gameObject?.SetActive((i + 1) * CommaDigitDistance < Length);
    }

    private void UpdateSign()
    {
        if (SelectedSign >= Signs.Length)
            return;
        for (int i = 0; i < Signs.Length; i++)
            Signs[i].gameObject?.SetActive(i == SelectedSign);
        if (SelectedSign < 0 || Length == 0 || Signs[SelectedSign].transform is not { } sign)
            return;
        tessel.UICache first = NumberSprites[Length - 1];
        float before = ((int)first.widget!.pivot % 3) * -0.5f * first.transform!.LocalScale.X;
        Vector3 place = sign.LocalPosition;
        sign.WorldPosition = first.transform.WorldPosition;
        sign.LocalPosition = place with { X = sign.LocalPosition.X + before - SignPadding };
    }

    protected override void Start() => InitOnce();

    protected override void OnEnable() => ShowDigits(true);

    protected override void OnDisable() => ShowDigits(false);

    private void ShowDigits(bool show)
    {
        for (int i = 0; i < Length; i++)
            NumberSprites[i].gameObject!.SetActive(show);
    }
}

namespace Ext.Kiln3D.UI;

/// <summary>Shows a number with one picture for each digit; element 0 is the ones.</summary>
public sealed class NumberBox : AlignedBox
{
    private uint value;

    /// <summary>Shows zeros in front, up to so many digits.</summary>
    [field: LayoutField(Optional = true)]
    public int FillZero { get; set; }

    /// <summary>What parts the groups of digits, beginning with the ones.</summary>
    [field: LayoutField(Optional = true)]
    public UICache?[] Commas { get; set; } = [];

    [field: LayoutField(Optional = true)]
    public float CommaSpacingBefore { get; set; }

    [field: LayoutField(Optional = true)]
    public float CommaSpacingAfter { get; set; }

    /// <summary>Digits in a group.</summary>
    [field: LayoutField(Optional = true)]
    public int CommaVisibleTerm { get; set; } = 3;

    /// <summary>Pictures of which one may stand in front of the number.</summary>
    [field: LayoutField(Optional = true)]
    public UICache?[] Signs { get; set; } = [];

    [field: LayoutField(Optional = true)]
    public float SignPadding { get; set; }

    /// <summary>-1 for none; it shows with the next <see cref="SetValue"/>.</summary>
    [field: LayoutField(Optional = true)]
    public int SelectedSign { get; set; } = -1;

    public UICache? SelectedSignObject => SelectedSign >= 0 && SelectedSign < Signs.Length ? Signs[SelectedSign] : null;

    public uint Value
    {
        get => value;
        set
        {
            if (this.value != value)
                SetValue(value);
        }
    }

    /// <summary>Digits of the number itself, and zeros in front of them.</summary>
    public int ValueCount { get; set; }

    public int ZeroCount { get; set; }

    public override int Count => ValueCount + ZeroCount;

    public bool UseComma => Commas.Length > 0;

    public bool UseSign => SelectedSignObject is not null;

    public float NumberWidth => GetWidth(0);

    public float CommaWidth => UseComma ? (Commas[0]?.rectTransform).GetWidth() : 0;

    public float SignWidth => (SelectedSignObject?.rectTransform).GetWidth();

    public override float ActualWidth
    {
        get
        {
            if (Count < 1)
                return 0;
            float width = NumberWidth * Count + Spacing * (Count - 1);
            if (UseComma && CommaVisibleTerm > 0)
                width += (CommaWidth + CommaSpacingBefore + CommaSpacingAfter) * ((Count - 1) / CommaVisibleTerm);
            return UseSign ? width + SignWidth + SignPadding : width;
        }
    }

    /// <summary>A number with more digits than there are elements shows as nines.</summary>
    public void SetValue(uint value)
    {
        int room = Elements.Length;
        ValueCount = Math.Min(CalcDigitCount(value), room);
        ZeroCount = Math.Clamp(FillZero - ValueCount, 0, room - ValueCount);
        this.value = CalcDigitCount(value) > room ? (uint)Math.Pow(10, room) - 1 : value;

        uint rest = this.value;
        for (int i = 0; i < room; i++, rest /= 10)
        {
            if (!UICache.IsValid(Elements[i]))
                continue;
            if (i < Count)
                SetSprite(Elements[i]!, rest % 10);
            // While the box is off, it shows its digits when it comes back.
            if (i >= Count || IsRunning && Elements[i]!.graphic is { Enabled: true })
                Elements[i]!.gameObject!.SetActive(i < Count);
        }
        UpdateAlignment();
        UpdateEtc();
    }

    public void SetSprite(UICache element, uint number) => element.graphic.TrySetSprite(Sprites.IsAlive() ? Sprites.GetSpriteCache((int)number) : null);

    public static int CalcDigitCount(long value)
    {
        int count = 1;
        while ((value /= 10) != 0)
            count++;
        return count;
    }

    /// <summary>Shows the commas and the sign that belong to the present number.</summary>
    public void UpdateEtc()
    {
        for (int i = 0; i < Commas.Length; i++)
            if (UICache.IsValid(Commas[i]))
                Commas[i]!.gameObject!.SetActive((i + 1) * CommaVisibleTerm < Count);
        foreach (UICache? sign in Signs)
            if (UICache.IsValid(sign))
                sign.gameObject!.SetActive(sign == SelectedSignObject);
        if (UICache.IsValid(SelectedSignObject) && Count > 0 && Elements[Count - 1]?.rectTransform is { } highest)
            SelectedSignObject.rectTransform!.SetAnchoredPositionX(highest.AnchoredPosition.X - SignPadding - NumberWidth);
    }
}

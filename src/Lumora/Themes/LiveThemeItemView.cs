namespace Lumora;

/// <summary>Half a double page of the theme book: a live theme with a card for each member, in the light of the theme.</summary>
public sealed class LiveThemeItemView : Component
{
    private const int MostInOneRow = 3;
    private const float Head = 116, RowHeight = 262, Enlarged = 1.25f;

    private static readonly Color Night = new(0.07f, 0.055f, 0.2f), Violet = new(0.42f, 0.3f, 0.8f);

    /// <summary>Below the shade of the fold, and above it.</summary>
    public SceneObject[] onTheme = [];
    public SceneObject offTheme = null!;
    public Box ground = null!;
    public Graphic light = null!;

    /// <summary>What there is to see on a page, by the kind of the theme's light; the last one for those without.</summary>
    public SpritesComponent motifs = null!;
    public Image motif = null!;

    public Emblem emblem = null!;
    public Text themeSetName = null!;

    public Button leader = null!;
    public SceneObject on = null!, off = null!;

    /// <summary>The first; others are made like it.</summary>
    public LiveThemeHolder holder = null!;

    private readonly List<LiveThemeHolder> holders = [];

    /// <summary>Null on an empty page.</summary>
    public LiveThemeControl.LiveThemeItem? Theme { get; private set; }

    /// <param name="theme">Null for an empty page.</param>
    /// <param name="selected">The code of a card to mark.</param>
    public void Show(LiveThemeControl.LiveThemeItem? theme, short selected = -1)
    {
        Theme = theme;
        foreach (SceneObject it in onTheme)
            it.SetActive(theme is not null);
        offTheme.SetActive(theme is null);
        if (theme is null)
        {
            ground.Fill = Night;
            return;
        }
        ShowLight(theme.LiveTheme);
        emblem.UpdateEmblem(theme.Group.EmblemImagePath);
        themeSetName.Value = theme.LiveTheme.LocaleName;
        ShowLeader();
        ShowCards(theme.ThemeCardItemList, selected);
    }

    /// <summary>Where a card stands; null for one of another theme.</summary>
    public CanvasNode? PlaceOf(LiveThemeControl.ThemeCardItem card) => holders.Find(it => it.Item == card)?.CanvasNode;

    /// <param name="isNew">The crown jumps.</param>
    public void ShowLeader(bool isNew = false)
    {
        if (Theme is null)
            return;
        bool isLeader = LiveThemeControl.IsLiveThemeLeaderCode(Theme.Code);
        leader.Object.SetActive(Theme.IsHave);
        on.SetActive(isLeader);
        off.SetActive(!isLeader);
        if (isLeader && isNew)
            on.Get<AnimationPlayer>()!.Play("Jump");
    }

    private void ShowLight(LiveThemeDataControl.Data theme)
    {
        Color tone = ((Color)theme.LiveThemeAuraColor).WithAlpha(1), deep = Deepen(tone);
        ground.Fill = Gradient.Linear(160, At(0, 0.34f), At(0.6f, 0.2f), At(1, 0.42f));
        light.Color = deep.WithAlpha(0.5f);
        motif.Sprite = motifs.GetSprite(theme.IsLiveThemeAura ? theme.LiveThemeAuraPreset : motifs.SpriteLast);
        motif.Color = Color.Lerp(Color.White, tone, 0.4f);

        Gradient.Stop At(float place, float share) => new(place, Color.Lerp(Night, deep, share));
    }

    /// <summary>Without the white in it; what is almost white shines violet.</summary>
    private static Color Deepen(Color tone)
    {
        float least = Math.Min(tone.R, Math.Min(tone.G, tone.B)), strength = Math.Max(tone.R, Math.Max(tone.G, tone.B)) - least, white = 0.6f * least;
        return Color.Lerp(Violet, new(tone.R - white, tone.G - white, tone.B - white), Math.Min(3 * strength, 1));
    }

    /// <summary>Few cards stand in one row, and are larger.</summary>
    private void ShowCards(LiveThemeControl.ThemeCardItem?[] cards, short selected)
    {
        holder.ShowAll(holders, cards, selected);
        bool isOneRow = cards.Length <= MostInOneRow;
        int first = isOneRow ? cards.Length : (cards.Length + 1) / 2;
        Vector2 size = new Vector2(174, 234) * (isOneRow ? Enlarged : 1);
        float gap = first > MostInOneRow ? 14 : 28;
        for (int i = 0; i < cards.Length; i++)
        {
            (int row, int column) = (i / first, i % first);
            int inRow = row == 0 ? first : cards.Length - first;
            float x = (CanvasNode!.Size.X - inRow * size.X - (inRow - 1) * gap) / 2 + column * (size.X + gap);
            float y = isOneRow ? Head + (2 * RowHeight - gap - size.Y) / 2 : Head + row * RowHeight;
            CanvasNode place = holders[i].CanvasNode!;
            place.SetSize(size);
            place.AnchoredPosition = new(x + size.X / 2, -y - size.Y / 2);
        }
    }
}

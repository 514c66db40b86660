namespace Lumora;

/// <summary>
/// The short show before a song: the deck, and the fever that its theme begins with. The cards of the theme pulse three
/// times, then the stage takes over.
/// </summary>
public sealed class IngameThemeBonus : NView
{
    public enum STATE
    {
        Build,
        Intro,
        ThemeCardScale,
        ThemeCardLoop1,
        ThemeCardLoop2,
        ThemeCardLoop3,
        Outro,
        OutroNoTheme,
        Done,
    }

    private const string AnimIntro = "Intro", AnimOutro = "Outro", AnimOutroNoTheme = "OutroNoTheme";
    private const string AnimThemeCardScale = "ThemeCardScale", AnimThemeCardLoop = "ThemeCardLoop";

    /// <summary>More cards than this stand in two rows.</summary>
    private const int MostInRow = 7;

    /// <summary>Everything that is shown, with the clips of the show.</summary>
    public AnimationPlayer Base = null!;

    public LayoutGroup Layout = null!;

    /// <summary>A place for a card, with the clips of a card that belongs to the theme; the layout gives the first.</summary>
    public AnimationPlayer Slot = null!;

    public SceneObject NoTheme = null!;
    public SceneObject Theme = null!;

    /// <summary>By level, from 1 on.</summary>
    public SceneObject[] Levels = [];

    private readonly List<AnimationPlayer> slots = [];
    private readonly List<AnimationPlayer> themeFxs = [];

    public STATE State { get; private set; }

    public int ThemeLevel { get; private set; }

    public bool IsOpened => Base.Object.ActiveSelf;

    private static IngameView? View => IngameView.Instance;

    protected override void Awake() => Close();

    /// <param name="themeLevel">0 to 3.</param>
    public void Open(int themeLevel)
    {
        State = STATE.Build;
        ThemeLevel = themeLevel;
        // Without cards there is nothing to show.
        if (View is not { Cards.Count: > 0 } view)
        {
            Close();
            return;
        }
        NoTheme.SetActive(themeLevel == 0);
        Theme.SetActive(themeLevel > 0);
        for (int i = 0; i < Levels.Length; i++)
            Levels[i].SetActive(i + 1 == themeLevel);
        ShowCards(view);
        Base.Object.SetActive(true);
    }

    public void Play()
    {
        if (State != STATE.Build || !IsOpened)
            return;
        State = STATE.Intro;
        Play(Base, AnimIntro);
    }

    public void Close() => Base.Object.SetActive(false);

    protected override void Update()
    {
        if (State == STATE.Build || !IsOpened || (State is > STATE.Intro and < STATE.Outro ? themeFxs[0] : Base).IsPlaying)
            return;
        switch (State)
        {
            case STATE.Intro when ThemeLevel == 0:
                State = STATE.OutroNoTheme;
                Play(Base, AnimOutroNoTheme);
                break;
            case STATE.Intro when themeFxs.Count > 0:
                PlayCards(AnimThemeCardScale);
                break;
            case STATE.ThemeCardScale or STATE.ThemeCardLoop1 or STATE.ThemeCardLoop2:
                PlayCards(AnimThemeCardLoop);
                break;
            case STATE.Intro or STATE.ThemeCardLoop3:
                PlayOutro();
                break;
            default:
                Close();
                break;
        }
    }

    private void ShowCards(IngameView view)
    {
        int count = view.Cards.Count;
        while (slots.Count < count)
            slots.Add(slots.Count == 0 ? Slot : Slot.Object.Clone().Get<AnimationPlayer>()!);
        Layout.Columns = count > MostInRow ? (count + 1) / 2 : count;
        themeFxs.Clear();
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].Object.SetActive(i < count);
            if (i >= count)
                continue;
            int member = view.CardRandomList[i];
            IngameView.IngameCard? card = view.Cards[member];
            slots[i].Object.GetInChildren<IngameCardObject>(includeInactive: true)!.Refresh(view.Renderer, member, card);
            if (card is { IsRaveBonusEffect: true })
                themeFxs.Add(slots[i]);
        }
    }

    private void PlayCards(string clip)
    {
        State++;
        foreach (AnimationPlayer card in themeFxs)
            Play(card, clip);
    }

    private void PlayOutro()
    {
        State = STATE.Outro;
        Play(Base, AnimOutro);
        View!.OpenFever(ThemeLevel);
    }

    private static void Play(AnimationPlayer player, string clip)
    {
        player.Rewind();
        player.Play(clip);
    }
}

namespace Lumora;

/// <summary>A present of a calendar: still to come, to be taken, or the stamp of one that was taken.</summary>
public sealed class PresentView : Component
{
    public enum Look
    {
        Ahead,
        Open,
        Taken,
    }

    private const float StampedAlpha = 0.25f;
    private static readonly Color Gold = new(1, 0.79f, 0.3f);

    public Text title = null!, amount = null!;
    public Image sign = null!;
    public CanvasGroup reward = null!;
    public SceneObject ahead = null!, open = null!, taken = null!, stampBase = null!;
    public AnimationPlayer anim = null!;

    /// <summary>Only where there is room: a second line, what is pressed, and what stands in its place before and after.</summary>
    public Text? detail;
    public SceneObject? claim, claimAhead, claimed;

    /// <summary>The amount, where <see cref="claim"/> takes its place.</summary>
    public Text? corner;

    /// <summary>What a wide box has inside, in place of the sign.</summary>
    public SceneObject? box, boxClaim;

    /// <summary>Its lid jumps while it can be opened.</summary>
    public AnimationPlayer? gift;
    public GoodsView[] contents = [];

    public Look State { get; private set; }

    /// <summary>Called with a touch, whatever the state.</summary>
    public Action? Pressed { get; set; }

    /// <param name="name">The day or the step.</param>
    /// <param name="rewards">Several of them come in a box.</param>
    /// <param name="state">How it looks.</param>
    /// <param name="isWide">There is room for button and contents.</param>
    public void Show(string name, Goods[] rewards, Look state, bool isWide = true)
    {
        State = state;
        bool isBox = rewards.Length > 1, isOpenBox = isBox && box is not null && isWide,
            hasCorner = corner is not null && state == Look.Open && isWide && !isBox;
        // One can look into a box before its day.
        Object.Get<Button>()!.Enabled = state == Look.Open || state == Look.Ahead && isBox;
        title.Value = name;
        title.Color = state == Look.Open ? Gold : Color.White;
        ahead.SetActive(state == Look.Ahead);
        open.SetActive(state == Look.Open);
        taken.SetActive(state == Look.Taken);
        stampBase.SetActive(state == Look.Taken);
        reward.Alpha = state == Look.Taken ? StampedAlpha : 1;
        sign.Object.SetActive(!isOpenBox);
        sign.Sprite = isBox ? VectorArt.Get("icons/present") : rewards is [var first, ..] ? RewardLook.IconOf(first.Kind) : null;
        string number = isBox || rewards.Length == 0 ? "" : rewards[0].Quantity.ToCommaSeparatedStringI();
        amount.Value = hasCorner ? "" : number;
        if (corner is not null)
            corner.Value = hasCorner ? number : "";
        claim?.SetActive(state == Look.Open && isWide && !isOpenBox);
        boxClaim?.SetActive(state == Look.Open);
        claimAhead?.SetActive(state == Look.Ahead);
        claimed?.SetActive(state == Look.Taken);
        box?.SetActive(isOpenBox);
        if (isOpenBox && state == Look.Open)
            gift?.Play("Jump");
        else
            gift?.Stop();
        for (int i = 0; i < contents.Length; i++)
            contents[i].Show(isOpenBox ? rewards.ElementAtOrDefault(i) : null);
    }

    /// <summary>The stamp falls.</summary>
    public AnimationPlayer Stamp()
    {
        SoundFx.Play(AssetControl.SOUND_STAMP);
        anim.Play("Fall");
        return anim;
    }

    /// <summary>What could not be taken until now lights up.</summary>
    public void LightUp() => anim.Play("Reach");

    // Called by the layout.
    private void OnPress() => Pressed?.Invoke();
}

/*
 * Shows one group of shop menus as a head with sign, title and marks above a list of rows that
 * folds. Show runs on each refresh: it binds the group, settles marks and rows, and starts Fold
 * only if the group or its open state has changed. Fold moves the height of the rows and the arrow
 * over several frames, so the running task is kept in folding for Show to stop. First reads the
 * bound group, so Show must have run before it is used.
 */
using System.Collections;
using TYPE = Lumora.StorePopup.TYPE;

namespace Lumora;

/// <summary>A group of the shop's menus. Its rows fold away while another group is open.</summary>
public sealed class StoreMenuGroupView : Component
{
    private const float Seconds = 0.2f, Height = 56, HeightWithTime = 72, HeightOfTime = 28;

    public Image sign = null!;
    public Text title = null!;
    public SceneObject newMark = null!, eventMark = null!, freeMark = null!;

    /// <summary>Seen while it is open.</summary>
    public SceneObject openBox = null!;
    public Node arrow = null!;

    /// <summary>The same for a group of one menu, which is chosen itself.</summary>
    public SceneObject chosenBox = null!;

    /// <summary>How long the player's own shop offers the same, below its name.</summary>
    public Countdown timeLeft = null!;
    public LayoutElement head = null!;
    public Color amber;
    public CanvasNode rows = null!;

    /// <summary>As many as the longest group had until now.</summary>
    public StoreMenuItemView[] menus = [];

    private FrameTask? folding;
    private StoreMenuControl.Group group = null!;

    /// <summary>Its first menu, which a press on the group opens.</summary>
    public StoreMenuControl.Data First => group.Menus[0];

    public void Show(StoreMenuControl.Group shown, StoreMenuControl.Data? chosen)
    {
        // Compared before group is overwritten; a view that is reused for another group folds at
        // once, without animation.
        bool isOther = group is null || group.Code != shown.Code;
        group = shown;
        sign.Sprite = VectorArt.Get("icons/" + SignOf(First.StoreType));
        title.Value = shown.Name;
        eventMark.SetActive(shown.Menus.Exists(static it => it.IsEvent));
        // Each mark reads those set above it, so this order puts event before free before new: a
        // group with all three kinds shows only the event mark.
        freeMark.SetActive(!eventMark.ActiveSelf && shown.Menus.Exists(static it => it.IsFree));
        newMark.SetActive(!eventMark.ActiveSelf && !freeMark.ActiveSelf && shown.Menus.Exists(static it => it.IsNew));
        // New rows are cloned from the first, so the layout must supply at least one. The array
        // never shrinks; surplus rows are switched off below.
        while (menus.Length < shown.Menus.Count)
            menus = [.. menus, menus[0].Object.Clone(rows).Get<StoreMenuItemView>()!];
        for (int i = 0; i < menus.Length; i++)
        {
            // A group of one has no need to say what is in it.
            menus[i].Object.SetActive(shown.Menus.Count > 1 && i < shown.Menus.Count);
            if (menus[i].Object.ActiveSelf)
                menus[i].Show(shown.Menus[i], shown.Menus[i] == chosen);
        }
        bool isOpen = chosen is not null && shown.Menus.Contains(chosen);
        chosenBox.SetActive(isOpen && shown.Menus.Count == 1);
        timeLeft.Object.Get<Text>()!.Color = isOpen ? Color.White : amber;
        ShowTime(First.StoreType == TYPE.MyStore && MyStoreInfoControl.RefreshTime > TimeControl.CurrentTime);
        // A refresh that changes neither the group nor its open state leaves a fold in progress
        // alone.
        if (openBox.ActiveSelf == isOpen && !isOther)
            return;
        openBox.SetActive(isOpen);
        folding?.Stop();
        folding = StartTask(Fold(isOpen, isOther ? 0 : Seconds));
    }

    private void ShowTime(bool isThere)
    {
        head.PreferredSize.Y = isThere ? HeightWithTime : Height;
        title.CanvasNode!.OffsetMin = title.CanvasNode.OffsetMin with { Y = isThere ? HeightOfTime : 0 };
        timeLeft.Object.SetActive(isThere);
        if (isThere)
            timeLeft.Run(MyStoreInfoControl.RefreshTime);
    }

    private IEnumerator Fold(bool isOpen, float seconds)
    {
        LayoutElement height = rows.Object.Get<LayoutElement>()!;
        rows.Object.SetActive(true);
        // Replaces the height that the last fold left, 0 after closing, before the rows are
        // measured.
        height.PreferredSize.Y = -1;
        float whole = LayoutSize.Height(rows), from = isOpen ? 0 : whole, to = isOpen ? whole : 0;
        double began = Clock.RealTime;
        for (float share = 0; share < 1;)
        {
            // Zero seconds gives 1 at once, so the loop sets the final height and angle in a
            // single pass without yielding.
            share = seconds > 0 ? Elapsed.RealTime(began, seconds) : 1;
            height.PreferredSize.Y = from + (to - from) * Ease.Out.At(share);
            arrow.LocalAngle = -90 * (isOpen ? share : 1 - share);
            if (share < 1)
                yield return Until.NextFrame;
        }
        // The first row is active only in a group of several menus, so the rows of a group of one
        // stay hidden even when it is open.
        rows.Object.SetActive(isOpen && menus[0].Object.ActiveSelf);
    }

    private static string SignOf(TYPE page) => page switch
    {
        TYPE.NewBanner => "megaphone",
        TYPE.Recommend => "shop",
        TYPE.Diamond => "diamond",
        TYPE.CardPack => "cards-filled",
        TYPE.RhythmPoint => "rhythm-point",
        TYPE.Headphone => "headphone",
        TYPE.Mic => "mic",
        TYPE.Special => "star",
        TYPE.InvenExpand => "plus",
        TYPE.MyStore => "store",
        TYPE.BGStore => "picture",
        TYPE.ArtistPack => "user",
        _ => "tag",
    };
}

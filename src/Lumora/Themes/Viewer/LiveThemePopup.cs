using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>One card of a live theme on a stage of its own: turned by the hand, heard and watched. The other members are a touch away.</summary>
public sealed partial class LiveThemePopup : Popup<LiveThemePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public LiveThemeControl.ThemeCardItem card = null!;

        public LiveThemeMedia media = new();
    }

    private const float GlideSeconds = 0.2f, Parallax = 0.025f, Follow = 3;

    public MeltingPicture background = null!;
    public LiveThemeCanvas canvas = null!;

    /// <summary>All that shines round the card, and what of it has the number that a theme names.</summary>
    public SceneObject lights = null!;
    public LiveThemeAuraItem[] auras = [];

    /// <summary>How the card comes and goes, and what its voice sends over the stage.</summary>
    public AnimationPlayer show = null!, waves = null!;

    // Twice each: level, and upright.
    public Emblem[] emblem = [];
    public Text[] groupName = [], artistName = [], liveThemeName = [];
    public SceneObject[] leader = [];
    public Button[] soundButton = [], videoButton = [];

    /// <summary>What is seen while the card stands, and while it lies.</summary>
    public CanvasGroup[] level = [];
    public CanvasGroup upright = null!;

    /// <summary>The members of the group: the first card, after which the others are made.</summary>
    public SceneObject otherMember = null!;
    public Button[] members = [];

    /// <summary>Stands round the member that is shown.</summary>
    public CanvasNode ring = null!;

    private LiveThemeControl.LiveThemeItem? theme;
    private bool isUpright;

    /// <summary>The card on the stage, or on its way there.</summary>
    public LiveThemeControl.ThemeCardItem? Shown { get; private set; }

    /// <summary>Another member's card that the player has touched; whoever opened the popup brings it.</summary>
    public LiveThemeControl.ThemeCardItem? Wanted { get; private set; }

    /// <summary>Lets the card on the stage go, and brings another one.</summary>
    public void ShowNext(LiveThemeControl.ThemeCardItem card, LiveThemeMedia media)
    {
        (Given.card, Given.media, Wanted) = (card, media, null);
        StopAll();
        CoroutineTaskManager.AddTask(Change());
    }

    /// <summary>The card that was touched cannot be shown.</summary>
    public void KeepCard() => Wanted = null;

    public override void OnBack()
    {
        if (isUpright)
            OnUpright(0);
        else
            base.OnBack();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        theme = LiveThemeControl.FindToLiveThemeItem(Given.card.LiveThemeCard.LiveThemeID)!;
        bool isLeader = LiveThemeControl.IsLiveThemeLeaderCode(theme.Code);
        for (int i = 0; i < emblem.Length; i++)
        {
            emblem[i].UpdateEmblem(theme.Group.EmblemImagePath);
            groupName[i].Value = theme.Group.Name;
            liveThemeName[i].Value = theme.LiveTheme.LocaleName;
            leader[i].SetActive(isLeader);
        }
        lights.SetActive(!Setting.IsLowQuality);
        for (int i = 0; i < auras.Length; i++)
        {
            auras[i].Object.SetActive(theme.LiveTheme.IsLiveThemeAura && theme.LiveTheme.LiveThemeAuraPreset == i);
            auras[i].Color = ((Color)theme.LiveTheme.LiveThemeAuraColor).WithAlpha(1);
        }
        ShowMembers(theme);
        Lay(isUpright: false);
        (canvas.stand.Node.LocalAngle, canvas.stand.Node.LocalScale) = (0, Vector3.One);
        ShowCard();
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopAll();
        Wanted = null;
    }

    protected override void Update()
    {
        ShowButtons();
        if (Shown is not null && members.ElementAtOrDefault(Shown.GetArtistIndex()) is { } member)
            ring.AnchoredPosition += (member.CanvasNode!.AnchoredPosition - ring.AnchoredPosition) * (1 - MathF.Exp(-5 / GlideSeconds * Clock.RealDelta));
        MoveBackground();
    }

    private IEnumerator Change()
    {
        canvas.torque.IsAvailableRotate = false;
        Shown = Given.card;
        Play(show, "Leave");
        while (show.IsPlaying)
            yield return Until.NextFrame;
        // It may have been closed before the first card was gone.
        if (IsOpened)
            ShowCard();
    }

    private void ShowCard()
    {
        Shown = Given.card;
        LiveThemeCardDataControl.Data card = Shown.LiveThemeCard;
        bool hasMovie = card.LiveTheme is { IsLiveThemeBackgroundVideo: true };
        foreach (Text name in artistName)
            name.Value = card.ArtistData?.Name ?? "";
        background.Show(card.ArtistBgImage);
        canvas.SetLiveThemeCard(new()
        {
            artistPath = card.RemoveBGImageLarge,
            backdropPath = hasMovie ? null : card.BackdropImage,
            stagePath = hasMovie ? card.ArtistBgImage : null,
            stageMovie = Given.media.Stage,
            signaturePath = card.LiveThemeSignLargeImage,
            clip = Given.media.Clip,
        });
        Play(show, "Enter");
    }

    private void ShowMembers(LiveThemeControl.LiveThemeItem theme)
    {
        const int Width = 112, Height = 148;
        int count = theme.ThemeCardItemList.Length, columns = count > 6 ? 4 : 3;
        otherMember.SetActive(count > 1);
        if (count < 2)
            return;
        while (members.Length < count)
            members = [.. members, members[0].Object.Clone().Get<Button>()!];
        for (int i = 0; i < members.Length; i++)
        {
            members[i].Object.SetActive(i < count && theme.ThemeCardItemList[i] is not null);
            if (i >= count || theme.ThemeCardItemList[i] is not { } card)
                continue;
            CanvasNode place = members[i].CanvasNode!;
            place.AnchoredPosition = new(i % columns * Width + place.Size.X / 2, -(i / columns * Height + place.Size.Y / 2));
            members[i].Object.Name = i.ToString(CultureInfo.InvariantCulture);
            members[i].Interactable = card.IsHave;
            LiveThemeCardSmallView view = members[i].Object.GetInChildren<LiveThemeCardSmallView>()!;
            view.Refresh(ViewControl.GetSmallLiveThemeViewData(card));
            // Only the card on the stage glitters: the rest of the picture need not be drawn anew.
            view.shine.Seconds = 0;
        }
        ring.AnchoredPosition = members[Math.Max(Given.card.GetArtistIndex(), 0)].CanvasNode!.AnchoredPosition;
    }

    /// <summary>It follows the pointer a little, but not while the card does: then it only costs time.</summary>
    private void MoveBackground()
    {
        if (DeviceInput.Pointer is not { } pointer || Setting.IsLowQuality || canvas.torque.IsHeld)
            return;
        CanvasNode node = background.CanvasNode!;
        Vector2 way = -2 * Parallax * ScreenInfo.ToWorld(pointer) - node.AnchoredPosition;
        if (way.Length() > 0.5f)
            node.AnchoredPosition += way * (1 - MathF.Exp(-Follow * Clock.RealDelta));
    }

    private void Lay(bool isUpright)
    {
        this.isUpright = isUpright;
        foreach (CanvasGroup part in level)
            (part.Alpha, part.TakesTouches) = (isUpright ? 0 : 1, !isUpright);
        (upright.Alpha, upright.TakesTouches) = (isUpright ? 1 : 0, isUpright);
        canvas.torque.InitTouchValue();
    }

    /// <summary>From its start, whatever plays.</summary>
    private static void Play(AnimationPlayer player, string clip)
    {
        player.Stop();
        player.Play(clip);
    }

    // Called by the layout.
    private void OnMember(Button pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (theme?.ThemeCardItemList.ElementAtOrDefault(Array.IndexOf(members, pressed)) is { IsHave: true } card && card != Shown)
            Wanted = card;
    }

    private void OnRotateReset()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        canvas.torque.TurnToFront();
    }

    private void OnUpright(int isUpright)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Lay(isUpright == 1);
        Play(canvas.stand, isUpright == 1 ? "Upright" : "Level");
    }
}

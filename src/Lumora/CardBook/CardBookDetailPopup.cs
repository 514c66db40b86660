using System.Collections;

namespace Lumora;

/// <summary>One group of a card book: its grade and its cards, set by set.</summary>
public sealed class CardBookDetailPopup : Popup<CardBookDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>Null shows nothing.</summary>
        public CardBookControl.GroupItem? group;

        /// <summary>The book is the player's own.</summary>
        public bool isMe;
    }

    private const int CardsPerLine = 6;
    private const float LineHeight = 188;

    public Emblem emblem = null!;
    public EmblemGlow glow = null!;
    public GradeMark grade = null!, gradeNext = null!;
    public ProgressBar gauge = null!;

    /// <summary>By grade, the last one without any.</summary>
    public Gradient[] gaugeFills = [];

    public Text point = null!, nextPoint = null!, themePoint = null!;

    /// <summary>What a card of each grade is worth, the highest first.</summary>
    public Text[] gradePoints = [];

    public Toggle favoriteToggle = null!;
    public RecyclingList list = null!;

    /// <summary>Called by the layout.</summary>
    public void OnMyFavoriteGroupFIVE()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (!CardBookControl.SetFavorite(Given.group!.Group.Code))
            favoriteToggle.SetQuietly(IsFavorite);
    }

    /// <summary>Tells of a card. Its stage takes the place of the whole scene, which then leads back to here.</summary>
    public IOperation OpenInfo(CardBookControl.CardItem slot)
    {
        CardBookScene? scene = SceneControl.SceneInstance as CardBookScene;
        Action? stage = scene is null || !Given.isMe || !slot.Data.HasStage(slot.Grade) ? null : () =>
        {
            (CardBookControl.LastOpenGroup, CardBookControl.LastOpenCard, CardBookControl.LastScrollPosition) = (Given.group, slot, list.Offset.Y);
            Close();
            scene.OpenStage(slot);
        };
        return StepAside(done => CardInfoPopup.Open(slot.Data, ViewControl.SetCardLarge(slot.Data, slot.Grade, 0), Given.isMe, done, stage));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Show(toStart: true);
        favoriteToggle.Object.SetActive(Given.isMe);
        favoriteToggle.SetQuietly(IsFavorite);
        if (CardBookControl.LastOpenCard is { } card)
            StartTask(ComeBack(card));
    }

    /// <summary>The shop may have had new cards.</summary>
    protected override void OnRefresh()
    {
        base.OnRefresh();
        Show(toStart: false);
    }

    private bool IsFavorite => UserControl.CardFavoriteGroupList?.Contains(Given.group?.Group.Code ?? -1) == true;

    /// <summary>From the stage of a card to what was told of it.</summary>
    private IEnumerator ComeBack(CardBookControl.CardItem card)
    {
        list.Offset = new(0, CardBookControl.LastScrollPosition);
        (CardBookControl.LastOpenCard, CardBookControl.LastScrollPosition) = (null, 0);
        yield return Until.NextFrame;
        yield return OpenInfo(card);
    }

    private void Show(bool toStart)
    {
        if (Given.group is not { } group)
            return;
        emblem.UpdateEmblem(group.Group.EmblemImagePath);
        glow.Show(group.Group.EmblemBuiltInResId);
        grade.Show(group.Grade, group.Level, isMax: false);
        gradeNext.Show(group.GradeNext, group.Level + 1, group.IsMaxLevel);
        gauge.Value = group.Gauge;
        gauge.Fill!.Object.Get<Box>()!.Fill = gaugeFills[(int)group.Grade];
        point.SetNumber(group.Point);
        nextPoint.Value = $"/ {group.NextPoint.ToCommaSeparatedStringI()} pt";
        for (int i = 0; i < gradePoints.Length; i++)
            gradePoints[i].SetNumber(CollectionPointDataControl.BasicGradePoint.GetValueOrDefault(CardGrade.R - i));
        themePoint.Value = CardBookControl.CountOf(CardBookControl.GetThemePoint(group, false), CardBookControl.GetThemePoint(group, true), 180802001);
        float height = list.Template!.CanvasNode!.Size.Y;
        list.CellSize = _ => height + LineHeight * ((group.Group.MemberCount - 1) / CardsPerLine);
        list.Show(group.ThemeList, toStart);
    }
}

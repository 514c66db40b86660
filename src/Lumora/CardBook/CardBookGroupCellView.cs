namespace Lumora;

/// <summary>A group in the card book, wherever it stands. A larger unit has no grade of its own.</summary>
public sealed class CardBookGroupCellView : Component
{
    private const int NoGroup = 180701001;

    public CardBookStatusView status = null!;
    public Text groupName = null!;

    // Only in the list of groups.
    [LayoutField(Optional = true)] private Emblem? majorEmblem;
    [LayoutField(Optional = true)] private SceneObject? majorFrame, highest, newMark;

    public CardBookControl.GroupItem? Group { get; private set; }

    /// <param name="group">Null for none.</param>
    public void Show(CardBookControl.GroupItem? group)
    {
        Group = group;
        groupName.Value = group?.GroupName ?? LocaleControl.GetString(NoGroup);
        bool isMajor = group is { IsSubGroup: true };
        status.Object.SetActive(group is not null && !isMajor);
        if (group is not null && !isMajor)
            status.Show(group.GroupEmblemImagePath, group.Grade, group.Gauge, group.Level, group.IsMaxLevel);
        majorFrame?.SetActive(isMajor);
        majorEmblem?.Object.SetActive(isMajor);
        if (isMajor)
            majorEmblem?.UpdateEmblem(group!.GroupEmblemImagePath);
        highest?.SetActive(group is { Grade: CardGrade.R });
        newMark?.SetActive(group is { IsNew: true });
    }
}

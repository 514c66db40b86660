namespace Lumora;

/// <summary>One best score of the song and who holds it: the world's or the player's own.</summary>
public class IngameLoadingRecordView : View
{
    public Profile profile = null!;
    public NickName nickname = null!;
    public Text score = null!;

    /// <summary>Stands in place of a score.</summary>
    public Text noRecord = null!;

    /// <summary>The card by which the holder is known, and the sign of its group; without one neither is seen.</summary>
    public CardSmallView card = null!;
    public Emblem emblem = null!;

    /// <param name="name">Whose score it is.</param>
    /// <param name="face">The code of the profile picture; -1 for none.</param>
    /// <param name="leader">The card.</param>
    /// <param name="value">The score; 0 for none.</param>
    public void Refresh(NickName.Params name, int face, InventoryControl.CardItem? leader, int value)
    {
        profile.UpdateFace(ViewControl.ToProfilePath(face));
        nickname.SetNickName(name);
        score.Value = value.ToCommaSeparatedStringI();
        score.Object.SetActive(value > 0);
        noRecord.Object.SetActive(value <= 0);
        card.Object.SetActive(leader?.Card is not null);
        emblem.Object.SetActive(leader?.Card is not null);
        if (leader?.Card is not { } data)
            return;
        card.Refresh(ViewControl.SetCardSmall(data, leader.Grade, leader.Level));
        emblem.UpdateEmblem(data.Group?.EmblemImagePath);
    }
}

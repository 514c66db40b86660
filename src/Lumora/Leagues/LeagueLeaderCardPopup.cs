namespace Lumora;

/// <summary>Tells that a play has changed the card by which others know the player.</summary>
public sealed class LeagueLeaderCardPopup : Popup<LeagueLeaderCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>Of the play.</summary>
        public int score;

        /// <summary>Null for the first one.</summary>
        public InventoryControl.CardItem? prevCard;
        public InventoryControl.CardItem? nextCard;
    }

    public AnimationPlayer anim = null!;
    public Profile profile = null!;
    public NickName nickname = null!;
    public Text score = null!;
    public CardSmallView prevCard = null!, nextCard = null!;

    /// <summary>The way from one card to the other.</summary>
    public SceneObject way = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(ViewControl.ToProfilePath(UserControl.ProfileCode));
        nickname.SetNickName(SpecialUserControl.GetNickNameParam());
        score.SetNumber(Given.score, "#,0");
        way.SetActive(Given.prevCard is not null);
        prevCard.Refresh(ViewControl.GetSmallCardViewData(Given.prevCard));
        nextCard.Refresh(ViewControl.GetSmallCardViewData(Given.nextCard));
        SoundFx.Play(AssetControl.SOUND_NEWRECORD);
        anim.ForcePlay(rewind: true);
        LockWhile(anim);
    }
}

/*
 * Extends the common player page with the songs that count for a league, and leads from there to a
 * song, the rewards or the player's card book.
 */
namespace Lumora;

/// <summary>The page of another player.</summary>
public sealed class LeagueUserInfoPopup : PlayerPagePopup, ISongGuide
{
    public InfoTopScoreView infoTopScore = null!;

    public void GoToSong(int music)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (music < 0)
            return;
        // Read before MoveOn closes the page with the switch on it.
        bool isArena = infoTopScore.IsArena;
        MoveOn();
        LeagueAssist.GoToSong(music, isArena);
    }

    public override void OnCardBook()
    {
        // Not before: a scene behind the page may show the player's own.
        CardBookControl.ShareOther(Page.Book!);
        base.OnCardBook();
    }

    protected override void OnRefresh()
    {
        // Must run first, since it sets the Page used below.
        base.OnRefresh();
        infoTopScore.Refresh(Page, Given.type == LeagueUserInfoAssist.TYPE.Arena);
    }

    public void OnRewardInfo()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(infoTopScore.IsArena ? ArenaRewardInfoAssist.Open() : LeagueRewardInfoAssist.Open());
    }
}

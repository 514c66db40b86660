/*
 * Checks the full-screen view of a card and the movie that some cards have. Card swaps the whole
 * card table for one card with the given movie and preview, and the constructor starts real
 * background music, so that the tests can see how the movie affects its volume and state. The
 * popup is driven as a player would do it, then closed to see the music come back. The last test
 * leaves the popup out and checks only how a fetched movie file is prepared.
 */
using Lumora.Tests.Cards;

namespace Lumora.Tests.CardBook;

/// <summary>A card over the whole screen, some of which move.</summary>
public sealed class PortraitTest : CardsTest
{
    private const int Moving = 7;

    private static CardControl.Data Card(string movie, string preview)
    {
        // The control is closed before its table is replaced and opened after it, so that Find
        // sees the new card only.
        CardControl.Close();
        Storage<int, CardData>.Open([new() { code32 = Moving, theme = SetX, group = Group, artist = 100, zoomUpCardVideo = movie,
            zoomUpCardVideoPreview = preview, zoomUpCardVideoUnlock = (short)CardGrade.A, zoomUpCardVideoDes = 50404013 }], static it => it.code32);
        CardControl.Open();
        return CardControl.Find(Moving)!;
    }

    public PortraitTest()
    {
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        BgmPlayer.Create(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_BGM, true));
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
    }

    /// <summary>
    /// The music is the first player in the list, as the constructor starts just one.
    /// </summary>
    private static float Volume => MiniAudioCS.GetVolume(BgmPlayer.GetAt(0)!.Handle);

    private static bool IsPaused => MiniAudioCS.GetState(BgmPlayer.GetAt(0)!.Handle) == MiniAudioCS.MINA_STATE_PAUSED;

    /// <summary>
    /// The movie unlocks at grade A: B has the button but gets a notice, and A plays. The R card is
    /// high enough, yet without ownership it has no button at all.
    /// </summary>
    [Theory]
    [InlineData(CardGrade.B, true, false)]
    [InlineData(CardGrade.A, true, true)]
    // Nobody's own card only shows itself.
    [InlineData(CardGrade.R, false, false)]
    public void Its_movie_plays_from_a_grade_on(CardGrade grade, bool isMe, bool plays)
    {
        CardControl.Data card = Card("video/card/180300.webm?b=0", "video/main_24.jpg?b=0");
        int ends = 0;
        CardPortraitAssist.Open(card, ViewControl.SetCardLarge(card, grade, 1), () => ends++, isMe);
        StepUntil(static () => Popup.Focused is CardPortraitPopup { IsOpened: true });
        CardPortraitPopup popup = (CardPortraitPopup)Popup.Focused!;
        Step(30);
        Assert.Equal(isMe, popup.btnPlayVideo.ActiveSelf);
        if (isMe)
            Do("press btnPlayVideo");
        // A height above 600 shows that real frames have arrived, since Enabled alone could be
        // true before the first picture.
        if (plays)
            StepUntil(() => popup.video is { Enabled: true, Texture.Height: > 600 });
        else if (isMe)
            Do("wait popup Popup_Notice_1Btn\nkey Escape\nseconds 1");
        Assert.Equal(plays, popup.video.Enabled);
        // Its own sound is heard alone.
        Assert.Equal(plays, IsPaused);
        Assert.Equal(plays ? BgmPlayer.bgmSound_begin_volume : BgmPlayer.bgmSound_volume, Volume, 0.001f);
        popup.OnBack();
        // The callback has to come before the music is checked, and the further steps leave time
        // for the volume to return.
        StepUntil(() => ends == 1);
        Step(30);
        Assert.Equal((BgmPlayer.bgmSound_volume, false), (Volume, IsPaused));
    }

    [Fact]
    public void A_movie_without_its_picture_is_not_shown()
    {
        CardControl.Data card = Card("video/card/180300.webm?b=0", "");
        // The grade is R and the card is the player's own, so only the empty preview can keep the
        // popup away.
        CardPortraitAssist.Open(card, ViewControl.SetCardLarge(card, CardGrade.R, 1), null, isMe: true);
        Step(5);
        Assert.IsNotType<CardPortraitPopup>(Popup.Focused);
    }

    [Fact]
    public void A_fetched_movie_is_turned_round_before_it_plays()
    {
        CardControl.Data card = Card("http://localhost/movie.mp4?v=1", "http://localhost/movie.png?v=1");
        WWWFile.DownloadPath movie = card.ZoomUpCardVideoPath!;
        Directory.CreateDirectory(Path.GetDirectoryName(movie.FilePath)!);
        // The stored bytes are the movie back to front, so 3, 2, 1 must come out as 1, 2, 3 in the
        // copy.
        File.WriteAllBytes(movie.FilePath!, [3, 2, 1]);
        string copy = AssetControl.MakePlayable(movie);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(copy));
        File.Delete(copy);
        File.Delete(movie.FilePath!);
    }
}

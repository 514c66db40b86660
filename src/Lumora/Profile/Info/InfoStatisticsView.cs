/*
 * Shows the best card book, best card, best song, most played song and month's counts of a
 * PlayerPage. Refresh sets them one after another and has a substitute for whatever is missing, so
 * a page with gaps can be shown as well. Both songs go through ShowSong. A press on the card book
 * goes to the enclosing PlayerPagePopup, which decides whose book is opened.
 */
using static Lumora.StatisticsInfoType;

namespace Lumora;

/// <summary>What a player has reached: the best of cards and songs, and the counts of the month.</summary>
public sealed class InfoStatisticsView : View
{
    /// <summary>
    /// Numbers of localized texts: the first stands in for the name of a missing book, the second
    /// goes between artist and theme.
    /// </summary>
    private const int NoBook = 180701001, BetweenNames = 200207004;

    /// <summary>
    /// Paired with monthCounts by position, so a change of order here needs the same change in the
    /// layout.
    /// </summary>
    private static readonly StatisticsInfoType[] OfMonth =
        [MonthlyAllSuperPerpectMusicCount, MonthlyPlayCount, MonthlyMyRecordCount, MonthlyAttendanceCount];

    public CardBookStatusView cardbookStatus = null!;
    public Text cardbookGroupName = null!;
    public SceneObject btnCardbook = null!;

    public CardSmallView bestCardView = null!;
    public Text bestCardName = null!, bestCardLevel = null!;

    public Image highScoreAlbum = null!, mostPlayAlbum = null!;
    public Text highScoreMusicName = null!, mostPlayMusicName = null!;

    /// <summary>Absent ones are 0.</summary>
    public RollingNumber highScore = null!, mostPlayCount = null!;

    /// <summary>In the order of <see cref="OfMonth"/>.</summary>
    public RollingNumber[] monthCounts = [];

    /// <param name="page">Whose it is.</param>
    public void Refresh(PlayerPage page)
    {
        // Without a book the status is drawn with grade NON, gauge 0 and level 0.
        CardBookControl.GroupItem? book = page.Book?.BestCardBook;
        cardbookStatus.Show(book?.GroupEmblemImagePath, book?.Grade ?? CardGrade.NON, book?.Gauge ?? 0, book?.Level ?? 0, book?.IsMaxLevel ?? false);
        cardbookGroupName.Value = book?.GroupName ?? LocaleControl.GetString(NoBook);

        CardControl.Data? card = page.BestCard?.Card;
        bestCardView.Refresh(ViewControl.GetSmallCardViewData(page.BestCard));
        bestCardName.Value = card is null ? "-" : $"{card.Artist?.Name}{LocaleControl.GetString(BetweenNames)}{card.Theme?.Name}";
        bestCardLevel.Value = card is null ? "" : $"Lv {page.BestCard!.Level}";

        RecordInfo? best = page.BestSong;
        // -1 stands for no song and ends as "-" in ShowSong.
        ShowSong(best?.MusicID ?? -1, highScoreMusicName, highScoreAlbum);
        highScore.Object.SetActive(best is not null);
        highScore.Value = best?.Score ?? 0;
        ShowSong(page.SongOf(WeeklyMostPlayMusic), mostPlayMusicName, mostPlayAlbum);
        // CountOf gives -1 for what was never counted. Both -1 and 0 hide the number, and Max
        // keeps -1 from being written into it.
        mostPlayCount.Object.SetActive(page.CountOf(WeeklyMostPlayMusic) > 0);
        mostPlayCount.Value = Math.Max(page.CountOf(WeeklyMostPlayMusic), 0);
        foreach ((RollingNumber count, StatisticsInfoType type) in monthCounts.Zip(OfMonth))
            count.Value = Math.Max(page.CountOf(type), 0);
    }

    private static void ShowSong(short code, Text name, Image album)
    {
        // A code that is not in the song list is treated like no song.
        MusicControl.Data? song = MusicControl.GetData(code);
        name.Value = song?.MusicName ?? "-";
        DeliveredPicture.On(album).Show(song?.AlbumImagePath);
    }

    // Called by the layout.
    private void OnCardBook() => Object.GetInParents<PlayerPagePopup>()?.OnCardBook();
}

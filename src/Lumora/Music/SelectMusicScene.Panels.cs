using System.Globalization;

namespace Lumora;

// What tiles and panels show.
public partial class SelectMusicScene
{
    private const int LockedSongs = 200303006, OfStars = 80901001;

    private SelectMusicFoldingView.Param GetFoldingOpenViewData(SelectMusicControl.Slot slot)
    {
        SelectMusicControl.FoldableData folder = slot.Folder!;
        return new()
        {
            isOpened = folder.IsOpened,
            isLocked = slot.GroupItem is null,
            emblemPath = slot.GroupItem?.GroupEmblemPath,
            emblem = slot.GroupItem?.Group?.EmblemBuiltInResId,
            groupName = slot.GroupItem?.CardGroupName ?? LocaleControl.GetString(LockedSongs),
            groupCode = slot.GroupItem?.GroupCode ?? 0,
            isFavorite = GroupView.IsFavorite(slot.GroupItem),
            playListCount = folder.SubSlotCount,
            starCount = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(OfStars), folder.StarCurrent, folder.StarMax),
            allSuperPerfectStarCount = folder.AllSuperPerfectStarCount,
            callbackEvent = OnEventMusicFoldingView,
        };
    }

    private SelectMusicItemView.Params GetMusicItemViewData(MusicControl.Data music)
    {
        Difficult difficult = GameControl.SelectedDifficult;
        bool isChallenge = GameControl.ChallengeMission.IsMision(music.Code, difficult);
        return new()
        {
            itemParams = ViewControl.GetAlbumItemViewData(music),
            isMission = GameControl.UnlockMission.IsMision(music, difficult),
            isChallenge = isChallenge,
            challengeCount = GameControl.ChallengeMission.TryCount,
            challengeScore = GameControl.ChallengeMission.TargetScore,
            isLocked = !GameControl.IsUnlock(music) && !GameControl.IsCleared(music, difficult),
            isPriorCleared = GameControl.IsPriorCleared(music),
            isAnniversary = !isChallenge && music.IsAnniversary,
            isFavorite = music.IsFavorite,
            callbackEvent = OnEventItemView,
        };
    }
}

/*
 * Turns the selected song, or the folder in the middle when no song is selected, into what the
 * panels and tiles show. ShowPanels fills the records and the deck at once, while the world record
 * may have to be fetched: OnRest asks for it when the row has stopped, and the answer fills the
 * panel later. Two song codes keep track of that request. The two methods at the end build the
 * data for folder and song tiles and hook up their callbacks.
 */
using System.Globalization;

namespace Lumora;

// What tiles and panels show.
public partial class SelectMusicScene
{
    /// <summary>
    /// FirstSetLevel is the first of three texts in a row: set level 1 uses 10600101 and level 3
    /// uses 10600103.
    /// </summary>
    private const int LockedSongs = 200303006, OfStars = 80901001, FirstSetLevel = 10600101, ClearFirst = 186000004;

    /// <summary>The song whose best score in the world was asked for last, and the one for which there was an answer.</summary>
    private short rankedMusicCode = -1, answeredMusicCode = -1;

    /// <summary>The row has come to rest: now the song in its middle may be heard, and asked about.</summary>
    private void OnRest()
    {
        preview.PlayPreview(GameControl.SelectedMusic);
        // Coming to rest on the same song again does not ask twice. No song counts as -1, which is
        // also the starting value.
        if (rankedMusicCode != (GameControl.SelectedMusic?.Code ?? -1))
            AskForWorldRecord();
    }

    private void AskForWorldRecord()
    {
        // Noted before the request goes out, so that another rest on this song finds it already
        // asked for.
        rankedMusicCode = GameControl.SelectedMusic?.Code ?? -1;
        if (GameControl.SelectedMusic is not { } music)
            return;
        // If song 12 was asked for and the player has moved on before the answer comes, the code
        // goes back to -1, so a return to 12 asks again. If song 15 has been asked for meanwhile,
        // its code is left alone.
        MusicRankingControl.LoadRankData(music.Code, RecordControl.GetCurrentWorldRecordCode(), MusicRank.Type.Summary, _ =>
        {
            // The answer can come after the scene has been left, when there is no panel to fill.
            if (!view.IsAlive())
                return;
            // An answer for a song that the player has left behind is nobody's.
            if (music == GameControl.SelectedMusic)
            {
                answeredMusicCode = music.Code;
                ShowWorldRecord(music);
            }
            else if (music.Code == rankedMusicCode)
                rankedMusicCode = -1;
        });
    }

    /// <summary>Shows what belongs to the selected song.</summary>
    protected void ShowPanels()
    {
        ShowMyRecord();
        ShowDeck();
        // The record is drawn at once if there is no song, the answer has come, the ranking is
        // already held or the player is a guest. Otherwise the panel shows that it is loading
        // until AskForWorldRecord gets its answer.
        if (GameControl.SelectedMusic is not { } music || music.Code == answeredMusicCode || MusicRankingControl.Get(music.Code) is not null
            || UserControl.IsGuest)
            ShowWorldRecord(GameControl.SelectedMusic);
        else
            view.worldRecordView.ShowLoading();
    }

    private void ShowMyRecord()
    {
        MusicControl.Data? music = GameControl.SelectedMusic;
        view.myRecordView.Refresh(new()
        {
            profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode),
            nickname = SpecialUserControl.GetNickNameParam(),
            score = music is null ? 0 : GameControl.GetRecord(music.Code)?.highscore ?? 0,
        });
        // Null is passed for the qualifying score unless it is above 0 and the song that comes
        // before this one has been cleared.
        view.scoreView.Refresh(music is { MyrecordQualifyingScore: > 0 } && GameControl.IsPriorCleared(music) ? music.MyrecordQualifyingScore : null,
            music is { IsAchievement: true });
    }

    private void ShowWorldRecord(MusicControl.Data? music)
    {
        Ranking? best = music is null ? null : MusicRankingControl.GetBest(music);
        // With no song or no best entry, empty Params make the panel show a dash for the name and
        // no record.
        view.worldRecordView.Refresh(best is null ? new() : new()
        {
            profilePath = ViewControl.ToProfilePath(best.ProfileCode),
            nickname = SpecialUserControl.GetNickNameParam(best.Name, best.SpecialUserCode),
            score = best.Score,
        });
    }

    /// <summary>The deck of the song's group, or of the folder in the middle.</summary>
    private void ShowDeck()
    {
        InventoryControl.GroupItem? deck = DeckInMiddle;
        // Card and artist are matched by their place, so the group needs an artist for each place
        // in the deck. The set bonus counts only on top of a grade bonus: 100 and 50 give 150, but
        // 0 and 50 give 0, which the panel shows as a dash.
        view.infoView.Refresh(deck is null ? null : new()
        {
            cardParams = [.. deck.CardItemList.Select((card, place) => ViewControl.GetSmallCardViewData(card, deck.Group!.ArtistList[place]))],
            gradeBonusValue = deck.GradeBonusValue > 0 ? deck.GradeBonusValue + deck.ThemeMemberCountBonusValue : 0,
            themeText = deck.ThemeLevel is >= 1 and <= 3 ? LocaleControl.GetString(FirstSetLevel + deck.ThemeLevel - 1) : "",
        });
    }

    /// <summary>
    /// With no song selected, the entry in the middle decides, and an index outside the rows or an
    /// entry without a group gives null. With a song, its group's played deck is looked up, but
    /// only if the song before it has been cleared.
    /// </summary>
    private InventoryControl.GroupItem? DeckInMiddle =>
        GameControl.SelectedMusic is not { } music ? Rows.ElementAtOrDefault(view.slotView.scroller.MiddleIndex)?.GroupItem is { } entry
            ? InventoryControl.CurrentDeck(entry) : null
        : GameControl.IsPriorCleared(music) ? InventoryControl.FindPlayedDeck(music.GroupCode)
        : null;

    /// <summary>What songs bring now; what the player has of it is fetched anew when the day has changed.</summary>
    private void ShowCollectEvent()
    {
        // Drawn at once from what is there, and again when Renew calls back.
        ShowItems();
        CollectEventAssist.Renew(_ => ShowItems());
    }

    private void ShowItems()
    {
        // Also runs as a callback, by which time the view may be gone.
        if (view.IsAlive())
            view.collectEvent.Refresh();
    }

    /// <summary>Leads to the boxes.</summary>
    private void OnCollectEvent()
    {
        if (State != (int)STATE.WaitDone)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        CollectEventAssist.Open(_ => ShowItems());
    }

    /// <summary>Shows what the player has reached in the song.</summary>
    private void OnRecord()
    {
        if (State != (int)STATE.WaitDone)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MyRecordInfoAssist.Open();
    }

    /// <summary>Leads to the deck.</summary>
    private void OnInfo()
    {
        // Without a deck in the middle there is nothing to lead to, so the press does nothing.
        if (State != (int)STATE.WaitDone || DeckInMiddle is not { } deck)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Set before leaving, so that the choice is in place when the inventory scene opens.
        InventoryControl.SelectedGroupCode = deck.GroupCode;
        LeaveFor(SceneControl.SCENE_TYPE.Inventory);
    }

    private SelectMusicFoldingView.Param GetFoldingOpenViewData(SelectMusicControl.Slot slot)
    {
        // Only for slots that hold a folder. A slot without a group is the locked folder: it gets
        // a general name, group code 0 and no emblem.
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
            playCount = slot.GroupItem?.PlayCount ?? 0,
            starCount = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(OfStars), folder.StarCurrent, folder.StarMax),
            allSuperPerfectStarCount = folder.AllSuperPerfectStarCount,
            callbackEvent = OnEventMusicFoldingView,
        };
    }

    /// <summary>
    /// An empty text means that no earlier song stands in the way. In the other case PriorMusic
    /// must be set, since its name goes into the text.
    /// </summary>
    private static string LockReason(MusicControl.Data music) => GameControl.IsPriorCleared(music) ? ""
        : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(ClearFirst), music.PriorMusic!.MusicName);

    private SelectMusicItemView.Params GetMusicItemViewData(MusicControl.Data music)
    {
        // Mission, challenge and lock are judged for the selected difficulty, so the data has to
        // be built anew when that changes.
        Difficult difficult = GameControl.SelectedDifficult;
        bool isChallenge = GameControl.ChallengeMission.IsMision(music.Code, difficult), isCollected = MusicContentsDataControl.IsAllCollected(music.Code);
        // A song that is not unlocked still counts as open if it has been cleared at this
        // difficulty. The anniversary gives way to a challenge, and the sign for contents to the
        // one for a full collection, so neither pair is set together.
        return new()
        {
            itemParams = ViewControl.GetAlbumItemViewData(music),
            isMission = GameControl.UnlockMission.IsMision(music, difficult),
            isChallenge = isChallenge,
            challengeCount = GameControl.ChallengeMission.TryCount,
            challengeScore = GameControl.ChallengeMission.TargetScore,
            isLocked = !GameControl.IsUnlock(music) && !GameControl.IsCleared(music, difficult),
            lockReason = LockReason(music),
            isAnniversary = !isChallenge && music.IsAnniversary,
            isFavorite = music.IsFavorite,
            playCount = music.PlayCount,
            isContentsOn = !isCollected && MusicContentsDataControl.IsContentsOn(music.Code),
            isContentsAllCollect = isCollected,
            callbackEvent = OnEventItemView,
        };
    }
}

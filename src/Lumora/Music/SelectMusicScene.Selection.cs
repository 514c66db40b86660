using Slot = Lumora.SelectMusicControl.Slot;

namespace Lumora;

// The row, and what stands in its middle: that is the song to be played.
public partial class SelectMusicScene
{
    /// <summary>Cards that a song is offered with.</summary>
    private const int FewestCards = 3;

    private static List<Slot> Rows => SelectMusicControl.DisplayList;

    /// <summary>The song that was offered last to go on with.</summary>
    private static string OfferedPref => $"offered_mission_{GameControl.SelectedDifficult}";

    /// <summary>Makes the row anew, with the folder of the selected song open.</summary>
    protected virtual void UpdateSlots() =>
        OpenSlots(GameControl.SelectedMusic is { } music ? SelectMusicControl.ToFolderTag(music) : SelectMusicControl.NoFolder);

    private static void OpenSlots(int openFolder) => SelectMusicControl.Open(LoginControl.SortType, GameControl.SelectedDifficult, openFolder);

    /// <summary>Shows the row.</summary>
    /// <param name="middle">What stands in its middle; the first place when it is none.</param>
    protected virtual void UpdateMusicList(int middle) => view.slotView.SetSlot(Rows.Count, ShowSlot, middle, hasEnds: HasFolders);

    /// <summary>Makes a song the one to be played.</summary>
    /// <param name="musicCode">-1 for none.</param>
    /// <param name="scroll">Brings it into the middle.</param>
    /// <param name="isTween">It glides there.</param>
    protected virtual void SelectMusic(short musicCode, bool scroll, bool isTween)
    {
        int index = SelectMusicControl.FindMusicIndex(musicCode);
        if (index < 0 && MusicControl.IsExistMusicInDisplayList(musicCode))
        {
            GameControl.SelectedMusicCode = musicCode;
            UpdateSlots();
            index = SelectMusicControl.FindMusicIndex(musicCode);
            UpdateMusicList(index);
        }
        if (index < 0)
        {
            DeselectMusic(stopMusic: true);
            return;
        }
        if (musicCode != GameControl.SelectedMusicCode)
            preview.StopPreviewWithFadeOut(PreviewFadeSeconds);
        GameControl.SelectedMusicCode = musicCode;
        if (scroll)
            view.slotView.JumpToDataIndex(index, isTween);
        MusicControl.Data music = Rows[index].Music!;
        view.ShowSong(music);
        ShowPanels();
        ShowChallenge();
        SetButton(music);
    }

    /// <summary>Nothing is to be played: a folder stands in the middle, or the row is empty.</summary>
    private void DeselectMusic(bool stopMusic)
    {
        if (stopMusic)
            preview.StopPreviewWithFadeOut(PreviewFadeSeconds);
        GameControl.SelectedMusicCode = -1;
        view.ShowNoSong();
        ShowPanels();
        ShowChallenge();
        view.SetStart(false);
    }

    /// <summary>The song can be played when it is open at the difficulty, or when clearing it is what opens it.</summary>
    protected virtual void SetButton(MusicControl.Data music) => view.SetStart(GameControl.IsUnlock(music)
        || (GameControl.IsPriorCleared(music)
            && (GameControl.UnlockMission.IsMision(music, GameControl.SelectedDifficult) || GameControl.IsCleared(music, GameControl.SelectedDifficult))));

    protected virtual void SetDifficult(Difficult difficult)
    {
        GameControl.SelectedDifficult = difficult;
        view.RefreshDifficult(difficult);
    }

    protected virtual void OnDifficult(int index)
    {
        if (index is < 0 or > (int)Difficult.HARD)
            return;
        SoundFx.Play(index switch { 0 => AssetControl.SOUND_EASY, 1 => AssetControl.SOUND_NORMAL, _ => AssetControl.SOUND_HARD });
        SetDifficult((Difficult)index);
        // Other songs may be open, so that folders change; without them the row goes on gliding.
        if (LoginControl.SortType == SelectMusicControl.OPTION.Group)
        {
            int folder = Rows.ElementAtOrDefault(view.slotView.scroller.MiddleIndex)?.Folder?.FolderTag ?? SelectMusicControl.NoFolder;
            UpdateSlots();
            UpdateMusicList(folder == SelectMusicControl.NoFolder
                ? SelectMusicControl.FindMusicIndex(GameControl.SelectedMusicCode) : SelectMusicControl.FindHeaderIndex(folder));
            TakeMiddle();
            return;
        }
        view.slotView.Refresh();
        if (GameControl.SelectedMusic is { } music)
            SelectMusic(music.Code, scroll: false, isTween: false);
    }

    /// <summary>A place was pressed: a song comes into the middle, a folder opens or closes.</summary>
    protected virtual void OnSelect(int index)
    {
        if (State != (int)STATE.WaitDone || Rows.ElementAtOrDefault(index) is not { } slot)
            return;
        if (slot.Folder is { } folder)
        {
            SoundFx.Play(folder.IsOpened ? AssetControl.SOUND_CANCEL : AssetControl.SOUND_SELECT);
            SelectFolder(folder.FolderTag, !folder.IsOpened);
        }
        else if (slot.Music!.Code != GameControl.SelectedMusicCode)
            view.slotView.scroller.Choose(index, instant: false);
        else if (!GameControl.IsPriorCleared(slot.Music))
            ViewControl.OpenNoticePopup(new()
            {
                icon = "",
                title = LocaleControl.GetString(186000002),
                message = LockReason(slot.Music),
                btnOkText = LocaleControl.GetString(186000003),
            }, null);
    }

    /// <summary>Another place has come into the middle, by whatever.</summary>
    protected virtual void OnMiddle(int index)
    {
        // The row may still glide when a song was started, or while the game starts anew.
        if (State != (int)STATE.WaitDone)
            return;
        if (Rows.ElementAtOrDefault(index)?.Music is { } music && music.Code != GameControl.SelectedMusicCode)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        TakeMiddle();
    }

    /// <summary>What stands in the middle is what counts.</summary>
    private void TakeMiddle()
    {
        if (Rows.ElementAtOrDefault(view.slotView.scroller.MiddleIndex)?.Music is { } music)
            SelectMusic(music.Code, scroll: false, isTween: false);
        else
            DeselectMusic(stopMusic: true);
    }

    /// <summary>Opens a folder, and closes the one that was open; its first song comes into the middle.</summary>
    private void SelectFolder(int folderTag, bool open)
    {
        OpenSlots(open ? folderTag : SelectMusicControl.NoFolder);
        int header = SelectMusicControl.FindHeaderIndex(folderTag);
        UpdateMusicList(header);
        if (open && Rows.ElementAtOrDefault(header + 1)?.Music is { } first)
        {
            view.slotView.Appear(after: header);
            SelectMusic(first.Code, scroll: true, isTween: true);
        }
        else
            DeselectMusic(stopMusic: true);
    }

    /// <summary>Enter plays the song, or opens the folder.</summary>
    protected virtual void OnEnter()
    {
        SelectMusicScroller row = view.slotView.scroller;
        if (Rows.ElementAtOrDefault(row.MiddleIndex)?.Folder is null)
            CanvasFocus.Press(view.StartButton);
        else if (row.CellAt(row.MiddleIndex)?.GetInChildren<Button>() is { } folder)
            CanvasFocus.Press(folder);
    }

    /// <summary>
    /// Which song is to be played when the scene opens: what is asked for; one to begin with, for those who have cleared none;
    /// one to go on with, when the player has not come across it yet; else the last one.
    /// </summary>
    private void AutoSelectMusic()
    {
        (GameControl.URI_MUSIC_TYPE asked, GameControl.UriMusicType) = (GameControl.UriMusicType, GameControl.URI_MUSIC_TYPE.None);
        if (asked == GameControl.URI_MUSIC_TYPE.Music)
        {
            GameControl.SelectedMusicCode = (short)GameControl.UriCode;
            SortToDefault();
        }
        else if (asked == GameControl.URI_MUSIC_TYPE.Group)
        {
            LoginControl.SortType = SelectMusicControl.OPTION.Group;
            SortToDefault();
            SelectGroup(GameControl.UriCode);
        }
        else if (!Enum.GetValues<Difficult>().Any(GameControl.HasClearedAny))
        {
            if (GameControl.SelectedMusic is null)
                GameControl.SelectedMusicCode = FindFirstSong();
        }
        else if (asked != GameControl.URI_MUSIC_TYPE.Again && FindNextSong() is { } next && UserControl.Prefs.GetInt(OfferedPref, -1) != next.Code)
        {
            UserControl.Prefs.SetInt(OfferedPref, next.Code);
            GameControl.SelectedMusicCode = next.Code;
        }

        // A song that has been taken away leaves the choice to chance.
        if (GameControl.SelectedMusic is { IsShown: false })
            SelectMusicCodeRandomly();
        else if (!MusicControl.IsExistMusicInDisplayList(GameControl.SelectedMusicCode))
            SelectFirstMusic();
    }

    /// <summary>Lets the player look for a group, and opens its folder.</summary>
    private void OnSelectGroup()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ChangeGroupAssist.Open(isAll: false, -1, [.. Rows.Select(static slot => slot.GroupItem?.GroupCode).OfType<int>()], (isOk, groupCode) =>
        {
            if (!isOk)
                return;
            SelectGroup(groupCode);
            OnApplySort(-1, isShow: true);
        });
    }

    private static short FindFirstSong() => OpenSongs().FirstOrDefault()?.Code ?? -1;

    /// <summary>After the first song another one that is open, and then one that clearing it unlocks. Few cards would spoil it.</summary>
    private static MusicControl.Data? FindNextSong()
    {
        if (MusicControl.DisplayList.Count(GameControl.IsCleared) == 1)
            return OpenSongs().FirstOrDefault(static music => !GameControl.IsCleared(music) && HasDeck(music));
        short mission = GameControl.UnlockMission.GetMusicCode(GameControl.SelectedDifficult);
        return MusicControl.DisplayList.Find(music => music.Code == mission && HasDeck(music));
    }

    /// <summary>First those with cards to play, of the group whose cards the player was given before others, and the easiest of these.</summary>
    private static IEnumerable<MusicControl.Data> OpenSongs()
    {
        int group = InventoryControl.SelectedGroupCode;
        return MusicControl.DisplayList.Where(static music => GameControl.IsPriorCleared(music) && GameControl.IsCleared(music, Difficult.EASY))
            .OrderBy(static music => HasDeck(music) ? 0 : 1).ThenBy(music => music.GroupCode == group ? 0 : 1)
            .ThenBy(static music => music.Info?.Levels.FirstOrDefault());
    }

    /// <summary>Who sings alone needs no more than one card.</summary>
    private static bool HasDeck(MusicControl.Data music) => InventoryControl.FindPlayedDeck(music.GroupCode)?.CardItemList is { Length: > 0 } places
        && places.Count(static card => card is not null) >= Math.Min(FewestCards, places.Length);

    private static void SelectMusicCodeRandomly() =>
        GameControl.SelectedMusicCode = MusicControl.DisplayList is { Count: > 0 } songs ? songs[Engine.Random.Next(songs.Count)].Code : (short)-1;

    /// <summary>Opens the folder of a group and takes its first song that can be played. In the folder of a larger unit another group may come first.</summary>
    private static void SelectGroup(int groupCode)
    {
        OpenSlots(SelectMusicControl.GroupCodeToFolderTag(groupCode));
        GameControl.SelectedMusicCode = Rows.Select(static slot => slot.Music).OfType<MusicControl.Data>()
            .OrderBy(music => music.GroupCode == groupCode ? 0 : 1).ThenBy(static music => GameControl.IsPriorCleared(music) ? 0 : 1)
            .FirstOrDefault()?.Code ?? -1;
    }

    private static void SelectFirstMusic()
    {
        OpenSlots(SelectMusicControl.NoFolder);
        if (Rows.FirstOrDefault()?.GroupItem is { } first)
            SelectGroup(first.GroupCode);
        else
            GameControl.SelectedMusicCode = MusicControl.DisplayList.FirstOrDefault()?.Code ?? -1;
    }

    private void ShowSlot(SelectMusicSlotCellView cell, int index)
    {
        Slot slot = Rows[index];
        if (slot.Music is { } music)
        {
            cell.Use(cell.item);
            cell.item.Refresh(GetMusicItemViewData(music));
        }
        else
        {
            cell.Use(cell.folding);
            cell.folding.Refresh(GetFoldingOpenViewData(slot));
        }
    }
}

using Slot = Lumora.SelectMusicControl.Slot;

namespace Lumora.Tests.Music;

/// <summary>What stands side by side in the song choice. Groups 10 and 11 belong to one larger unit.</summary>
public sealed class SongFoldersTest : EngineTest
{
    public SongFoldersTest()
    {
        LocaleControl.Open();
        AssetControl.OpenStorage<int, ArtistData>("""[{"code":101,"group":10}, {"code":111,"group":11}, {"code":121,"group":12}, {"code":131,"group":13}]""",
            static row => row.code32);
        AssetControl.OpenStorage<short, MajorGroupData>("""[{"code":5}]""", static row => row.code);
        AssetControl.OpenStorage<int, GroupData>("""
            [{"code":10,"equipableSlot":1,"integrateCode":5,"orderIndex":3}, {"code":11,"equipableSlot":1,"integrateCode":5,"orderIndex":4},
             {"code":12,"equipableSlot":1,"orderIndex":1}, {"code":13,"equipableSlot":1,"orderIndex":2}]
            """, static row => row.code32);
        AssetControl.OpenStorage<short, MusicData>("""
            [{"code":1,"orderIndex":1,"groupData":10}, {"code":2,"orderIndex":2,"groupData":11}, {"code":3,"orderIndex":3,"groupData":12,"isLocked":true},
             {"code":4,"orderIndex":4,"groupData":12}, {"code":5,"orderIndex":5,"groupData":13,"isLocked":true}]
            """, static row => row.code);
        ArtistControl.Open();
        MajorGroupControl.Open();
        GroupControl.Open();
        MusicControl.Open();
        UserControl.OpenGuest();
        InventoryControl.Open([]);
        // Song 3 was cleared at normal, with two stars.
        Storage<short, Record>.Add(3, new() { musicID = 3, normalScoreGrade = ScoreGrade.NORMAL_TWO_STAR });
    }

    /// <summary>Folders by their tags and numbers of songs, songs by their codes.</summary>
    private static string Row(Difficult difficult, int openFolder)
    {
        SelectMusicControl.Open(SelectMusicControl.OPTION.Group, difficult, openFolder);
        return string.Join(' ', SelectMusicControl.DisplayList.Select(static slot =>
            slot.Folder is { } folder ? $"{folder.FolderTag}:{folder.SubSlotCount}" : $"{slot.Music!.Code}"));
    }

    [Theory]
    [InlineData(Difficult.NORMAL, -1, "100012:2 100010:2 200000:1")]
    // At hard the song of group 12 is locked again.
    [InlineData(Difficult.HARD, -1, "100012:1 100010:2 200000:2")]
    [InlineData(Difficult.NORMAL, 100012, "100012:2 3 4 100010:2 200000:1")]
    // Each group of a larger unit opens the folder that they share.
    [InlineData(Difficult.NORMAL, 100011, "100012:2 100010:2 1 2 200000:1")]
    [InlineData(Difficult.NORMAL, 200000, "100012:2 100010:2 200000:1 5")]
    // Nobody has a folder without songs.
    [InlineData(Difficult.NORMAL, 100013, "100012:2 100010:2 200000:1")]
    public void Songs_stand_in_the_folder_of_their_group_until_they_are_locked(Difficult difficult, int openFolder, string row) =>
        Assert.Equal(row, Row(difficult, openFolder));

    [Fact]
    public void A_folder_tells_the_stars_of_the_difficulty_and_its_songs_know_it()
    {
        Row(Difficult.NORMAL, 100012);
        Slot folder = SelectMusicControl.DisplayList[0];
        Assert.Equal((2, 6, true), (folder.Folder!.StarCurrent, folder.Folder.StarMax, folder.Folder.IsOpened));
        Assert.Same(folder, SelectMusicControl.DisplayList[1].Data.Parent);
        GameControl.SelectedDifficult = Difficult.HARD;
        Assert.Equal((SelectMusicControl.FOLDER_TAG_LOCKED, 100010),
            (SelectMusicControl.ToFolderTag(MusicControl.GetData(3)!), SelectMusicControl.ToFolderTag(MusicControl.GetData(2)!)));
    }

    /// <summary>The deck of a larger unit's second group is the one that opens, although the list of songs leaves the unit out.</summary>
    [Fact]
    public void What_the_player_leaves_out_of_the_songs_is_there_for_everybody_else()
    {
        GroupControl.AddFavoriteGroup(12, isUserSet: false);
        LoginControl.SortType = SelectMusicControl.OPTION.Group;
        LoginControl.IsFavoriteSort = true;
        Assert.Equal("100012:2 200000:1", Row(Difficult.NORMAL, -1));
        InventoryControl.SelectedGroupCode = 11;
        int entry = InventoryControl.GetCurrentGroup(out _, out _);
        Assert.Equal(11, InventoryControl.CurrentDeck(InventoryControl.DisplayGroupList[entry]).GroupCode);
    }
}

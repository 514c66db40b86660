/*
 * Checks the built-in songs and which choices outlive a player. The constructor loads the songs
 * into MusicControl before each test, and both tests read that shared state.
 */
namespace Lumora.Tests.PlayFlow;

public class SongsTest : EngineTest
{
    public SongsTest() => MusicControl.SetBuiltIn();

    [Fact]
    public void Every_song_that_comes_with_the_game_can_be_played_and_listed()
    {
        Assert.All([MusicControl.SyncMusicCode, MusicControl.TutorialMusicCode], code => Assert.NotNull(MusicControl.GetData(code)));
        Assert.True(MusicControl.DisplayList.Count >= 4);
        Assert.All(MusicControl.DisplayList, music => Assert.Equal(3, music.Info!.Levels.Length));
        Assert.All(MusicControl.Map.Values, music =>
        {
            // Goes through the whole map, not just the listed songs, so the sync and tutorial
            // songs need their charts and cover too.
            Assert.All(Enum.GetValues<Difficult>(), difficult => Assert.True(music.IsInstalled(difficult)));
            Assert.True(File.Exists(Path.Combine(AppFolders.Assets, "art", music.Cover + ".svg")));
        });
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_song_is_remembered_for_the_device_and_the_difficulty_for_the_player()
    {
        GameControl.SelectedMusicCode = 1003;
        GameControl.SelectedDifficult = Difficult.HARD;
        Assert.Equal((short)1003, GameControl.SelectedMusic!.Code);
        // With no player open, the HARD set above is not kept and EASY is read back.
        Assert.Equal(Difficult.EASY, GameControl.SelectedDifficult);

        UserControl.OpenGuest();
        GameControl.SelectedDifficult = Difficult.HARD;
        Assert.Equal(Difficult.HARD, GameControl.SelectedDifficult);
        UserControl.Close();
        // Closing the player leaves the song code alone, since it is kept for the device.
        Assert.Equal((short)1003, GameControl.SelectedMusicCode);
    }
}

/*
 * Checks the conditions of a bonus play, written as key=value lines, against one fixed song and
 * result; the play is welcome if all parsed conditions hold.
 */
namespace Lumora.Tests.PlayFlow;

public sealed class HiddenGameTest : EngineTest
{
    /// <summary>
    /// Ranges include their ends, so 900 and 5 pass but a combo limit of 4 fails. ComposerEqual
    /// compares the whole text, comma included, whereas Musics is a list.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("ScoreMinMax=700,900\nMaxComboMinMax=0,5", true)]
    [InlineData("ScoreMinMax=700,900\nMaxComboMinMax=0,4", false)]
    [InlineData("ComposerContains=Ran", true)]
    [InlineData("ComposerEqual=Ran", false)]
    [InlineData("ComposerEqual=Mizuo,Ran", true)]
    [InlineData("ChallengeMission=true", false)]
    [InlineData("Musics=3,7", true)]
    [InlineData("Groups=3", false)]
    [InlineData("CardGradeMinMax=0,4", false)]
    // What cannot be read asks for nothing.
    [InlineData("ScoreMinMax=1\nMusics=\nMusics=99999999999\nChallengeMission=maybe\nWeather=rain\n7=3\nnonsense", true)]
    public void A_bonus_play_asks_for_a_song_of_its_liking(string script, bool isWelcome)
    {
        MusicControl.Map.Add(7, new(new() { code = 7, group = 18, composer = "Mizuo,Ran" }));
        GameControl.SelectedMusicCode = 7;
        GameControl.Results results = GameControl.OpenResults();
        (results.TotalScore, results.MaxCombo) = (900, 5);
        HiddenGameControl.Data game = new(new() { conditionScript = script });
        Assert.Equal(isWelcome, game.Conditions.TrueForAll(static it => it.Test()));
    }
}

/*
 * Plays through the menus with no headphones left: a free gift allows one song, its reward is
 * doubled, and after that both offers are used up. Do runs a script of presses and waits against
 * the real scenes, while the code in between changes the player's state.
 */
namespace Lumora.Tests.PlayFlow;

public sealed class FreePlayTest : GameTest
{
    [Fact]
    public void Without_headphones_one_song_is_free_and_its_reward_comes_twice()
    {
        LogIn();
        ADControl.GetAdminInfo(null);
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        Do("""
            song auto
            wait scene SelectMusicScene
            """);
        LoseHeadphones();
        Do("""
            press "スタート"
            press "あとで"
            press "スタート"
            wait text "無料ギフトで、1曲プレイできます。"
            press "プレイ"
            wait scene ResultScene
            press "スキップ"
            back to Popup_Reward
            wait text "×2"
            back to ResultScene
            """);
        // It takes some hours until there is another one of either.
        Assert.False(ADControl.IsEnabled(ADType.GamePlay) || ADControl.IsEnabled(ADType.Reward));
        // Emptied again so that the retry meets the notice about missing headphones instead of
        // simply starting.
        LoseHeadphones();
        Do("""
            press "もう一度"
            wait text "ヘッドホンが足りません。"
            press Popup_Notice_1Btn/btnX
            """);
        Assert.Empty(Errors);
    }

    private static void LoseHeadphones()
    {
        UserControl.LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
        UserControl.PaidHeadphone = UserControl.FreeHeadphone = 0;
    }
}

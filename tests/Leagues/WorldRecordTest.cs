/*
 * Opens prepared samples of the world record popups from the gallery and compares what they show,
 * without a server. Open steps three frames after the sample is asked for and then takes the first
 * popup of the wanted type from the world, so the checks read a popup that is already filled.
 */
namespace Lumora.Tests.Leagues;

/// <summary>The seasons of world records as the game shows them.</summary>
public sealed class WorldRecordTest : EngineTest
{
    [Fact]
    public void Each_place_tells_what_it_brings_and_the_player_s_own_stands_out()
    {
        NewWorldRecordPopup popup = Open<NewWorldRecordPopup>("Custom/Popup_MyRecord_WorldRecord");
        Assert.Equal("<color=#FF0000>12</color>/10", popup.achievement.Markup);
        Do("press \"特典を見る\"");
        Step(3);
        RewardItems[] places = [.. Enumerable.Range(0, 4).Select(place => popup.rewardList.CellAt(place)!.Get<RewardItems>()!)];
        Assert.Equal(["50", "40", "30", "20"], places.Select(static it => it.rewards[0].amount.Value));
        // In the sample the player holds the second place, so only that row is marked.
        Assert.Equal([false, true, false, false], places.Select(static it => it.mine.ActiveSelf));
        // The first three places have no text for their rank; the fourth row stands for a whole
        // range.
        Assert.Equal(["", "", "", "4〜100位"], places.Select(static it => it.rankText.Markup));
    }

    [Fact]
    public void In_short_a_season_tells_the_best_and_why_there_is_none()
    {
        WorldRecordPopup popup = Open<WorldRecordPopup>("Custom/Popup_WorldRecord");
        Assert.Equal(("2,266,916", "まだ自分の記録がありません。"), (popup.world.available.score.Value, popup.mine.notAvailable.Value));
        // The popup starts at the right end of its seasons, and one step to the left reaches the
        // other end.
        Assert.Equal((true, false), (popup.leftButton.Interactable, popup.rightButton.Interactable));
        popup.leftButton.Press();
        Assert.Equal(("現在は記録の期間ではありません。", "期間外"), (popup.world.notAvailable.Value, popup.period.Value));
        Assert.Equal((false, true), (popup.leftButton.Interactable, popup.rightButton.Interactable));
    }

    private static T Open<T>(string sample) where T : Popup
    {
        Gallery.Open(sample);
        Step(3);
        return World.First<T>()!;
    }
}

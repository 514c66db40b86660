/*
 * Checks which card GameControl.CalcLeaderCard picks after a song with a score of 500, given the
 * best score and leader card that the ranking already has for the player.
 */
namespace Lumora.Tests.Leagues;

/// <summary>By which card others know the player after a song.</summary>
public sealed class LeaderCardTest : EngineTest
{
    /// <summary>
    /// Indexes into the sample cards. 0 means no card, so the card at index 0 is not used.
    /// </summary>
    private const int Held = 1, New = 2;

    public LeaderCardTest() => SampleCards.Open(3);

    /// <summary>
    /// A best of 600 or an equal 500 keeps the held card, and only a lower one, 400, gives way to
    /// the new card. If no card was played, the held one stays even then, and without either the
    /// answer is null.
    /// </summary>
    [Theory]
    [InlineData(0, 0, New, New)]
    [InlineData(Held, 600, New, Held)]
    [InlineData(Held, 500, New, Held)]
    [InlineData(Held, 400, New, New)]
    [InlineData(Held, 400, 0, Held)]
    [InlineData(0, 0, 0, 0)]
    public void It_is_the_best_one_of_the_best_song(int held, int best, int played, int shown)
    {
        InventoryControl.CardItem[] cards = [.. InventoryControl.CardMap.Values];
        LeagueControl.Open(new()
        {
            ranking =
            [
                new()
                {
                    objectID = UserControl.ObjectID,
                    nickname = UserControl.Nickname,
                    leaderCard = held == 0 ? null : GameControl.ToLeaderCard(cards[held].Raw),
                    songs = [new(1001, best)],
                },
            ],
        });
        Assert.Equal(shown == 0 ? null : cards[shown].CardID, GameControl.CalcLeaderCard(500, played == 0 ? null : cards[played])?.CardID);
    }
}

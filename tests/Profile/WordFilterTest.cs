/*
 * Checks how WordFilterData.Mask replaces forbidden words with one star per character.
 */
namespace Lumora.Tests.Profile;

public sealed class WordFilterTest
{
    /// <summary>
    /// A whole word is spared inside a longer one, as in サーカス. 死ね is masked anywhere, so shit死ね
    /// gives 4 + 2 = 6 stars.
    /// </summary>
    private static readonly WordFilterData[] Words =
        [new() { keyword = "カス", isWhole = true }, new() { keyword = "shit", isWhole = true }, new() { keyword = "死ね" }];

    [Theory]
    [InlineData("深海サーカスとカスミ", "深海サーカスとカスミ")]
    [InlineData("ashita, Yoshitaka", "ashita, Yoshitaka")]
    [InlineData("このカスが、カス・カス", "この**が、**・**")]
    [InlineData("shit死ねよ", "******よ")]
    public void Forbidden_words_turn_into_stars_and_longer_ones_stay(string text, string seen) => Assert.Equal(seen, WordFilterData.Mask(text, Words));
}

/*
 * Checks that a song is hidden when its list names the current region, and that null hides it
 * nowhere.
 */
namespace Lumora.Tests.Shell;

public class ZRTTest
{
    [Fact]
    public void Songs_are_hidden_in_the_regions_that_they_name()
    {
        Assert.Equal([false, true, true], new[] { "jaJP,koKR", "koKR", null }.Select(ZRT.IsSongDisplayedInRegion));
    }
}

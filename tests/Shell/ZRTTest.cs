namespace Lumora.Tests.Shell;

public class ZRTTest : ShellTest
{
    public override void Dispose()
    {
        ZRT.SetMyRegion(ZRT.RegionOther);
        base.Dispose();
    }

    [Fact]
    public void Songs_are_hidden_in_the_regions_that_they_name()
    {
        ZRT.SetMyRegion(ZRT.RegionJapan);
        Assert.Equal([false, true, true], new[] { "jaJP,koKR", "koKR", null }.Select(ZRT.IsSongDisplayedInRegion));
    }
}

namespace Lumora.Tests.Shell;

public class ZRTTest : ShellTest
{
    public override void Dispose()
    {
        ZRT.SetMyRegion(ZRT.RegionOther);
        ProductCatalogue.IsAvailable = false;
        ProductCatalogue.FinishReading();
        base.Dispose();
    }

    [Fact]
    public void Songs_are_hidden_in_the_regions_that_they_name()
    {
        ZRT.SetMyRegion(ZRT.RegionJapan);
        Assert.Equal([false, true, true], new[] { "jaJP,koKR", "koKR", null }.Select(ZRT.IsSongDisplayedInRegion));
        ZRT.DoRegionCheck("any");
        Assert.Equal((ZRT.RegionOther, false), (ZRT.MyRegion(), ZRT.IsTaiwan()));
    }

    [Fact]
    public void A_reading_of_the_store_ends_read_failed_or_too_late()
    {
        new SceneObject("Game").Add<CoroutineTaskManager>();
        Assert.False(Check(static () => { }, 0));
        ProductCatalogue.IsAvailable = true;
        Assert.True(Check(static () => ProductCatalogue.State = ProductCatalogue.STATE.Read, 0));
        Assert.False(Check(static () => ProductCatalogue.State = ProductCatalogue.STATE.Failed, 0));
        Assert.False(Check(static () => { }, 0.1f));
        Assert.False(ZRT.IsRunning);
        Assert.Null(Check(static () => ZRT.Generation++, 0.1f));
    }

    private static bool? Check(Action meanwhile, float timeout)
    {
        bool? result = null;
        CoroutineTaskManager.AddTask(ZRT.OnStartReadProductInfoRegionCheckTask("any", null, timeout, succeeded => result = succeeded));
        Step();
        meanwhile();
        Step(10);
        return result;
    }
}

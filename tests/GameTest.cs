namespace Lumora.Tests;

/// <summary>The whole game beside its own server, as a new player opens it.</summary>
public abstract class GameTest : EngineTest
{
    protected GameTest()
    {
        LocalServer.Start();
        GameScenes.Boot();
    }

    public override void Dispose()
    {
        Startup.Close();
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}

using Lumora.Bench;

namespace Lumora;

internal static class ClientBench
{
    /// <summary>Frames follow each other without a pause, so that waiting for the next one does not count.</summary>
    [BenchCase("a call to the game's server and back")]
    private static Action Call()
    {
        Connect();
        return static () =>
        {
            IOperation call = Platform.getTimestamp(null, isIgnoreAsset: true);
            while (!call.IsDone)
                Engine.Step();
        };
    }

    /// <summary>Starts the game's server, and as much of the game as speaks with it.</summary>
    internal static void Connect()
    {
        AppFolders.Persistent = Path.Combine(Path.GetTempPath(), "lumora-bench");
        LocalServer.Start();
        SystemBridgeCS.Open();
        ZRNative.Setup();
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        NetworkControl.Open();
        while (!NetworkControl.IsValid)
            Engine.Step();
    }
}

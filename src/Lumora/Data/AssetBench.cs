using Lumora.Bench;

namespace Lumora;

internal static class AssetBench
{
    /// <summary>With the files on this machine, as at every start but the first. Frames follow each other without a pause.</summary>
    [BenchCase("all tables, and the controls that read them", Steps = 40, WarmUp = 5)]
    private static Action Open()
    {
        ClientBench.Connect();
        return static () =>
        {
            AssetControl.Open(requireTryDownload: false);
            while (AssetControl.State is not (AssetControl.STATE.Done or AssetControl.STATE.Except))
                Engine.Step();
        };
    }
}

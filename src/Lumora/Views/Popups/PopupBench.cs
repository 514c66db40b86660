using Lumora.Bench;

namespace com.vexmoor.project.app.view.popup;

internal static class PopupBench
{
    /// <summary>To be run alone, or another case has read and compiled it all before.</summary>
    [BenchCase("opening the very first popup", WarmUp = 0, Steps = 1)]
    private static Action First() => Opening();

    [BenchCase("opening a popup")]
    private static Action Opening()
    {
        LocaleControl.Open();
        Layouts.Create("Overlays/Layers", null);
        Engine.Step();
        Popup? popup = null;
        return () =>
        {
            // A new one each time, as after another dialog.
            popup?.Object.DestroyNow();
            popup = ViewControl.OpenNetworkNotConnectedPopup(null);
            Engine.Step();
        };
    }
}

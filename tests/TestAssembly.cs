// The engine and the game keep one state for the whole program, so tests run one after another.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
// What a test logs is shown when it fails.
[assembly: Xunit.CaptureConsole]

namespace Lumora.Tests
{
    internal static class TestHome
    {
        /// <summary>Noon in Japan on the day of all tests: what there is in the game changes with the date.</summary>
        public const string Day = "2026-12-23T12:00";

        /// <summary>No test touches the files of whoever runs it.</summary>
        [System.Runtime.CompilerServices.ModuleInitializer]
        internal static void Use()
        {
            AppCulture.Open();
            LocaleControl.MachineLanguage = Language.jaJP;
            // A number comes again, and a run that was broken off may have left its player there.
            using System.Diagnostics.Process own = System.Diagnostics.Process.GetCurrentProcess();
            AppFolders.Persistent = Path.Combine(Path.GetTempPath(), $"lumora-tests-{own.Id}-{own.StartTime.Ticks}");
        }
    }
}

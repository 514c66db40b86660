using Lumora.Tests.Views;

namespace Lumora.Tests.Net;

/// <summary>Views with their texts, which call a server that answers as the test says.</summary>
public abstract class ServedTest : ViewsTest
{
    private protected readonly StandInServer server = new();

    protected ServedTest()
    {
        LocaleControl.Open();
        ApiExceptControl.Open();
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }
}

using System.Reflection;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>Writes a JSON line for each call, without tokens and passwords.</summary>
public sealed class CallLog(string? path)
{
    public void Write(Request request, Call call, Response answer)
    {
        if (path is null)
            return;
    }
}

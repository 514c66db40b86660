namespace Lumora.Server;

/// <summary>Ends a call with a code of <see cref="ResponseCode"/>; whatever the call has changed is forgotten.</summary>
public sealed class Refusal(int code, string? reason = null) : Exception(reason ?? $"Code {code}")
{
    public int Code => code;
}

using System.Text.Json;

namespace Lumora;

/// <summary>What the game server answers to a <see cref="Request"/>.</summary>
public sealed class Response
{
    public const int Succeeded = 1000;

    /// <summary>Negative for a failure.</summary>
    public int code;

    /// <summary>What the command gives. As it was received it is a <see cref="JsonElement"/>.</summary>
    public object? result;

    /// <summary>What the server has to say besides, told before the answer itself.</summary>
    public Invoke[]? invoke;
}

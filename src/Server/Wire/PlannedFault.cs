namespace Lumora.Server;

/// <summary>How a call goes wrong: it is answered with a code and not done, or done and its answer late or lost.</summary>
public sealed record PlannedFault(int? Code, int? Seconds, bool IsLost);

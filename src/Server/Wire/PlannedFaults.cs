namespace Lumora.Server;

/// <summary>What is to go wrong, as --fail asks for it.</summary>
public sealed class PlannedFaults(string plan)
{
    public PlannedFault? Take(Request request) => plan.Length == 0 ? null : null;
}

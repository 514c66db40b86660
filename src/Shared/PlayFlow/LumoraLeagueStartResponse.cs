namespace Lumora;

/// <summary>The server has opened a stage of the league of the day.</summary>
public sealed class LumoraLeagueStartResponse
{
    /// <summary>So many notes bring a coin.</summary>
    public short vexaCoinAppear;

    /// <summary>The number of the stage, whatever its name says.</summary>
    public int musicID;
}

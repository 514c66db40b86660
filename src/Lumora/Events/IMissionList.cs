namespace Lumora;

/// <summary>Shows rows of missions, and hears what is pressed there.</summary>
public interface IMissionList
{
    /// <summary>When the bar of a row begins to run to its place, in real time.</summary>
    double StartOf(PlayerMission mission);

    void OnGo(PlayerMission mission);

    void OnReceive(PlayerMission mission, MissionItem row);
}

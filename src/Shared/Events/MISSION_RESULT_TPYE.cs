namespace Lumora;

public enum MISSION_RESULT_TPYE
{
    Progress,

    /// <summary>The reward can be claimed.</summary>
    ActiveReward,
    Complete,
    Lock,
}

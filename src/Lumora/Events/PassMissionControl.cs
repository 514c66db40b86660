namespace Lumora;

/// <summary>The missions of the pass. Only their codes are read yet.</summary>
public abstract class PassMissionControl : Catalogue<short, PassMissionData, Coded<PassMissionData>>;

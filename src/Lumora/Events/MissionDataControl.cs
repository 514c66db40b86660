namespace Lumora;

/// <summary>The missions and their rewards. Only their codes are read yet.</summary>
public abstract class MissionDataControl : Catalogue<short, MissionData, Coded<MissionData>>;

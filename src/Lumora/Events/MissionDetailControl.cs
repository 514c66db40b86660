namespace Lumora;

/// <summary>What missions ask for. Only their codes are read yet.</summary>
public abstract class MissionDetailControl : Catalogue<short, MissionDetailData, Coded<MissionDetailData>>;

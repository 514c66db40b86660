namespace Lumora;

/// <summary>The rewards of the arena. Only their codes are read yet.</summary>
public abstract class ArenaRewardControl : Catalogue<short, ArenaRewardData, Coded<ArenaRewardData>>;

namespace Lumora;

/// <summary>The classes of the arena. Only their codes are read yet.</summary>
public abstract class ArenaInfoControl : Catalogue<short, ArenaInfoData, Coded<ArenaInfoData>>;

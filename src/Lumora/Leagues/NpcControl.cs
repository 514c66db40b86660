namespace Lumora;

/// <summary>The inhabitants who fill up the leagues. Only their codes are read yet.</summary>
public abstract class NpcControl : Catalogue<short, NpcData, Coded<NpcData>>;

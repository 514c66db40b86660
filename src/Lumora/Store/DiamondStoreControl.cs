namespace Lumora;

/// <summary>The diamonds on sale. Only their codes are read yet.</summary>
public abstract class DiamondStoreControl : Catalogue<short, DiamondStoreData, Coded<DiamondStoreData>>;

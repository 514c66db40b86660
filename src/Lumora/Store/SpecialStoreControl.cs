namespace Lumora;

/// <summary>The special offers. Only their codes are read yet.</summary>
public abstract class SpecialStoreControl : Catalogue<short, SpecialStoreData, Coded<SpecialStoreData>>;

namespace Lumora;

/// <summary>The rhythm points on sale. Only their codes are read yet.</summary>
public abstract class RhythmPointStoreControl : Catalogue<short, RhythmPointStoreData, Coded<RhythmPointStoreData>>;

namespace Lumora;

/// <summary>The card packs on sale. Only their codes are read yet.</summary>
public abstract class CardStoreControl : Catalogue<short, CardStoreData, Coded<CardStoreData>>;

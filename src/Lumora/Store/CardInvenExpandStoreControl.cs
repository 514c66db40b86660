namespace Lumora;

/// <summary>The places for cards on sale. Only their codes are read yet.</summary>
public abstract class CardInvenExpandStoreControl : Catalogue<short, CardInvenExpandStoreData, Coded<CardInvenExpandStoreData>>;

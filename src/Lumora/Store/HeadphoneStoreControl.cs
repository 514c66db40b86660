namespace Lumora;

/// <summary>The headphones on sale. Only their codes are read yet.</summary>
public abstract class HeadphoneStoreControl : Catalogue<short, HeadphoneStoreData, Coded<HeadphoneStoreData>>;

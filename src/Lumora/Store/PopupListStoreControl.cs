namespace Lumora;

/// <summary>The offers that show themselves. Only their codes are read yet.</summary>
public abstract class PopupListStoreControl : Catalogue<short, PopupStoreData, Coded<PopupStoreData>>;

namespace Lumora;

/// <summary>The offers of the player's own shop. Only their codes are read yet.</summary>
public abstract class MyStoreControl : Catalogue<short, MyStoreData, Coded<MyStoreData>>;

namespace Lumora;

/// <summary>The banners of the shop's first page. Only their codes are read yet.</summary>
public abstract class StoreNewsControl : Catalogue<short, StoreHomeData, Coded<StoreHomeData>>;

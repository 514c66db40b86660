namespace Lumora;

/// <summary>The words that go with a shared picture. Only their codes are read yet.</summary>
public abstract class ShareHashtagControl : Catalogue<short, ShareHashtagData, Coded<ShareHashtagData>>;

namespace Lumora;

/// <summary>The words that players may not write. Only their codes are read yet.</summary>
public abstract class WordFilterControl : Catalogue<short, WordFilterData, Coded<WordFilterData>>;

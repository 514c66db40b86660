namespace Lumora;

/// <summary>The pages of the guide. Only their codes are read yet.</summary>
public abstract class GuideControl : Catalogue<short, HelpData, Coded<HelpData>>;

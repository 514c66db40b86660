namespace Lumora;

/// <summary>The help that opens by itself. Only their codes are read yet.</summary>
public abstract class PopupHelpControl : Catalogue<short, PopupHelpData, Coded<PopupHelpData>>;

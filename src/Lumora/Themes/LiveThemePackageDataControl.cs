namespace Lumora;

/// <summary>The live themes that are sold together. Only their codes are read yet.</summary>
public abstract class LiveThemePackageDataControl : Catalogue<short, LiveThemePackageData, Coded<LiveThemePackageData>>;

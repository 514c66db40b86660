namespace Lumora;

/// <summary>Help that a popup or a scene opens in pages.</summary>
public sealed class PopupHelpData : IAsset
{
    public int titleLocale;

    /// <summary>For each page the codes of its pictures, side by side; 0 for none.</summary>
    public short[] Image1 = [], Image2 = [];

    /// <summary>For each page the code of its text.</summary>
    public int[] description = [];
}

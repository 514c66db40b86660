namespace Lumora;

/// <summary>What shows the cards of special sets on a stage of their own.</summary>
public sealed class SpecialTypeData : IAsset
{
    public short type;

    /// <summary>The stage, for each kind of machine.</summary>
    public string assetBundleKiln = "", assetBundleIos = "", assetBundleAndroid = "";

    /// <summary>RRGGBBAA.</summary>
    public string bgColor = "";
    public string specialGradeC = "", specialGradeB = "", specialGradeA = "", specialGradeS = "", specialGradeR = "";
}

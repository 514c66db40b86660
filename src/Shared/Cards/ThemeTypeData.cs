namespace Lumora;

/// <summary>The frames of a kind of sets, and what moves behind their cards. All pictures are addresses or their numbers.</summary>
public sealed class ThemeTypeData : IAsset
{
    /// <summary>Frames by size: large, small, card book and, if there is one, enlarged.</summary>
    public string[] gradeC = [], gradeB = [], gradeA = [], gradeS = [], gradeR = [];
    public string[] backgroundAnimation = [];
    public string backgroundImage = "";

    /// <summary>Pictures of the animation that are used, and its time.</summary>
    public short? animationCount;
    public double? animationTime;

    /// <summary>How far emblem and names stand from their usual places on a large card: empty, or a JSON object with x and y.</summary>
    public string emblemPosition = "", namePosition = "", themePosition = "";
}

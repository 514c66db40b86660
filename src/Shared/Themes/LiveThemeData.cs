namespace Lumora;

/// <summary>A theme with movies, sounds and cards of its own, one card for each artist of a group.</summary>
public sealed class LiveThemeData : IAsset
{
    /// <summary>A theme's code is that of its group, then its number.</summary>
    public const int CodesOfGroup = 10;

    /// <summary>Text codes.</summary>
    public int localeName, saleLocaleName;
    public short orderIndex;
    public int groupID;

    /// <summary>The address of the movie behind its cards; empty for none.</summary>
    public string liveThemeEffect = "";

    /// <summary>Which light surrounds its cards; null for none.</summary>
    public short? liveThemeAuraPreset;

    /// <summary>As RRGGBBAA; empty for the usual one.</summary>
    public string liveThemeAuraColor = "";
    public string analyticsData = "";

    /// <summary>The number of the pictures that its artists have on its cards: those of card sets have two digits.</summary>
    public static int PictureOf(int code) => 101 + code % CodesOfGroup;
}

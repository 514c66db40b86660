namespace Lumora;

/// <summary>The groups of the guide.</summary>
public enum GuideGroup : short
{
    Live = 1,
    Cards,
    Collection,
    EveryDay,
    Player,
    Settings,

    /// <summary>Leads to a page in the browser.</summary>
    Questions = 9,
}

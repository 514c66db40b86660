namespace Lumora;

/// <summary>The boxes of the event in which items are collected, and what they are opened with.</summary>
public enum CollectEventBoxOpenType : short
{
    GeneralBox = 5,
    PremiumBoxFree,
    PremiumBoxUseItem,
    PremiumBoxDiamond,
}

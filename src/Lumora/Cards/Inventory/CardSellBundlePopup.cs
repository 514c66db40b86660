namespace Lumora;

/// <summary>Lets the player choose which cards are sold together.</summary>
public sealed class CardSellBundlePopup : Popup<CardSellBundlePopup.Params>
{
    /// <summary>Holds the choice when the popup has closed.</summary>
    public new sealed class Params : Popup.Params
    {
        public CardGrade maxGrade = CardGrade.C;
        public bool limitedTheme;
        public int maxLevel = 1;
    }

    private const int AnyLevel = 99;

    public ToggleGroup gradeToggle = null!, limitedToggle = null!, levelToggle = null!;

    /// <summary>Called by the layout.</summary>
    private void OnChoose()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Given.maxGrade = CardGrade.C + gradeToggle.ChosenIndex;
        Given.limitedTheme = limitedToggle.ChosenIndex == 1;
        Given.maxLevel = levelToggle.ChosenIndex == 0 ? 1 : AnyLevel;
    }
}

namespace Lumora;

/// <summary>Shows a card of a live theme that the player has just got.</summary>
public sealed class LiveThemeCardGetPopup : Popup<LiveThemeCardGetPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public LiveThemeCardLargeView.Params? cardParam;

        /// <summary>The artist and the theme.</summary>
        public string whose = "";
    }

    public LiveThemeCardLargeView card = null!;
    public Text whose = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardParam);
        whose.Value = Given.whose;
    }
}

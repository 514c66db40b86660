/*
 * Previews and saves the colours of the card's top and bottom. OnBuild copies the page's colours
 * into codes; from then on a press on the palette changes only codes and the preview. The chosen
 * tab is the index into codes, and ShowChosen moves the palette to match it. OK sends both codes
 * to the server, and the popup confirms itself only after that has succeeded.
 */
using System.Collections;

namespace Lumora;

/// <summary>The player's card, and the colours for its two parts.</summary>
public sealed class ChangeInfoPopupColorPopup : Popup<PlayerPagePopup.Params>
{
    private enum ToggleType
    {
        TopColor,
        BottomColor,
    }

    public InfoBasicView infoBasic = null!;

    /// <summary>Says for which part a colour is chosen.</summary>
    public ToggleGroup tabs = null!;

    /// <summary>One for each colour, in their order.</summary>
    public ToggleGroup palette = null!;
    public Graphic[] swatches = [];
    public Color[] colors = [];

    /// <summary>By <see cref="ToggleType"/>, as RRGGBB.</summary>
    private readonly string[] codes = new string[2];
    /// <summary>
    /// True while ShowChosen moves the palette, so that OnColor does not take this for a press of
    /// the player.
    /// </summary>
    private bool isShowing;

    protected override void OnBuild()
    {
        base.OnBuild();
        PlayerPage page = Given.page();
        infoBasic.Refresh(page);
        infoBasic.EditVisible = false;
        (codes[0], codes[1]) = (page.Info.uiColorTop ?? "", page.Info.uiColorBottom ?? "");
        for (int i = 0; i < swatches.Length; i++)
            swatches[i].Color = colors[i];
        tabs.ChosenIndex = 0;
        ShowChosen();
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (!IsOK)
            return true;
        // False holds the confirmation back; Save calls OnOk itself once the server has answered.
        StartTask(Save());
        return false;
    }

    // Called by the layout.

    private void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowChosen();
    }

    private void OnColor(int index)
    {
        if (isShowing || index < 0)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        codes[tabs.ChosenIndex] = CodeOf(colors[index]);
        if (tabs.ChosenIndex == (int)ToggleType.TopColor)
            infoBasic.RefreshTopColor(colors[index]);
        else
            infoBasic.RefreshBottomColor(colors[index]);
    }

    /// <summary>A colour that is not among them leaves all off.</summary>
    private void ShowChosen()
    {
        isShowing = true;
        // Both sides pass through CodeOf, so the comparison is between lower-case codes without
        // alpha. No match gives -1, and Max keeps the index valid when no tab is on.
        palette.ChosenIndex = Array.FindIndex(colors, it => CodeOf(it) == CodeOf(InfoBasicView.ToColor(codes[Math.Max(tabs.ChosenIndex, 0)])));
        isShowing = false;
    }

    private IEnumerator Save()
    {
        Flow<int> save = ChangeInfoPopupColorAssist.Save(codes[0], codes[1]);
        yield return StepAside(LoadingIndicator.While(save));
        // After a failure the popup stays with its codes. The top colour may be stored already, as
        // it is sent before the bottom one.
        if (save.Answer == GameControl.Succeeded)
            OnOk();
        else
            ApiExceptControl.Except(0, null);
    }

    private static string CodeOf(Color color)
    {
        // Color32 has whole bytes: red 255, green 128, blue 0 gives "ff8000". Alpha is dropped.
        Color32 it = color;
        return $"{it.R:x2}{it.G:x2}{it.B:x2}";
    }
}

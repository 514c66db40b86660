/*
 * Shows the player's present name, message, picture and colours, and leads to the places where
 * they are changed. Nickname, picture, message and colours are edited in popups over this one,
 * through Visit, which refreshes the menu afterwards. Backgrounds and cards go through GoOn, which
 * closes the menu and leaves the destination in Way for EditAssist.
 */
using System.Collections;

namespace Lumora;

/// <summary>The menu of all that a player can change of their page.</summary>
public sealed class EditPopup : Popup
{
    /// <summary>Where the player goes from here.</summary>
    public enum WAY
    {
        Back,
        BGStore,
        Inventory,
    }

    public Text textNickname = null!, textStatus = null!;
    public Profile profile = null!;

    /// <summary>The two colours of the card.</summary>
    public Graphic topColor = null!, bottomColor = null!;

    /// <summary>
    /// Read by EditAssist once the popup has ended; it stays Back unless GoOn ran.
    /// </summary>
    public WAY Way { get; private set; }

    protected override void OnBuild()
    {
        // Clears a destination left from an earlier opening, so that plain closing answers Back.
        Way = WAY.Back;
        base.OnBuild();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        textNickname.Value = UserControl.Nickname;
        textStatus.Value = UserControl.StatusMessage is { Length: > 0 } message ? message : "-";
        profile.UpdateFace(ViewControl.ToProfilePath(UserControl.ProfileCode));
        topColor.Color = InfoBasicView.ToColor(UserControl.InfoPopupTopColor);
        bottomColor.Color = InfoBasicView.ToColor(UserControl.InfoPopupBottomColor);
    }

    // Called by the layout.

    private void OnNicknameClick() => Visit(static () => ChangeNicknameAssist.Open());

    /// <summary>
    /// The results of the callback are dropped, as the refresh reads the picture from UserControl.
    /// </summary>
    private void OnProfileClick() => Visit(static () => Flow.Of(static done => ChangeGroupAssist.Open(isCancellable: true, (_, _) => done())));

    private void OnStatusEdit() => Visit(static () => ChangeStatusMessageAssist.Open());

    private void OnColorEdit() => Visit(static () => ChangeInfoPopupColorAssist.Open());

    private void OnBGEdit() => GoOn(WAY.BGStore);

    private void OnCardAndThemeEdit() => GoOn(WAY.Inventory);

    private void GoOn(WAY way)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Must precede Close, since whoever waits for the popup reads Way after it.
        Way = way;
        Close();
    }

    private void Visit(Func<IOperation> change)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Steps());

        IEnumerator Steps()
        {
            // The editor is opened only here, inside the task. The refresh follows whether the
            // player changed something or cancelled.
            yield return StepAside(change());
            Refresh();
        }
    }
}

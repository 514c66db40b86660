namespace Lumora;

// The player can keep a picture of the result.
public partial class ResultScene
{
    /// <summary>Takes two pictures: with the bar above, and without it and the player's name.</summary>
    private void OnTopViewShare()
    {
        SetForPicture(true);
        Texture full = VexaShareControl.Capture(view.captureArea), trimmed = VexaShareControl.Capture(view.captureAreaWithoutTop);
        SetForPicture(false);
        ResultShareAssist.Open(full, trimmed, null);
    }

    /// <summary>The name of the game takes the place of what only can be pressed, and no notice lies over it.</summary>
    private void SetForPicture(bool isTaken)
    {
        World.First<LocalNotice>()?.Object.Get<CanvasGroup>()!.Alpha = isTaken ? 0 : 1;
        view.RefreshProjectLogo(isTaken);
        TopViewControl.Instance?.RefreshShareButton(!isTaken);
    }
}

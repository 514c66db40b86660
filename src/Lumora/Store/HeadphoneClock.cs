using System.Globalization;

namespace Lumora;

/// <summary>Writes into the text on its object when the next free headphone comes; nothing while the player has enough.</summary>
public sealed class HeadphoneClock : Component
{
    protected override void Awake()
    {
        this.Listen<string, object[]>("com.vexmoor.account.user.remainingtime", _ => Show());
        this.Listen<string, object[]>("com.vexmoor.account.user.headphone", _ => Show());
        Show();
    }

    private void Show() => Object.Get<Text>()!.Value = UserControl.Headphone >= UserControl.MaxRechagableHeadphone ? ""
        : UserControl.HeadphoneRemainingTime.ToString("mm:ss", CultureInfo.InvariantCulture);
}

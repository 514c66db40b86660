namespace Lumora;

/// <summary>One reward: its picture, and how many.</summary>
public sealed class MyRecordRewardInfoItemView : Component
{
    public Image sign = null!;
    public Text amount = null!;

    public void Show(WWWFile.DownloadPath? picture, int quantity)
    {
        DeliveredPicture.On(sign).Show(picture);
        amount.SetNumber(quantity, "#,0");
    }
}

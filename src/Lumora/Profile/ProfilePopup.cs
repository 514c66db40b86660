using System.Globalization;

namespace Lumora;

/// <summary>Asks or tells something about one profile picture. What a layout leaves out is passed over.</summary>
public sealed class ProfilePopup : Popup<ProfilePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string artistName = "", groupName = "";

        /// <summary>What the picture costs, and how much the player has of that.</summary>
        public PaymentCategoryControl.PaymentCash.TYPE paymentType = PaymentCategoryControl.PaymentCash.TYPE.NONE;
        public int price, balance;

        /// <summary>The background that comes with it.</summary>
        public WWWFile.DownloadPath? bgPath;
        public string bgName = "";
    }

    public Profile profile = null!;
    public Text? artistName, groupName;

    /// <summary>Signs of the currency, and what belongs to them.</summary>
    public Image[] costIcon = [];
    public Text? priceText, costNow, costThen;

    public Image? bgImage;
    public Text? bgName;

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Given.profilePath);
        artistName?.Value = Given.artistName;
        groupName?.Value = Given.groupName;
        foreach (Image sign in costIcon)
            sign.Sprite = GetCashSprite(Given.paymentType) ?? sign.Sprite;
        priceText?.Value = Amount(Given.price);
        costNow?.Value = Amount(Given.balance);
        costThen?.Value = Amount(Given.balance - Given.price);
        bgName?.Value = Given.bgName;
        if (bgImage is not null)
            DeliveredPicture.On(bgImage).Show(Given.bgPath);
    }

    private static string Amount(int amount) => amount.ToString("#,0", CultureInfo.InvariantCulture);
}

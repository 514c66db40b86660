using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>A place of the player's own shop, and what is offered in it.</summary>
public sealed class MyStoreItem : Component
{
    private const float SecondsApart = 0.05f, SecondsToEdge = 0.125f;

    public Image ground = null!, picture = null!, emblem = null!;
    public CardSmallView card = null!;
    public Text amount = null!, title = null!, detail = null!, group = null!;
    public SceneObject groupRow = null!;

    /// <summary>It fades when the offer is sold out.</summary>
    public CanvasGroup contents = null!;

    /// <summary>The light round the offer that the shop recommends, and its other marks.</summary>
    public SceneObject bestFrame = null!, bestMark = null!, bestBox = null!, newMark = null!;

    public ButtonCache btnBuy = null!;
    public PriceView price = null!;
    public SceneObject soldOut = null!;

    public MyStoreOffer Offer { get; private set; } = null!;

    private AnimationPlayer Player => Object.Get<AnimationPlayer>()!;

    public void Show(MyStoreOffer offer, bool isBest)
    {
        Offer = offer;
        DeliveredPicture.On(ground).Show(offer.Product.ProductBgImage);
        ShowGoods();
        title.Value = offer.Name;
        detail.Value = offer.Detail;
        detail.Object.SetActive(offer.Detail != "");
        price.Show(offer.Product.Price);
        ShowState(isBest);
    }

    /// <summary>The same after a turn, halfway through which the old offer goes.</summary>
    /// <param name="offer">What takes its place.</param>
    /// <param name="isBest">The shop recommends it.</param>
    /// <param name="place">They turn one after the other.</param>
    public void TurnTo(MyStoreOffer offer, bool isBest, int place)
    {
        StartTask(Steps());

        IEnumerator Steps()
        {
            yield return Until.Seconds(place * SecondsApart);
            Player.Play("Turn");
            yield return Until.Seconds(SecondsToEdge);
            Show(offer, isBest);
            if (offer.Card is not null && offer.Product.Grade >= CardGrade.S)
                card.Frame.Flash();
        }
    }

    /// <summary>It was bought just now.</summary>
    public void Sell()
    {
        ShowState(isBest: false);
        Player.Play("Sell");
    }

    private void ShowGoods()
    {
        CardControl.Data? shown = Offer.Card;
        card.Object.SetActive(shown is not null);
        picture.Object.SetActive(shown is null);
        groupRow.SetActive(shown is not null);
        amount.Value = shown is not null || Offer.Product.Quantity < 2 ? "" : Offer.Product.Quantity.ToString("× #,0", CultureInfo.InvariantCulture);
        if (shown is null)
            DeliveredPicture.On(picture).Show(Offer.Product.ProductIcon);
        else
        {
            card.Refresh(ViewControl.SetCardSmall(shown, Offer.Product.Grade, 0));
            group.Value = shown.GroupName;
            DeliveredPicture.On(emblem).Show(shown.Group?.EmblemImagePath);
        }
    }

    private void ShowState(bool isBest)
    {
        bool isThere = !Offer.IsSoldOut;
        contents.Alpha = isThere ? 1 : 0.45f;
        ground.Object.SetActive(isThere);
        foreach (SceneObject mark in new[] { bestFrame, bestMark, bestBox })
            mark.SetActive(isBest && isThere);
        newMark.SetActive(MyStoreInfoControl.IsNew && !isBest && isThere);
        btnBuy.Interactable = isThere;
        price.Object.SetActive(isThere);
        soldOut.SetActive(!isThere);
    }
}

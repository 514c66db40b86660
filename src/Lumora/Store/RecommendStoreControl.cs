/*
 * Wraps each row of the recommendations in a product that works out its price, its stock and
 * whether it can be had. Stock and past purchases are looked up by code in the maps of
 * StoreControl, where a missing entry counts as 0. Check, Order and Show fit the steps of
 * Purchase: the check runs once the player has confirmed and can pay, the order goes out only if
 * that answers true, and the showing follows success.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>What the shop recommends.</summary>
public abstract class RecommendStoreControl : Catalogue<short, RecommendStoreData, RecommendStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<RecommendStoreData, Data>
    {
        private const int InDiamonds = 2, Left = 63215002, DaysLeft = 70001005;

        private readonly RecommendStoreData model;
        private readonly short[] linkCodes;

        private Data(RecommendStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND)
        {
            this.model = model;
            // A JSON list such as [3,7], which makes the offer wait until 3 or 7 was bought. Null,
            // empty text and a JSON null all end as an empty array, which IsAvailable takes as no
            // condition.
            linkCodes = model.linkData is { Length: > 0 } codes ? Json.Read<short[]>(codes) ?? [] : [];
            AddPictures();
        }

        public static Data Of(RecommendStoreData row) => new(row);

        /// <summary>There are so many for all players together.</summary>
        public bool IsLimited => model.sellType == RecommendStoreData.Limited;

        /// <summary>Of a membership; 0 for everything else.</summary>
        public int ProductCode => model.product ?? 0;

        public int GetPoint => model.getPoint ?? 0;

        /// <summary>To which its points add; null while that is not to be had.</summary>
        public PointRewardControl.Data? PointReward =>
            GetPoint > 0 ? StoreMenuControl.Find(StoreMenuID)?.PointRewards.Find(it => it.Code == model.pointReward) : null;

        /// <summary>The membership that it sells, while the player has it.</summary>
        private MembershipInfo? Running => ProductCode > 0 ? UserControl.LiveMemberships.FirstOrDefault(it => it.Product == ProductCode) : null;

        /// <summary>Null for everything else.</summary>
        private LiveThemePackageDataControl.Data? LiveThemePackage =>
            model.liveThemePackageID is { } package ? LiveThemePackageDataControl.Find(package) : null;

        public override bool IsOneDaySell => model.onedaySell ?? false;

        /// <summary>
        /// A running membership counts as owned, so it is sold out until it has ended.
        /// </summary>
        public override bool IsAllHave => LiveThemePackage is { IsAllHave: true } || Running is not null;

        /// <summary>
        /// Owning it comes first, whatever the stock. A limited offer then goes by the shared stock
        /// alone, and is sold out while the map has no entry for it.
        /// </summary>
        public override bool IsSoldout => IsAllHave || (IsLimited ? StoreControl.LimitedCountMap.GetValueOrDefault(Code) < 1 : base.IsSoldout);

        /// <summary>
        /// The stock of a limited offer goes before the days of a membership. One day is added to
        /// those: Remaining 4 reads as 5, and 0 as 1.
        /// </summary>
        public override string CountText => IsLimited
            ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Left), StoreControl.LimitedCountMap.GetValueOrDefault(Code))
            : Running is { } running ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DaysLeft), running.Remaining + 1)
            : base.CountText;

        /// <summary>Some follow others, and are there once one of these was bought.</summary>
        public override bool IsAvailable => model.targetDevice is Channel.COMMON
            && (linkCodes.Length == 0 || Array.Exists(linkCodes, static it => StoreControl.CountMap.GetValueOrDefault(it) > 0));

        public override PaymentCategory Category => model.paymentCategory ?? PaymentCategory.NONE;

        public override string Details => model.description == 0 ? "" : LocaleControl.GetString(model.description);

        /// <summary>
        /// Payment types 1 and 2 cost diamonds, 0 or 3 rhythm points. The cast cuts off the
        /// fraction, so adding 0.5 rounds: 29.99 becomes 30, 29.4 becomes 29.
        /// </summary>
        public override StoreBuyPopup.Price[] Prices =>
            [new(model.paymentType is > 0 and <= InDiamonds ? PaymentCategory.DIAMOND : PaymentCategory.RHYTHM_POINT, (int)(model.price + 0.5))];

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.Recommend;

        protected override Dictionary<short, long> Counts => StoreControl.CountMap;

        /// <summary>
        /// The stock as last known here goes along with the order, as 0 where there is no entry.
        /// </summary>
        protected override NetworkHandler Order() => Store.buyRecommendItem(null, Code, (int)StoreControl.LimitedCountMap.GetValueOrDefault(Code));

        /// <summary>
        /// A theme package is compared with what the player owns on this side; for everything else
        /// the server is asked.
        /// </summary>
        protected override Flow<bool> Check() => Flow.Run<bool>(LiveThemePackage is { } package ? flow => AskAboutTheme(flow, package) : AskAboutDuplicates);

        protected override Func<NetworkHandler, IOperation?>? Show => ProductCode > 0 ? _ => MembershipAssist.Welcome(ProductCode) : null;

        /// <summary>The whole price is paid for the rest of a theme.</summary>
        private static IEnumerator AskAboutTheme(Flow<bool> flow, LiveThemePackageDataControl.Data package)
        {
            List<string> owned = package.DuplicateText;
            PopupAnswer? sure = owned.Count > 0 ? ViewControl.OpenDuplicateItemInfoPopup(owned) : null;
            yield return sure;
            // Nothing owned means no popup, and the null that stands for it counts as consent.
            flow.End(sure is null or { IsOk: true });
        }

        /// <summary>What the player has already would only become diamonds.</summary>
        private IEnumerator AskAboutDuplicates(Flow<bool> flow)
        {
            const short Kind = 6;
            DuplicateItemCheck? found = null;
            NetworkHandler call = Store.checkDuplicateItem((_, check) => found = check, Kind, Code);
            yield return LoadingIndicator.While(call);
            // No answer came, so the reason is shown here. Leaving without End answers false,
            // which ends the purchase without a second notice.
            if (found is null)
            {
                yield return Purchase.Explain(call.code);
                yield break;
            }
            if (found.isAvailableToPurchase)
            {
                flow.End(true);
                yield break;
            }
            PopupAnswer sure = ViewControl.OpenDuplicateRewardNoticePopup(found.items);
            yield return sure;
            flow.End(sure.IsOk);
        }
    }

    /// <summary>What can be had now.</summary>
    public static IEnumerable<Data> DisplayList => Current(TimeControl.CurrentTime).Where(static it => it.IsAvailable);
}

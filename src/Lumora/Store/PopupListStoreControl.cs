using System.Globalization;

namespace Lumora;

/// <summary>The offers that show themselves: to everyone, to new players, or to those who come back.</summary>
public abstract class PopupListStoreControl : Catalogue<short, PopupStoreData, PopupListStoreControl.Data>
{
    public sealed class Data : LinkedProduct, IEntry<PopupStoreData, Data>
    {
        private const int Left = 63215002;

        private readonly PopupStoreData model;

        private Data(PopupStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_SPECIAL)
        {
            this.model = model;
            AddPictures();
        }

        public PopupStoreData Model => model;

        public static Data Of(PopupStoreData row) => new(row);

        public override string Name => LocaleControl.GetString(model.subject);

        public override string Description => LocaleControl.GetString(model.description);

        public override string Details => model.detailDescription == 0 ? "" : LocaleControl.GetString(model.detailDescription);

        public AttendanceType UserCheck => (AttendanceType)model.userCheck;

        public override bool IsOneDaySell => model.onedaySell ?? false;

        /// <summary>How often this player can still have it, and until when, as the server last said.</summary>
        public int RemainCount { get; internal set; }

        public DateTime? EndTime { get; internal set; }

        public override bool IsAvailable => model.targetDevice is Channel.COMMON && RemainCount > 0 && !(EndAt < TimeControl.CurrentTime);

        public override bool IsSoldout => RemainCount < 1;

        public override string CountText => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Left), RemainCount);

        /// <summary>Those for some players end for each at another time.</summary>
        public override DateTime? EndAt => UserCheck == AttendanceType.NONE ? base.EndAt : EndTime;
    }

    /// <summary>What players of a kind can have now.</summary>
    public static List<Data> DisplayList(AttendanceType type) =>
        [.. Current(TimeControl.CurrentTime, Inset).Where(it => it.UserCheck == type && it.IsAvailable)];

    /// <summary>This player can have one now.</summary>
    public static bool HasOffers => DisplayList(AttendanceType.NONE).Count > 0 || DisplayList((AttendanceType)UserControl.UserType).Count > 0;

    /// <summary>Asks how often each offer can still be had. The answers stand in the order of the question.</summary>
    public static NetworkHandler Refresh()
    {
        Data[] asked = [.. Current(TimeControl.CurrentTime, Inset)];
        return Store.isAvailablePopupStore((_, answers) =>
        {
            foreach ((Data offer, AvailablePopupStore answer) in asked.Zip(answers ?? []))
                (offer.RemainCount, offer.EndTime) = (answer.count, answer.endDate > 0 ? answer.endDate.MsToDateTime() : null);
        }, asked.Select(static it => it.Code));
    }

    /// <summary>Seconds that keep a player from choosing what is about to go.</summary>
    private const int Inset = 5;
}

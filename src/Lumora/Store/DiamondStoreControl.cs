using System.Collections;

namespace Lumora;

/// <summary>Where diamonds come from. None is sold: each product leads to a place that gives some.</summary>
public abstract class DiamondStoreControl : Catalogue<short, DiamondStoreData, DiamondStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<DiamondStoreData, Data>
    {
        private const int Kind = 62503001, Go = 40103082, Cancel = 60204002;

        private readonly DiamondStoreData model;

        private Data(DiamondStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_DIAMOND)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(DiamondStoreData row) => new(row);

        public override string CountText => "";

        public override string CallText => LocaleControl.GetString(Go);

        public override StoreBuyPopup.Price[] Prices => [];

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.NONE;

        protected override Dictionary<short, long> Counts => StoreControl.DiamondCountMap;

        protected override NetworkHandler Order() => throw new InvalidOperationException("Diamonds are not sold");

        /// <summary>Leads there, and answers when the player comes back.</summary>
        public override Flow<int> Buy() => Flow.Run<int>(_ => Lead());

        private IEnumerator Lead()
        {
            PopupAnswer sure = ViewControl.Ask("System/Popup_Notice_2Btn", new()
            {
                icon = LocaleControl.GetString(Kind),
                title = Name,
                message = Description,
                btnOkText = CallText,
                btnCancelText = LocaleControl.GetString(Cancel),
            });
            yield return sure;
            if (sure.IsOk && Uri.TryCreate(model.sku, UriKind.Absolute, out Uri? link))
                yield return Flow.Of(done => UriExecuteControl.OpenUri(link, external: false, _ => done()));
        }
    }
}

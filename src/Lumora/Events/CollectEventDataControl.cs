/*
 * Wraps each row of the collecting events as an entry with its code, with the picture paths worked
 * out once and registered for download, and everything else read through the row on demand.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The events in which songs bring items: what these are called, and what they open.</summary>
public abstract class CollectEventDataControl : Catalogue<long, CollectEventData, CollectEventDataControl.Data>
{
    public sealed class Data : IEntry<CollectEventData, Data>
    {
        private readonly CollectEventData model;

        private Data(CollectEventData model)
        {
            this.model = model;
            // Invariant, so that the name given to both paths is the same whatever the machine's
            // culture.
            string name = model.code64.ToString(CultureInfo.InvariantCulture);
            EventItemImagePath = AssetPathControl.ToImagePath(model.eventItemImage, AssetPathControl.PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM, name);
            EventBgImagePath = AssetPathControl.ToImagePath(model.eventBgImage, AssetPathControl.PATH_FOLDER_IMAGE_COLLECT_EVENT_BG, name);
            AssetControl.AddDownloadPath(EventItemImagePath);
            AssetControl.AddDownloadPath(EventBgImagePath);
        }

        /// <summary>
        /// Narrowed to short when the state is fetched and to int when a box is opened, so it has
        /// to stay within 32767.
        /// </summary>
        public long Code => model.code64;

        /// <summary>
        /// Looked up on each read, as are the other texts, so none is held from an earlier
        /// language.
        /// </summary>
        public string ItemName => LocaleControl.GetString((int)model.itemLocale);

        public string EventDescription => LocaleControl.GetString((int)model.eventDescLocale);

        public string EventTitle => LocaleControl.GetString((int)model.titleLocale);

        public string GeneralBoxDescription => LocaleControl.GetString((int)model.descLocale1);

        public string PremiumBoxDescription => LocaleControl.GetString((int)model.descLocale2);

        /// <summary>So many items open a box.</summary>
        public int GeneralBoxOpenItemValue => model.openItemValue1;

        public int PremiumBoxOpenItemValue => model.openItemValue2;

        /// <summary>
        /// Charged by OpenBox as the price in diamonds; the two values above are compared with the
        /// ticket count.
        /// </summary>
        public int PremiumBoxOpenDiamondValue => model.openItemValue3;

        /// <summary>Hours until the next premium box is free.</summary>
        public int PremiumBoxOpenCooltime => model.openItemCooltime2;

        /// <summary>So many premium boxes a day.</summary>
        public int PremiumBoxOpenMaxCount => model.openItemMaxcount;

        public WWWFile.DownloadPath EventItemImagePath { get; }

        public WWWFile.DownloadPath EventBgImagePath { get; }

        public static Data Of(CollectEventData row) => new(row);
    }
}

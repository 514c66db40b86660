namespace Lumora;

/// <summary>The shop. It has nothing to sell yet.</summary>
public class StorePopup : Popup
{
    /// <summary>The pages.</summary>
    public enum TYPE
    {
        None = -1,
        NewBanner,
        Recommend,
        Diamond,
        CardPack,
        RhythmPoint,
        Headphone,
        InvenExpand,
        Special,
        MyStore,
        BGStore,
        ArtistPack,
        PopupStore,
        SelectCard,
        Mic,
    }
}

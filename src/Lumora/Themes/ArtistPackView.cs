/*
 * Shows the artist packs of one menu, narrowed by ownership and by group, and plays their
 * previews. Show must come first, as it sets the menu from which the offers are taken. Touches
 * from the layout change the filters or start a flow of ArtistPackAssist, and Refresh then builds
 * the cells anew from the current state. Putting a pack on or off comes back through the broadcast
 * that Awake listens to. At most one offer is kept as heard, and Update clears it when the voice
 * has ended.
 */
using System.Collections;

namespace Lumora;

/// <summary>The shop's page of artist packs, and what narrows it down.</summary>
public sealed class ArtistPackView : Component
{
    /// <summary>
    /// The order is that of the toggles, because OnHave casts their index: 0 is Every, 1 is Have, 2
    /// is None.
    /// </summary>
    public enum SORT_EVENT
    {
        /// <summary>Everything that is on sale or was.</summary>
        Every,
        Have,
        None,
    }

    /// <summary>
    /// Stands for no narrowing by group, here as well as in what is handed to and returned by
    /// ChangeGroupAssist.
    /// </summary>
    private const int AllGroups = -1;

    public ToggleGroup haves = null!;
    public GroupView artistSort = null!;
    public RecyclingList scroller = null!;
    public SceneObject noItemText = null!;

    private StoreMenuControl.Data menu = null!;
    private SORT_EVENT sortEvent;
    private int selectGroupCode = AllGroups;

    /// <summary>The offer whose artist is speaking.</summary>
    private ArtistStoreDataControl.Data? heard;
    private CancellableSignal? silence;

    private List<ArtistStoreDataControl.Data> Offers => ArtistStoreDataControl.OffersOf(menu.Code);

    /// <param name="shown">Its offers are shown.</param>
    /// <param name="toStart">Show all of them, from the first on.</param>
    public void Show(StoreMenuControl.Data shown, bool toStart)
    {
        menu = shown;
        if (toStart)
        {
            (sortEvent, selectGroupCode) = (SORT_EVENT.Every, AllGroups);
            // The fields are reset before the toggles, so if this reaches OnHave, it finds Every
            // chosen already and stops there.
            haves.ChosenIndex = 0;
            artistSort.Show(null);
        }
        Refresh(toStart);
    }

    /// <summary>
    /// EquipArtistPack sends this through TellSignatures after a success, which is why OnEquip and
    /// OnUnequip don't refresh by themselves. A hidden page ignores it.
    /// </summary>
    protected override void Awake() => this.Listen<string, object[]>("com.vexmoor.autograph.lobby.refresh", _ =>
    {
        if (Object.ActiveInHierarchy)
            Refresh();
    });

    protected override void Update()
    {
        // Nothing reports the end of a line, so it is looked for each frame while an offer is
        // heard. Clearing heard first makes the refresh happen once.
        if (heard is null || VoiceControl.isVoicePlaying)
            return;
        heard = null;
        Refresh();
    }

    protected override void OnDisable() => Hush();

    private void Refresh(bool toStart = false)
    {
        // Both filters must hold. With Have and group 18, only purchased packs of group 18 remain;
        // with None, those that aren't purchased.
        List<ArtistStoreDataControl.Data> offers =
        [
            .. Offers.Where(it => (sortEvent == SORT_EVENT.Every || it.Purchased == (sortEvent == SORT_EVENT.Have))
                && (selectGroupCode == AllGroups || it.Group == selectGroupCode)),
        ];
        // Found among the filtered offers, so another filter can make another one urgent. Without
        // any end there is none, and no cell is marked; of two with the same end the first one
        // counts.
        ArtistStoreDataControl.Data? urgent = offers.Where(static it => it is { IsForSale: true, EndAt: not null }).MinBy(static it => it.EndAt);
        scroller.Show(offers.ConvertAll(it => new ArtistPackItem.Params(it, it == urgent, it == heard)), toStart);
        noItemText.SetActive(offers.Count == 0);
    }

    /// <summary>
    /// Stops the line and forgets its offer, but leaves the cells as they are; OnListen refreshes
    /// afterwards.
    /// </summary>
    private void Hush()
    {
        CancellableSignal.Cancel(silence);
        heard = null;
    }

    /// <summary>Leads away from the page, which shows afterwards what has changed.</summary>
    private IEnumerator Lead(IOperation way)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Needs a Popup above this page. The refresh waits until the way is done, and keeps
        // toStart false because the player returns to the same list.
        yield return Object.GetInParents<Popup>()!.StepAside(way);
        Refresh();
    }

    /// <summary>
    /// Works only for objects inside a cell, as the offer is taken from the ArtistPackItem above
    /// them.
    /// </summary>
    private static ArtistStoreDataControl.Data OfferOf(SceneObject pressed) => pressed.GetInParents<ArtistPackItem>()!.Offer;

    // Called by the layout.

    private void OnHave(int index)
    {
        // A second touch on the chosen toggle neither sounds nor throws the list back to its
        // start.
        if ((int)sortEvent == index)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        sortEvent = (SORT_EVENT)index;
        Refresh(toStart: true);
    }

    /// <summary>
    /// Offers the groups of the whole menu, not of the filtered list, so that one can change from
    /// any group to any other. They are sorted by the Index of each group.
    /// </summary>
    private void OnGroup() => StartTask(Lead(Flow.Of(done => ChangeGroupAssist.Open(isAll: true, selectGroupCode,
        [.. Offers.Select(static it => it.Group).Distinct().OrderBy(static it => GroupControl.Find(it)?.Index)], (isOther, group) =>
    {
        if (isOther)
        {
            selectGroupCode = group;
            artistSort.Show(group == AllGroups ? null : InventoryControl.FindToGroupItem(group));
        }
        // Called whether or not another group was chosen; without it the flow wouldn't end and
        // Lead would wait on.
        done();
    }))));

    private void OnDetails(SceneObject pressed) => StartTask(Lead(ArtistPackAssist.ShowDetails(OfferOf(pressed))));

    private void OnBuy(SceneObject pressed) => StartTask(Lead(ArtistPackAssist.Buy(OfferOf(pressed))));

    private void OnEquip(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The flow isn't waited for: when it succeeds, the broadcast refreshes the page.
        ArtistPackAssist.PutOn(OfferOf(pressed).ArtistPackID);
    }

    private void OnUnequip(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ArtistPackAssist.TakeOff(OfferOf(pressed).ArtistPackID);
    }

    /// <summary>One voice at a time; a second touch ends it.</summary>
    private void OnListen(SceneObject pressed)
    {
        ArtistStoreDataControl.Data offer = OfferOf(pressed);
        // Compared before Hush, which sets heard to null; afterwards a second touch would look
        // like a first one and start the voice again.
        bool isHeard = offer == heard;
        Hush();
        // An offer without a preview just ends the voice that was heard before.
        if (!isHeard && offer.Pack?.Preview is { } file)
        {
            // Each line gets its own signal, since Hush has cancelled the one before.
            silence = new(null, "artist pack");
            VoiceControl.PlayLine(file, silence);
            StoreMusic.StepBack();
            heard = offer;
        }
        Refresh();
    }
}

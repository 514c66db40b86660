using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>
/// Groups of artists to choose from. What an item shows and what a press on it means is up to whoever opens the popup;
/// items are numbered in their order.
/// </summary>
public sealed class ChangeGroupPopup : Popup<ChangeGroupPopup.Params>
{
    /// <summary>The number of the item for pictures that belong to no group of the lists, which is also their group's code.</summary>
    public const int GenericGroup = 30_000;

    private const int Generic = 542000002;

    /// <param name="popup">The list.</param>
    /// <param name="index">The item's number.</param>
    /// <param name="item">A copy of the layout's item.</param>
    public delegate void ItemCallback(ChangeGroupPopup popup, int index, SceneObject item);

    public new sealed class Params : Popup.Params
    {
        public int itemCount;

        /// <summary>-1 for none.</summary>
        public int selectedIndex = -1;

        public bool helpBtn;

        /// <summary>After all others comes <see cref="GenericGroup"/>.</summary>
        public bool hasGenericGroup;

        /// <summary>Fills an item.</summary>
        public ItemCallback? createItemCallback;

        public ItemCallback? selectItemCallback, deselectItemCallback;

        /// <summary>Hears of a press: the list, the item's number, and <see cref="type"/>.</summary>
        public Action<ChangeGroupPopup, int, PaymentCategory>? groupClickedCallback;

        public Action<ChangeGroupPopup>? helpClickedCallback;

        /// <summary>For the opener's own use.</summary>
        public PaymentCategory type;
    }

    private const float RowSeconds = 0.04f;

    public SceneObject? helpButton;
    public Node itemBase = null!;

    /// <summary>What items are copied from.</summary>
    public SceneObject itemType = null!;

    /// <summary>Lies behind the selected item.</summary>
    public Marker? marker;

    /// <summary>Items side by side; they appear line by line.</summary>
    public int itemRowCount = 1;

    private readonly List<SceneObject> items = [];
    private int selectedIndex = -1;

    public static string GenericName => LocaleControl.GetString(Generic);

    /// <summary>-1 for none; beyond the end it is the last item.</summary>
    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            value = value < 0 ? -1 : Math.Min(value, items.Count - 1);
            if (value == selectedIndex)
                return;
            if (selectedIndex >= 0)
                Given.deselectItemCallback?.Invoke(this, selectedIndex, items[selectedIndex]);
            selectedIndex = value;
            marker?.Target = value < 0 ? null : items[value].CanvasNode;
            if (value >= 0)
                Given.selectItemCallback?.Invoke(this, value, items[value]);
        }
    }

    /// <summary>The popup closes as soon as the player has seen the choice.</summary>
    public void Choose(int index)
    {
        SelectedIndex = index;
        touchLocked?.gameObject?.SetActive(true);
        StartTask(CloseSoon());
    }

    public void OnClickItem(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Node item = pressed.Node;
        while (item.Parent != itemBase)
            item = item.Parent!;
        Given.groupClickedCallback?.Invoke(this, int.Parse(item.Name, CultureInfo.InvariantCulture), Given.type);
    }

    public void OnClickHelp()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Given.helpClickedCallback?.Invoke(this);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        touchLocked?.gameObject?.SetActive(false);
        helpButton?.SetActive(Given.helpBtn);
        itemType.SetActive(false);
        for (int i = 0; i < Given.itemCount; i++)
            Given.createItemCallback?.Invoke(this, i, AddItem(i));
        if (Given.hasGenericGroup)
            ShowGeneric(AddItem(GenericGroup).Get<GroupView>()!);
        SelectedIndex = Given.selectedIndex;
    }

    protected override void OnClose()
    {
        base.OnClose();
        marker?.Target = null;
        selectedIndex = -1;
        items.ForEach(static it => it.DestroyNow());
        items.Clear();
    }

    private SceneObject AddItem(int name)
    {
        SceneObject item = itemType.Clone(itemBase);
        item.Name = name.ToString(CultureInfo.InvariantCulture);
        item.SetActive(true);
        item.Get<AnimationPlayer>().ForcePlay(-(items.Count / itemRowCount) * RowSeconds);
        items.Add(item);
        return item;
    }

    private static void ShowGeneric(GroupView item)
    {
        item.profile.face.Sprite = VectorArt.Get("emblems/lumora");
        item.ShowName(GenericName);
        item.glow?.Show("lumora");
        item.profile.UpdateNew(ProfileControl.Map.Values.Any(static it => it is { GroupCode: GenericGroup, ProfileType: 1 }));
    }

    private IEnumerator CloseSoon()
    {
        Params opening = Given;
        while (marker is { IsGliding: true })
            yield return Until.NextFrame;
        if (GetParam() == opening)
            Close();
    }
}

namespace Lumora;

/// <summary>Orders or filters for songs and for folders, of which the player takes one.</summary>
public sealed class FavoriteMusicPopup : Popup<FavoriteMusicPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>What there is, with its name: the numbers of a <see cref="MusicSortType"/> or a <see cref="GroupSortType"/>.</summary>
        public Dictionary<int, string> sortInfo = [];

        /// <summary>The one that holds.</summary>
        public int sortType;
    }

    public new sealed class Result : Popup.Result
    {
        public bool isChanged;
        public int sortType = -1;

        public override void Clear()
        {
            base.Clear();
            (isChanged, sortType) = (false, -1);
        }
    }

    /// <param name="Kind">Its number.</param>
    /// <param name="Name">What the player reads.</param>
    /// <param name="IsChosen">It holds now.</param>
    public sealed record Menu(int Kind, string Name, bool IsChosen);

    /// <summary>Songs, groups.</summary>
    public ToggleGroup tabs = null!;

    public RecyclingList list = null!;

    /// <summary>Others are about groups.</summary>
    public static bool IsMusicType(int kind) => kind < (int)GroupSortType.ALPHABET;

    /// <summary>A choice closes the popup.</summary>
    public void Choose(Menu menu)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Result result = (Result)Answer;
        (result.isChanged, result.sortType) = (menu.Kind != Given.sortType, menu.Kind);
        OnOk();
    }

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnBuild()
    {
        base.OnBuild();
        int page = IsMusicType(Given.sortType) ? 0 : 1;
        if (tabs.ChosenIndex == page)
            ShowPage(page);
        else
            tabs.ChosenIndex = page;
    }

    /// <summary>Called by the layout.</summary>
    private void OnTab(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage(index);
    }

    private void ShowPage(int page) => list.Show(
        Given.sortInfo.Where(it => IsMusicType(it.Key) == (page == 0)).Select(it => new Menu(it.Key, it.Value, it.Key == Given.sortType)).ToList(),
        toStart: true);
}

namespace Lumora;

/// <summary>The profile pictures of a group, artist by artist.</summary>
public sealed class ChangeProfileNewPopup : Popup<ChangeProfileNewPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>In their order.</summary>
        public List<ProfileControl.Data> profiles = [];

        /// <summary>The picture that the player shows to others; -1 for none.</summary>
        public int selectedIndex = -1;

        /// <summary>Hears of a press on a picture, by its place.</summary>
        public Action<ChangeProfileNewPopup, int>? profileClickedCallback;
    }

    private const float ItemSeconds = 0.02f;

    public Node itemBase = null!;

    /// <summary>What is copied for each artist and each picture.</summary>
    public EachArtist eachArtist = null!;
    public SceneObject profileItemType = null!;

    private readonly List<ProfileItemView> profileItems = [];
    private int selectedIndex = -1;

    /// <param name="value">Anything else than the place of a picture chooses none.</param>
    /// <param name="sound">The player hears it.</param>
    public void SetSelectedIndex(int value, bool sound)
    {
        if (value == selectedIndex)
            return;
        if (sound)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        profileItems.ElementAtOrDefault(selectedIndex)?.Refresh(isChosen: false);
        selectedIndex = value >= 0 && value < profileItems.Count ? value : -1;
        profileItems.ElementAtOrDefault(selectedIndex)?.Refresh(isChosen: true);
        // Without a picture nobody leaves for good.
        BtnXVisible = Given.useBtnX && selectedIndex >= 0;
    }

    /// <summary>The picture has become the player's.</summary>
    public void Unlock(int index)
    {
        SetSelectedIndex(index, sound: false);
        profileItems[index].Unlock();
    }

    public void OnClickProfile(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        int index = profileItems.FindIndex(it => it.Object == pressed.GetInParents<ProfileItemView>()?.Object);
        if (index != selectedIndex)
            Given.profileClickedCallback?.Invoke(this, index);
    }

    /// <summary>Back to the groups.</summary>
    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        Close();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach (SceneObject template in new[] { eachArtist.Object, profileItemType })
            template.SetActive(false);
        foreach (IGrouping<int, ProfileControl.Data> pictures in Given.profiles.GroupBy(static it => it.ArtistCode))
            AddArtist(pictures);
        BtnXVisible = false;
        SetSelectedIndex(Given.selectedIndex, sound: false);
    }

    protected override void OnClose()
    {
        base.OnClose();
        selectedIndex = -1;
        profileItems.Clear();
        foreach (Node item in itemBase.Children.Where(static it => it.Object.ActiveSelf).ToArray())
            item.Object.DestroyNow();
    }

    private void AddArtist(IEnumerable<ProfileControl.Data> pictures)
    {
        EachArtist section = Add(eachArtist.Object, itemBase).Get<EachArtist>()!;
        ArtistControl.Data? artist = pictures.First().Artist;
        section.UpdateArtistName(artist?.Name ?? "", artist?.Position);
        section.UpdateGroupDate(artist?.BirthdayInWords ?? "");
        foreach (ProfileControl.Data picture in pictures)
        {
            ProfileItemView item = Add(profileItemType, section.items!).Get<ProfileItemView>()!;
            item.Object.Get<AnimationPlayer>().ForcePlay(-profileItems.Count * ItemSeconds);
            item.Show(picture);
            profileItems.Add(item);
        }
    }

    private static SceneObject Add(SceneObject template, Node list)
    {
        SceneObject item = template.Clone(list);
        item.SetActive(true);
        return item;
    }
}

using System.Globalization;

namespace Lumora;

/// <summary>The profile pictures of a group, artist by artist. A new player goes on to a background from there.</summary>
public sealed class ChangeProfileNewPopup : Popup<ChangeProfileNewPopup.Params>
{
    public enum TYPE
    {
        ProfileSelect,
        BGSelect,
    }

    public new sealed class Params : Popup.Params
    {
        /// <summary>In their order.</summary>
        public List<ProfileControl.Data> profiles = [];
        public List<LobbyBgDataControl.Data> backgrounds = [];

        /// <summary>The picture that the player shows to others; -1 for none.</summary>
        public int selectedIndex = -1;

        /// <summary>Hear of a press on a picture and on a background, by its place.</summary>
        public Action<ChangeProfileNewPopup, int>? profileClickedCallback, bgClickedCallback;
    }

    private const int ChoosePicture = 200207001, ChooseBackground = 20703002;
    private const float ItemSeconds = 0.02f;

    /// <summary>The two pages.</summary>
    public SceneObject[] innerContents = [];
    public Node itemBase = null!, bgItemBase = null!;

    /// <summary>What is copied for each artist, each picture and each background.</summary>
    public EachArtist eachArtist = null!;
    public SceneObject profileItemType = null!, bgItemType = null!;

    private readonly List<ProfileItemView> profileItems = [];
    private int selectedIndex = -1;

    public TYPE State { get; private set; }

    public void SetState(TYPE type)
    {
        State = type;
        for (int i = 0; i < innerContents.Length; i++)
            innerContents[i].SetActive(i == (int)type);
        TitleString = LocaleControl.GetString(type == TYPE.ProfileSelect ? ChoosePicture : ChooseBackground);
    }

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

    public void OnClickBG(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Given.bgClickedCallback?.Invoke(this, int.Parse(pressed.Name, CultureInfo.InvariantCulture));
    }

    /// <summary>One step back: to the pictures, or to the groups.</summary>
    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        if (State == TYPE.BGSelect)
            SetState(TYPE.ProfileSelect);
        else
            Close();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach (SceneObject template in new[] { eachArtist.Object, profileItemType, bgItemType })
            template.SetActive(false);
        foreach (IGrouping<int, ProfileControl.Data> pictures in Given.profiles.GroupBy(static it => it.ArtistCode))
            AddArtist(pictures);
        for (int i = 0; i < Given.backgrounds.Count; i++)
        {
            SceneObject item = Add(bgItemType, bgItemBase);
            item.Name = i.ToString(CultureInfo.InvariantCulture);
            DeliveredPicture.On(item.GetInChildren<Image>(includeInactive: true)!).Show(Given.backgrounds[i].BgImageSmall);
        }
        SetState(TYPE.ProfileSelect);
        BtnXVisible = false;
        SetSelectedIndex(Given.selectedIndex, sound: false);
    }

    protected override void OnClose()
    {
        base.OnClose();
        selectedIndex = -1;
        profileItems.Clear();
        foreach (Node list in new[] { itemBase, bgItemBase })
            foreach (Node item in list.Children.Where(static it => it.Object.ActiveSelf).ToArray())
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

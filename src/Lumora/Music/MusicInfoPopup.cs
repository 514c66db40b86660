/*
 * Shows a song on two pages, one with facts about it and one with cells for its pictures and
 * movies, chosen by tabs. OnBuild writes the facts, and ShowContents lays out tabs, badges and the
 * collection bar, again whenever the refresh broadcast arrives. A tab's index is its place in
 * shown, and the index just past the end of shown is the song's own page. A pressed cell calls
 * Open, which starts Follow; that acts on the player's status for the content and waits for other
 * popups or for Celebrate.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>What there is to know and to see about a song.</summary>
public sealed class MusicInfoPopup : Popup<MusicInfoPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public MusicControl.Data? music;
    }

    private const int Notice = 186000002, Taken = 186000006, Ok = 186000003;

    /// <summary>Text codes of kinds of music: this and the kind's number.</summary>
    private const int Genres = 10_400_000;
    private const float BarSeconds = 0.4f, SlotSeconds = 0.04f, TabsRoom = 88;

    public SceneObject contentsBar = null!, tabItem = null!;
    public ToggleGroup tabs = null!;
    public Text contentsCollectText = null!;
    public ProgressBar collected = null!;

    /// <summary>The two pages.</summary>
    public SceneObject musicContentsObj = null!, musicInfoObj = null!;

    public RecyclingList list = null!;
    public Image albumImage = null!;
    public FlowTitle[] values = [];

    /// <summary>
    /// Grows but never shrinks: the first is tabItem from the layout, the others are its clones,
    /// and surplus ones are hidden.
    /// </summary>
    private readonly List<SceneObject> tabItems = [];

    /// <summary>Nobody has pressed the tab that changes now.</summary>
    private bool isFilling;

    /// <summary>The tabs that have something to show; the last tab is about the song itself.</summary>
    private List<MusicContentsTabDataControl.Data> shown = [];

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Given.music is not { } music)
            return;
        TitleString = music.MusicName;
        DeliveredPicture.On(albumImage).Show(music.AlbumImagePath);
        // The order must match that of values in the layout, as the two are paired by position.
        string[] facts =
        [
            music.MusicName,
            music.AlbumName,
            music.TrackNumber.ToString(CultureInfo.InvariantCulture),
            TimeControl.LongDate(music.ReleaseDate.MsToDateTime()),
            string.Join(", ", music.MusicType.Select(static type =>
                LocaleControl.GetString(Genres + (int.TryParse(type, CultureInfo.InvariantCulture, out int genre) ? genre : 0)))),
        ];
        // Zip ends with the shorter side, so a missing field drops its fact without an error.
        foreach ((FlowTitle value, string fact) in values.Zip(facts))
            value.SetText(fact);
        ShowContents();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The contents on display can change while the popup is open, so everything that depends
        // on them is laid out again, which also leads back to the first tab.
        this.Listen<string, object[]>("com.vexmoor.musiccontent.refresh", _ =>
        {
            if (IsOpened)
                ShowContents();
        });
    }

    /// <summary>Called by the layout.</summary>
    private void OnTab(int index)
    {
        // Choosing a tab from code can arrive here as well; isFilling keeps that from playing the
        // sound and showing the page twice.
        if (index < 0 || isFilling)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab(index);
    }

    /// <summary>Takes it, shows it, or tells how to get it.</summary>
    internal void Open(MusicInfoContentsItemView item)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Follow(item));
    }

    private void ShowContents()
    {
        shown = [.. MusicContentsTabDataControl.Find(Given.music!.Code).Where(static tab => MusicContentsDataControl.FindList(tab.Code).Count > 0)];
        contentsBar.SetActive(shown.Count > 0);
        // Without tabs it stands in the middle.
        musicInfoObj.Node.LocalPosition = new(0, shown.Count > 0 ? 0 : TabsRoom / 2, 0);
        // One name more than shown has entries, for the song's own tab at the end. With two
        // content tabs there are three names, and index 2 is the song.
        string[] names = [.. shown.Select(static tab => tab.TabName), LocalePopupControl.Find(PopupCodes.MUSIC_INFO_POPUP)?.Title ?? ""];
        if (tabItems.Count == 0)
            tabItems.Add(tabItem);
        while (tabItems.Count < names.Length)
            tabItems.Add(tabItem.Clone(tabItem.Node.Parent));
        // Runs over all items, not just the named ones, so that a tab left from a longer layout is
        // hidden and loses its label.
        foreach ((int i, SceneObject tab) in tabItems.Index())
        {
            tab.SetActive(i < names.Length);
            foreach (Text label in tab.GetAllInChildren<Text>(includeInactive: true))
                label.Value = names.ElementAtOrDefault(i) ?? "";
        }
        // Needs tabItems to be filled first, since it reaches for the item at shown.Count.
        CountNew();
        ShowCollected(1);
        isFilling = true;
        tabs.ChosenIndex = 0;
        isFilling = false;
        // Called directly because OnTab ignores the choice made above.
        ShowTab(0);
    }

    private void ShowTab(int index)
    {
        // With no content tabs index 0 already means the song's page.
        bool isAboutSong = index >= shown.Count;
        musicInfoObj.SetActive(isAboutSong);
        musicContentsObj.SetActive(!isAboutSong);
        if (isAboutSong)
            return;
        list.Show(MusicContentsDataControl.FindList(shown[index].Code), toStart: true);
        // Each slot starts 0.04 seconds further back than the one before, so that the cells come
        // in one after the other: slot 3 gets -0.12. The loop ends at the first index without a
        // cell.
        for (int i = 0; list.CellAt(i) is { } slot; i++)
            slot.Get<AnimationPlayer>().ForcePlay(-i * SlotSeconds);
    }

    private void CountNew()
    {
        // Zip stops at the end of shown, which leaves out the song's own tab and any hidden items.
        foreach ((SceneObject tab, MusicContentsTabDataControl.Data data) in tabItems.Zip(shown))
            tab.Get<Badge>()!.Show(MusicContentsDataControl.FindList(data.Code)
                .Count(static it => UserControl.GetMusicContentInfo(it.Code)?.status == MusicContentInfo.Status.Receivable));
        // This item may have stood for a content tab in an earlier layout, so its old count is
        // cleared.
        tabItems[shown.Count].Get<Badge>()!.Show(0);
    }

    /// <param name="share">Of the way from where the bar stands.</param>
    private void ShowCollected(float share)
    {
        List<MusicContentsDataControl.Data> all = [.. shown.SelectMany(static tab => MusicContentsDataControl.FindList(tab.Code))];
        int own = all.Count(static it => UserControl.IsHaveMusicContent(it.Code));
        contentsCollectText.Value = $"{own} / {all.Count}";
        // A share of 1 sets the exact value; a smaller one goes part of the way, so from 0.5
        // towards 3 of 4 a share of 0.2 gives 0.55. Max keeps an empty collection from dividing by
        // zero.
        collected.Value = float.Lerp(collected.Value, (float)own / Math.Max(all.Count, 1), share);
    }

    private IEnumerator Follow(MusicInfoContentsItemView item)
    {
        MusicContentsDataControl.Data content = item.Content;
        // The status is read at the time of the press, not taken from what the cell was last drawn
        // with.
        switch (UserControl.GetMusicContentInfo(content.Code)?.status)
        {
            case MusicContentInfo.Status.NotHave:
                Flow<bool> mission = MusicInfoMissionDescAssist.Open(content.Code);
                yield return StepAside(mission);
                // The player has left to do the mission, so this popup gives way.
                if (mission.Answer)
                    Close();
                break;
            case MusicContentInfo.Status.Receivable:
                Flow<int> taking = Flow.Of<int>(done => UserControl.UnlockUserMusicContents(content.Code, (short)content.Type, done));
                yield return LoadingIndicator.While(taking);
                // A refused claim changes nothing here, and the cell can be pressed again.
                if (taking.Answer == GameControl.Succeeded)
                    yield return StartTask(Celebrate(item));
                break;
            case MusicContentInfo.Status.Have:
                Flow<bool> install = InstallMusicContentAssist.Open(content.Code);
                yield return StepAside(install);
                // The viewer needs the file on this machine, so it opens only after the install
                // has answered true.
                if (install.Answer)
                    yield return StepAside(MusicInfoContentViewAssist.Open(content.Code));
                break;
        }
    }

    /// <summary>
    /// Runs after a successful unlock, so the counts read here come from the player's new state.
    /// </summary>
    private IEnumerator Celebrate(MusicInfoContentsItemView item)
    {
        CountNew();
        // Not waited for, so the cell flashes while the bar fills.
        StartTask(item.ShowTaken());
        for (double start = Clock.RealTime; Clock.RealTime - start < BarSeconds;)
        {
            // Each frame covers a fifth of the remaining way, fast at first and then slower: three
            // frames make about 49 percent. That never quite arrives, hence the full step after
            // the loop.
            ShowCollected(0.2f);
            yield return Until.NextFrame;
        }
        ShowCollected(1);
        yield return StepAside(ViewControl.Ask("System/Popup_Notice_1Btn", new()
        {
            title = LocaleControl.GetString(Notice),
            message = LocaleControl.GetString(Taken),
            btnOkText = LocaleControl.GetString(Ok),
        }));
    }
}

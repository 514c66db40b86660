/*
 * Builds a menu of groups from GuideControl and shows the pages of one entry beside it. OnBuild
 * takes the questions group out of the menu, since it leads to the browser, then fills the group
 * views and shows the first entry. Later clicks arrive through OnGroup and OnEntry, which ask the
 * group view for its Chosen entry and pass it to Show. Update watches the list's middle page to
 * keep the page number right.
 */
using System.Collections;

namespace Lumora;

/// <summary>The guide: its menu at the left, and beside it the pages of the chosen entry.</summary>
public sealed class GuidePopup : Popup<GuidePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The one that is shown first.</summary>
        public GuideType entry;
    }

    public ScrollView menu = null!;

    /// <summary>As many as there ever were.</summary>
    public GuideGroupView[] groups = [];

    /// <summary>Leads to a page in the browser.</summary>
    public SceneObject questions = null!;
    public Text questionsTitle = null!;

    public Text contentsTitle = null!, pageNumber = null!;
    public RecyclingList contents = null!;
    public AnimationPlayer page = null!;

    private int shownPage;

    protected override void OnBuild()
    {
        base.OnBuild();
        List<GuideControl.Data[]> all = [.. GuideControl.Groups];
        // Taking the first entry is fine, as GroupBy yields no empty groups. Without a questions
        // group, link is null and the Remove below finds nothing to take out.
        GuideControl.Data[]? link = all.Find(static it => it[0].Group == GuideGroup.Questions);
        questions.SetActive(link is not null);
        questionsTitle.Value = link?[0].GroupName ?? "";
        all.Remove(link!);
        GuideControl.Data[] entries = [.. all.SelectMany(static it => it)];
        // Views are only added, by cloning the first one, so at least one must exist in the
        // layout. The loop below hides the surplus: 6 views for 4 groups leave the last 2
        // inactive.
        while (groups.Length < all.Count)
            groups = [.. groups, groups[0].Object.Clone(groups[0].Node.Parent).Get<GuideGroupView>()!];
        for (int i = 0; i < groups.Length; i++)
            groups[i].Object.SetActive(i < all.Count);
        if (entries.Length == 0)
            return;
        // What is asked for may be off.
        GuideControl.Data first = Array.Find(entries, it => it.Code == Given.entry) ?? entries[0];
        for (int i = 0; i < all.Count; i++)
            groups[i].Show(all[i], first);
        Show(first);
        // Groups without the first entry chose their own entry 0 in Show, so only the group that
        // holds it matches.
        StartTask(Reveal(Array.Find(groups, it => it.Chosen == first)!));
    }

    protected override void Update()
    {
        if (shownPage != contents.MiddleIndex)
            ShowNumber();
    }

    private void Show(GuideControl.Data entry)
    {
        contentsTitle.Value = entry.ContentTitle;
        contents.Show(entry.Pages, toStart: true);
        page.Play("Change");
        // Needed even if the index stays the same, because Update would not notice that only the
        // count has changed.
        ShowNumber();
    }

    private void ShowNumber()
    {
        shownPage = contents.MiddleIndex;
        pageNumber.Markup = $"<color=white><b>{shownPage + 1}</b></color> / {contents.Count}";
    }

    /// <summary>When a group has unfolded, all of it can be seen.</summary>
    private IEnumerator Reveal(GuideGroupView group)
    {
        yield return Until.Seconds(group.Object.GetInParents<Accordion>()!.transitionDuration);
        menu.Reveal(group.CanvasNode!);
    }

    // Called by the layout.

    private void OnGroup(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // A group that is opened starts at its first entry; this must come before Chosen is read.
        groups[index].Choose(0);
        Show(groups[index].Chosen);
        StartTask(Reveal(groups[index]));
    }

    private void OnEntry(SceneObject pressed)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Show(pressed.GetInParents<GuideGroupView>()!.Chosen);
    }

    private void OnQuestions()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        GuideControl.OpenQuestions();
    }
}

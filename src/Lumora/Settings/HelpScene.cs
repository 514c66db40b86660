/*
 * Runs the help scene, in which HelpView raises Select with a tab's index and Tabs turns it into a
 * topic. OnOpen binds that event and shows the first topic; Select then loads the pages of others
 * from HelpControl or opens the questions in the browser.
 */
namespace Lumora;

/// <summary>Drives the scene that shows the guide's pages by topics.</summary>
public class HelpScene : Scene
{
    /// <summary>In the order of the tabs; the questions are a page in the browser.</summary>
    private static readonly HelpTab?[] Tabs = [HelpTab.League, HelpTab.Music, HelpTab.Card, HelpTab.CardBook, HelpTab.LiveTheme, null, HelpTab.Probability];

    private HelpView view = null!;

    public override void OnOpen()
    {
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        view = (HelpView)SceneViewComponent!;
        Fade.Close();
        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        view.BindEvent(HelpView.EVENT.Select, (_, index) => Select((int)index!));
        // The view's tabs must stand in the same order as Tabs, since the index found here, 4, is
        // used on both.
        view.tabs[Array.IndexOf(Tabs, HelpTab.LiveTheme)].SetActive(LiveThemeControl.IsLiveThemeOpen);
        view.Show(HelpControl.FindPages(Tabs[0]!.Value));
        ServerNoticeControl.StartServerNotice();
    }

    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        LeaveFor(SceneControl.PrevSceneId);
    }

    public override void OnClose() => SceneControl.IsUpdateGC = true;

    /// <summary>
    /// A null entry, here index 5, opens the browser and leaves the pages shown as they are.
    /// </summary>
    private void Select(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (Tabs[index] is { } tab)
            view.Show(HelpControl.FindPages(tab));
        else
            GuideControl.OpenQuestions();
    }
}

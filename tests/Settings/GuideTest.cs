/*
 * Opens the guide's pages and the help of a screen in the running game, stepping it frame by frame
 * until what was asked for is there. The first test looks at picture and text of each page per
 * language and gathers the faults, so that one run names them all. The second follows when help
 * appears and when the callback comes at once.
 */
namespace Lumora.Tests;

public class GuideTest : GameTest
{
    /// <summary>There is room for so many below a picture.</summary>
    private const int Lines = 2;

    /// <summary>Each picture is there and each text has its room, in every language.</summary>
    [Theory]
    [InlineData(Language.jaJP)]
    [InlineData(Language.zhTW)]
    [InlineData(Language.koKR)]
    public void Each_page_opens(Language language)
    {
        LogIn();
        LocaleControl.LanguageCode = (short)language;
        List<string> faults = [];
        foreach (GuideControl.Data entry in GuideControl.Groups.SelectMany(static it => it).Where(static it => it.Group != GuideGroup.Questions))
        {
            GuideAssist.Open(entry.Code);
            // The title is compared too, so that the popup is not taken for ready before it shows
            // this entry.
            StepUntil(() => Popup.Focused is GuidePopup { IsOpened: true } it && it.contentsTitle.Value == entry.ContentTitle);
            GuidePopup guide = (GuidePopup)Popup.Focused!;
            for (int page = 0; page < entry.Pages.Length; page++)
            {
                guide.contents.JumpTo(page);
                // A page is looked at only after the jump has brought its cell into being.
                StepUntil(() => guide.contents.CellAt(page) is not null);
                GuidePageView shown = guide.contents.CellAt(page)!.Get<GuidePageView>()!;
                Texture? picture = null;
                // An error also ends the wait. The missing picture then counts as a fault below,
                // as null is not 840.
                StepUntil(() => (picture = shown.picture.picture.Sprite?.Texture) is not null || Errors.Any());
                if (picture?.Width != 840 || shown.description.words is var words && words.PreferredHeight >= (Lines + 1) * words.LineHeight)
                    faults.Add($"{entry.Code}, page {page + 1}: {shown.description.words.Value}");
            }
            guide.OnX();
            Step(30);
        }
        Assert.Empty(faults.Concat(Errors));
    }

    [Fact]
    public void A_screen_is_explained_once_and_only_where_help_is_on()
    {
        LogIn();
        // Forgets that this screen was explained, so the test begins as with a new player.
        Prefs.Delete("help_full_Music");
        int calls = 0;
        HelpControl.IsEnableHelp = false;
        HelpAssist.Open(HelpControl.STATE.Music, () => calls++);
        // With help off the callback comes at once and nothing is marked as explained, so the help
        // can still appear later.
        Assert.Equal((1, false), (calls, Prefs.Has("help_full_Music")));

        HelpControl.IsEnableHelp = true;
        HelpAssist.Open(HelpControl.STATE.Music, () => calls++);
        StepUntil(static () => Popup.Focused is FullHelpPopup { IsOpened: true });
        Assert.Equal(1, calls);
        Popup.Focused!.OnOk();
        // The callback waited for the popup to be confirmed.
        Assert.Equal(2, calls);
        HelpAssist.Open(HelpControl.STATE.Music, () => calls++);
        // There is nothing to explain.
        HelpAssist.Open(HelpControl.STATE.Message, () => calls++);
        Assert.Equal(4, calls);
        Assert.Empty(Errors);
    }
}

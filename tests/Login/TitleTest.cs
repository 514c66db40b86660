using com.vexmoor.project.app;
using com.vexmoor.project.app.control;
using com.vexmoor.project.app.view.popup;
using Kiln;

namespace Lumora.Tests.Login;

/// <summary>From the start of the program over the logo and the title to where the player wants to go.</summary>
public class TitleTest : EngineTest
{
    public TitleTest() => GameScenes.Boot();

    public override void Dispose()
    {
        Startup.Close();
        UserControl.Close();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private static int FramesUntil(Func<bool> condition)
    {
        int frames = 0;
        for (; frames < 900 && !condition(); frames++)
        {
            Step();
            // The network needs time, not frames.
            Thread.Sleep(2);
        }
        Assert.True(condition());
        return frames;
    }

    private static void Press(Key key)
    {
        DeviceInput.FeedKey(key, down: true);
        Step();
        DeviceInput.FeedKey(key, down: false);
        Step();
    }

    private static TitleView WaitForTitle()
    {
        FramesUntil(static () => SceneControl.SceneInstance is TitleScene { State: (int)TitleScene.STATE.Main });
        return (TitleView)SceneControl.SceneInstance!.SceneViewComponent!;
    }

    [Fact]
    public void The_logo_leads_to_the_title_and_a_touch_shortens_it()
    {
        int whole = FramesUntil(static () => SceneControl.SceneInstance is TitleScene);
        Assert.InRange(whole, 60, 60 * 4);

        SystemControl.Reset();
        FramesUntil(static () => !Restart.IsRestarting && SceneControl.SceneInstance is EntryScene { State: (int)EntryScene.STATE.Play });
        Press(Key.Space);
        Assert.InRange(FramesUntil(static () => SceneControl.SceneInstance is TitleScene), 10, whole / 2);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_menu_comes_with_the_first_touch_and_the_back_key_asks_before_it_leaves()
    {
        TitleView title = WaitForTitle();
        Assert.Equal((true, false), (title.IsTouchToStart, title.menu.IsActivate));
        Press(Key.Escape);
        Assert.True(Popup.Focused.IsAlive());
        Press(Key.Escape);
        FramesUntil(static () => !Popup.Focused.IsAlive());
        Assert.True(title.IsTouchToStart);
        Assert.False(Engine.IsQuitting);

        Press(Key.Return);
        Assert.Equal((false, true), (title.IsTouchToStart, title.menu.IsActivate));
        title.menu.OnPress(TitleMenuView.EVENT.Play);
        FramesUntil(static () => SceneControl.SceneInstance is SelectMusicScene);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Another_language_changes_texts_and_letters_at_once_but_only_when_it_is_taken()
    {
        TitleView title = WaitForTitle();
        Text text = title.Object.GetAllInChildren<Text>(includeInactive: true)[0];
        string before = text.Value;

        Choose(static popup => popup.btnX!);
        Assert.Equal((Language.jaJP, before), (LocaleControl.LanguageBuiltInType, text.Value));
        Assert.EndsWith(Startup.JapaneseFont, text.Font);

        Choose(static popup => popup.btnOk!);
        Assert.Equal(Language.zhTW, LocaleControl.LanguageBuiltInType);
        Assert.NotEqual(before, text.Value);
        Assert.EndsWith(Startup.ChineseFont, text.Font);
        Assert.EndsWith(Startup.ChineseFont, new SceneObject("later").Add<Text>().Font);

        void Choose(Func<LanguagePopup, ButtonCache> answer)
        {
            title.menu.OnPress(TitleMenuView.EVENT.Language);
            Step();
            LanguagePopup popup = Assert.IsType<LanguagePopup>(Popup.Focused);
            popup.taiwan.OnSubmit();
            Step();
            popup.OnClick(answer(popup).Button!);
            FramesUntil(static () => !Popup.Focused.IsAlive());
        }
    }

    [Theory]
    [InlineData(TitleMenuView.EVENT.Tutorial, GameControl.PLAYMODE_TYPE.Tutorial)]
    [InlineData(TitleMenuView.EVENT.Calibration, GameControl.PLAYMODE_TYPE.AutoSync)]
    public void Guided_plays_begin_from_the_title_and_return_to_it(TitleMenuView.EVENT pressed, GameControl.PLAYMODE_TYPE mode)
    {
        WaitForTitle().menu.OnPress(pressed);
        FramesUntil(static () => SceneControl.SceneInstance is IngameLoadingScene);
        Assert.Equal((mode, SceneControl.SCENE_TYPE.Title), (GameControl.PlayMode, GameControl.ReturnScene));
    }
}

namespace Lumora;

/// <summary>Shows what a play brought, and starts it again or goes back to where the song was chosen.</summary>
public class ResultScene : Scene
{
    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        SleepTimeoutWrapper.SetSystemSetting();
        VideoControl.Instance?.Open(SceneControl.SCENE_TYPE.Result);
        if (SceneViewComponent is not ResultView view || GameControl.ResultsInstance is not { } results || GameControl.SelectedMusic is not { } music)
            return;
        view.BindEvent(ResultView.EVENT.Retry, (_, _) => Leave(SceneControl.SCENE_TYPE.IngameLoading));
        view.BindEvent(ResultView.EVENT.Lobby, (_, _) => OnLobby());
        view.BindEvent(ResultView.EVENT.SelectMusic, (_, _) => Leave(GameControl.ReturnScene));
        view.Show(results, music, GameControl.SelectedDifficult);
        BgmPlayer.PlaySingle(AssetControl.BGM_RESULT);
        SoundFx.Play(AssetControl.SOUND_RESULTCHEER);
    }

    public override void OnUpdate() => SleepTimeoutWrapper.UpdateSystemSetting();

    public override void OnBack()
    {
        if (SceneViewComponent is ResultView { IsCounting: true } view)
            view.Skip();
        else
            Leave(GameControl.ReturnScene);
    }

    public void OnLobby() => Leave(SceneControl.SCENE_TYPE.Lobby);

    private void Leave(SceneControl.SCENE_TYPE scene)
    {
        if (!SceneControl.IsSceneChanging)
            SetStateOpenScene(scene);
    }
}

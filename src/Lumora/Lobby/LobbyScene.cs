namespace Lumora;

/// <summary>Drives the scene that shows the hub of the game. Only the way to the songs is there yet.</summary>
public class LobbyScene : Scene
{
    private const float FadeSeconds = 0.25f;

    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        LoadingIndicator.Complete();
        ViewControl.IsEscapeTitle = false;
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeSeconds, null, 0);
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        SceneViewComponent?.Object.GetInChildren<Button>()?.Clicked += () =>
        {
            SoundFx.Play(AssetControl.SOUND_DECIDE);
            SetStateOpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        };
    }

    public override void OnBack() => ViewControl.OpenExitPopup();
}

namespace Lumora;

/// <summary>Drives the scene in which a song is played.</summary>
public class IngameScene : Scene
{
    private IngameView view = null!;

    public override void OnOpen()
    {
        view = (IngameView)MainViewComponent!;
        if (!IngameLoadingDatas.IsSucceed(IngameLoadingScene.Datas))
            return;
        view.SetLoadingDatas(IngameLoadingScene.Datas);
        view.SetDifficult((IngameView.DIFFICULT_MODE)GameControl.SelectedDifficult);
        view.AddEvent((int)IngameView.EVENT.Clear, (_, _) => SceneControl.OpenScene(GameControl.ReturnScene));
        view.Load();
    }
}

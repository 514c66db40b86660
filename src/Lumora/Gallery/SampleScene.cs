namespace Lumora;

/// <summary>Drives a scene in the gallery as the game would, until the page is turned.</summary>
internal sealed class SampleScene : Component
{
    private Scene scene = null!;

    /// <param name="scene">What drives it.</param>
    /// <param name="shown">Its layout.</param>
    public static void Run(Scene scene, SceneObject shown)
    {
        shown.Add<SampleScene>().scene = scene;
        scene.Open(null, shown.Get<SceneView>());
    }

    protected override void Update() => scene.Update();

    protected override void OnDestroy() => scene.Close();
}

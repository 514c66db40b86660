/*
 * Measures an engine step over 10,000 objects under one root, each with a component that adds 0.1
 * to its x in its update.
 */
namespace Lumora.Bench;

internal static class EngineBench
{
    private sealed class Mover : Component
    {
        protected override void Update() => Node.LocalPosition += new System.Numerics.Vector3(0.1f, 0, 0);
    }

    [BenchCase("10,000 objects that move")]
    private static Action Movers()
    {
        SceneObject root = new("root");
        for (int i = 0; i < 10_000; i++)
            new SceneObject("mover", root.Node).Add<Mover>();
        return () => Engine.Step();
    }
}

/*
 * Measures a frame over the same large canvas twice, at rest and with its list moving, so that the
 * difference shows what movement costs. The canvas is built in the setup, and the returned step
 * holds only the frame and the move.
 */
namespace Lumora.Bench;

internal static class CanvasBench
{
    [BenchCase("a canvas of 3,000 idle nodes", WarmUp = 1500)]
    private static Action IdleNodes()
    {
        Fill(rows: 500);
        return () => Engine.Step();
    }

    [BenchCase("a canvas of 3,000 nodes that move together", WarmUp = 1500)]
    private static Action MovingNodes()
    {
        Node list = Fill(rows: 500);
        return () =>
        {
            // Only the parent moves; the rows are its children and keep their own positions.
            list.LocalPosition += new Vector3(0, 0.01f, 0);
            Engine.Step();
        };
    }

    /// <summary>Rows of six nodes, as lists have them: frame, picture, text, button with its label.</summary>
    private static Node Fill(int rows)
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        CanvasNode list = new SceneObject("List", screen.Node).CanvasNode!;
        list.Stretch();
        for (int i = 0; i < rows; i++)
        {
            Node row = Add<Box>(list, new(i % 20 * 80, i / 20 * 36 - 400), new(76, 32), box => (box.Radius, box.Border) = (8, 1.5f));
            row.Object.Add<LayoutGroup>();
            Add<Image>(row, default, new(20, 20));
            Add<Text>(row, default, new(20, 20), text => text.Value = "Lumora");
            Node button = Add<Box>(row, default, new(30, 20), box => box.Radius = 10);
            button.Object.Add<Button>();
            Add<Text>(button, default, new(30, 20), text => text.Value = "OK");
            // The sixth node of the row; 500 rows make the 3,000 of the case names.
            _ = new SceneObject("Empty", row);
        }
        return list;
    }

    private static Node Add<T>(Node parent, Vector2 place, Vector2 size, Action<T>? set = null) where T : Component, new()
    {
        CanvasNode node = new SceneObject(typeof(T).Name, parent).CanvasNode!;
        (node.AnchoredPosition, node.SizeDelta) = (place, size);
        // When set is null its argument is not evaluated either, so the component has to be added
        // below.
        set?.Invoke(node.Object.Add<T>());
        if (set is null)
            node.Object.Add<T>();
        return node;
    }
}

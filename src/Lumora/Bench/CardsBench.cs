/*
 * Times the inventory with a large collection as it opens, rests, scrolls and sorts, and the card
 * book as it scrolls. Each setup builds its screen and runs 300 frames with file updates, so that
 * loading has time to go on before the measurement. The steps then work on the view that the setup
 * left.
 */
namespace Lumora.Bench;

/// <summary>The inventory of a player who has collected for years.</summary>
internal static class CardsBench
{
    private const int Cards = 2000;

    [BenchCase("2,000 cards: the inventory opens", Steps = 60, WarmUp = 20)]
    private static Action Enter()
    {
        InventoryView view = Open();
        // Taken before the first step destroys the view; the screen outlives it and is the parent
        // of each new one.
        Node screen = view.Node.Parent!;
        return () =>
        {
            // The variable is shared between steps: each destroys the view the one before it
            // built, so the time covers closing as well as opening.
            view.Object.DestroyNow();
            view = Layouts.Create("Scenes/InventoryScene", screen)!.Get<InventoryView>()!;
            InventoryScene scene = new();
            scene.Open(null, view);
            scene.Close();
            Engine.Step();
        };
    }

    [BenchCase("2,000 cards, at rest")]
    private static Action Rest()
    {
        Open();
        return static () => Engine.Step();
    }

    [BenchCase("2,000 cards that scroll")]
    private static Action Scroll()
    {
        RecyclingList list = Open().cardView.list;
        float way = 0;
        return () =>
        {
            // Moves 40 a step and would wrap after 1,250; the 720 steps of this case get to
            // 28,800.
            list.Offset = new(0, way = (way + 40) % 50_000);
            Engine.Step();
        };
    }

    [BenchCase("2,000 cards: another order", Steps = 120, WarmUp = 20)]
    private static Action Sort()
    {
        InvenSortView sort = Open().sortView;
        int step = 0;
        // Goes round three sort events in turn, which relies on their enum values following one
        // another from LowGrade. No frame is run, so only the event's own work is timed.
        return () => sort.DoEvent(InvenSortView.EVENT.LowGrade + step++ % 3, null);
    }

    [BenchCase("the card book: all cards that scroll")]
    private static Action ScrollBook()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        CardBookAllPopup popup = Layouts.Create("Custom/Popup_CardBook_All", screen.Node)!.Get<CardBookAllPopup>()!;
        popup.Open(CardBookSamples.All(), null, null, null, false);
        for (int i = 0; i < 300; i++)
        {
            WWWFile.Update();
            Engine.Step();
            Thread.Sleep(1);
        }
        float way = 0;
        return () =>
        {
            // Starts again from the top every 75 steps.
            popup.list.Offset = new(0, way = (way + 40) % 3000);
            Engine.Step();
        };
    }

    private static InventoryView Open()
    {
        Clock.SetSource(static () => Clock.RealTime);
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        InventoryView view = CardSamples.OpenInventory(Layouts.Create("Scenes/InventoryScene", screen.Node)!, Cards);
        for (int i = 0; i < 300; i++)
        {
            WWWFile.Update();
            Engine.Step();
            Thread.Sleep(1);
        }
        return view;
    }
}

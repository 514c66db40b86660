/*
 * Measures the shop popup with generated products, both opening and scrolling. Open builds a
 * canvas, opens the product storage with its own rows, shows the popup and runs 300 frames. Enter
 * then destroys the popup and shows a new one in each measured step, on the same screen and with
 * the data that Open has put in place.
 */
namespace Lumora.Bench;

/// <summary>A page of the shop: ten times as many products may cost no more.</summary>
internal static class ShopBench
{
    private const string Layout = "Custom/Popup_Store";
    private const short Menu = 100;
    private const int Few = 30, Many = 300;

    [BenchCase("the shop opens with 30 products", Steps = 60, WarmUp = 20)]
    private static Action EnterFew() => Enter(Few);

    [BenchCase("the shop opens with 300 products", Steps = 60, WarmUp = 20)]
    private static Action EnterMany() => Enter(Many);

    [BenchCase("the shop: 300 products that scroll")]
    private static Action Scroll()
    {
        RecyclingList cells = Open(Many).cells;
        float way = 0;
        return () =>
        {
            // Moves on by 40 a step and starts again from 0 at 20,000, which is every 500 steps.
            cells.Offset = new(way = (way + 40) % 20_000, 0);
            Engine.Step();
        };
    }

    private static Action Enter(int products)
    {
        StorePopup shop = Open(products);
        Node screen = shop.Node.Parent!;
        return () =>
        {
            // The old popup goes first, so that the two never share the screen; the captured
            // variable then keeps the new one for the next round.
            shop.Object.DestroyNow();
            shop = Show(screen);
        };
    }

    private static StorePopup Open(int products)
    {
        Clock.SetSource(static () => Clock.RealTime);
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        // The sample brings the menus.
        SceneObject sample = Layouts.Create(Layout, screen.Node)!;
        Samples.Fill(Layout, sample);
        // The filled sample has served its purpose here, and must not stay beside the popup that
        // is measured.
        sample.DestroyNow();
        // Codes run from 1 to the number of products and are the keys of the storage, so they must
        // be unique and fit a short. All rows carry the menu that Show opens.
        RecommendStoreData[] rows = [.. Enumerable.Range(1, products).Select(static it => new RecommendStoreData
        {
            code = (short)it, storeMenuID = Menu, sizeType = 2, paymentType = 1, price = it, targetDevice = Channel.COMMON,
        })];
        Storage<short, RecommendStoreData>.Open(rows, static it => it.code);
        RecommendStoreControl.Open();
        StorePopup shop = Show(screen.Node);
        // Gives file reading and the engine 300 rounds before the measuring, with a short sleep in
        // each for work beside the frames.
        for (int i = 0; i < 300; i++)
        {
            WWWFile.Update();
            Engine.Step();
            Thread.Sleep(1);
        }
        return shop;
    }

    private static StorePopup Show(Node screen)
    {
        StorePopup shop = Layouts.Create(Layout, screen)!.Get<StorePopup>()!;
        shop.Object.SetActive(true);
        shop.Open(new StorePopup.Params { menu = StoreMenuControl.Find(Menu)!, recycle = false }, null, null, null, false);
        Engine.Step();
        return shop;
    }
}

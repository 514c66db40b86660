/*
 * Measures three groups of widgets below a camera, a root and a panel: batched sprites with their
 * sorter, numbers with gauges, and hit effects. Each case calls Open, builds an atlas over a
 * texture of 256 by 256, puts its widgets below the panel and returns an action that works on them
 * and steps the engine. The Add helpers build single widgets and give their sprites the atlas of
 * the case.
 */
namespace Lumora.Bench;

/// <summary>What the play draws with.</summary>
internal static class WidgetBench
{
    private const int SpriteCount = 2000;

    [BenchCase("2,000 batched sprites that change every frame")]
    private static Action Sprites()
    {
        Node panel = Open();
        UIAtlas atlas = panel.Object.Add<UIAtlas>();
        atlas.spriteMaterial = new(UIDrawCall.STR_tc) { MainTexture = new("Sprites", 256, 256) };
        string[] names = [.. Enumerable.Range(0, 16).Select(static it => $"sprite {it}")];
        // The count is read before the entry is added, so the pictures lie side by side: sprite 3
        // starts at 48, and the last one ends at 256, the width of the texture.
        foreach (string name in names)
            atlas.spriteList.Add(new() { name = name, outer = new(atlas.spriteList.Count * 16, 0, 16, 16) });

        // Batch and sorter share the atlas and the limit of 2,000, which is just the number of
        // sprites that each frame asks for.
        UIBatchSprite batch = panel.Object.Add<UIBatchSprite>();
        (batch.Atlas, batch.SpriteMaxCount, batch.SpriteNames) = (atlas, SpriteCount, names);
        UIBatchSpriteSorter sorter = new SceneObject("Sorter", panel).Add<UIBatchSpriteSorter>();
        (sorter.Atlas, sorter.IsSorting, sorter.RectangleMaxNum) = (atlas, true, SpriteCount);

        int frame = 0;
        return () =>
        {
            frame++;
            // Both must begin before the first sprite is asked for. At the end the sorter works
            // out the order, the batch ends with that result, and only then does the sorter end.
            sorter.BeginUpdate();
            batch.BeginUpdate();
            for (int i = 0; i < SpriteCount; i++)
            {
                // Each sprite passes a number 100 below the one before it, from 20,000,000 down to
                // 19,800,100.
                var sprite = (UIBatchSprite.DefaultSpriteCache)batch.RenderSprite(20_000_000 - i * 100);
                // Places wrap within 1136 by 640 around the middle. Sprite 10 in frame 5 gets 375
                // - 568 = -193 and 915 % 640 - 320 = -45.
                sprite.UpdatePosition((i * 37 + frame) % 1136 - 568, (i * 91 + frame) % 640 - 320, 40, 20, batch.SpriteDefaultPivot);
                int picture = (i + frame) % names.Length;
                // The cached sprite may show this picture already; its UV is written only when the
                // index differs.
                if (sprite.sprIdx != picture)
                    sprite.UpdateUV(batch, picture);
                // The casts keep the low eight bits, so index 300 gives 44 and the colours repeat
                // after 256.
                sprite.color = new((byte)i, (byte)frame, 255);
            }
            batch.EndUpdate(sorter.UpdateRenderingOrder());
            sorter.EndUpdate();
            Engine.Step();
        };
    }

    [BenchCase("20 numbers and 10 gauges that change every frame")]
    private static Action Displays()
    {
        Node panel = Open();
        UIAtlas atlas = panel.Object.Add<UIAtlas>();
        atlas.spriteMaterial = new(UIDrawCall.STR_tc) { MainTexture = new("Sprites", 256, 256) };
        // Ten pictures, 20 wide and side by side, end at 200 and so fit the texture. The gauges
        // name the first four as their frames.
        for (int i = 0; i < 10; i++)
            atlas.spriteList.Add(new() { name = i.ToString(), outer = new(i * 20, 0, 20, 32) });
        UINumber[] numbers = [.. Enumerable.Range(0, 20).Select(_ => AddNumber(panel, atlas))];
        UIFrameAnimationGauge[] gauges = [.. Enumerable.Range(0, 10).Select(_ => AddGauge(panel, atlas))];

        uint frame = 0;
        return () =>
        {
            frame++;
            // The remainder keeps the value within the seven places that AddNumber builds: frame
            // 12,870 gives 9,999,990, and the next one wraps to 767.
            foreach (UINumber number in numbers)
                number.Value = frame * 777 % 10_000_000;
            foreach (UIFrameAnimationGauge gauge in gauges)
            {
                // The remainder is taken in whole numbers and only then divided as a float, so the
                // gauge climbs from 0 to 0.99 and starts again; frame 250 gives 0.5.
                gauge.Value = frame % 100 / 100f;
                gauge.Animate();
            }
            Engine.Step();
        };
    }

    [BenchCase("hit effects on 7 lanes")]
    private static Action Effects()
    {
        Node panel = Open();
        UIAtlas atlas = panel.Object.Add<UIAtlas>();
        atlas.spriteMaterial = new(UIDrawCall.STR_ac) { MainTexture = new("Sprites", 256, 256) };
        atlas.spriteList.Add(new() { name = "a", outer = new(0, 0, 20, 32) });
        AnimationClip clip = new("Hit", 0.2f);
        // Both tracks end at 0.2, the length of the clip, so the sprite is largest just when its
        // alpha reaches 0.
        clip.Tracks.Add(new("", "Node.LocalScale", [new(0, new(10, 10, 1, 0), 3), new(0.2f, new(60, 60, 1, 0), 3)]));
        clip.Tracks.Add(new("", "alpha", [new(0, new(1)), new(0.2f, new(0))]));
        tessel.UICache[] effects = [.. Enumerable.Range(0, 7).Select(_ =>
        {
            UISprite sprite = AddSprite<UISprite>(panel, atlas, "Hit");
            sprite.Object.Add<AnimationPlayer>().AddClip(clip);
            tessel.UICache it = new(sprite.Object);
            it.Rebuild(false);
            return it;
        })];
        int frame = 0;
        return () =>
        {
            // One effect starts every seventh frame, and the lanes take turns: frame 7 starts
            // index 1, frame 42 index 6 and frame 49 index 0.
            if (++frame % 7 == 0)
                effects[frame / 7 % 7].AnimationPlayAndShow(true, true);
            Engine.Step();
            foreach (tessel.UICache it in effects)
                it.AnimationAutoHide();
        };
    }

    private static UINumber AddNumber(Node panel, UIAtlas atlas)
    {
        UINumber number = new SceneObject("Number", panel).Add<UINumber>();
        // Places go from right to left in steps of 20, the width of a sprite: the first is at 0
        // and the seventh at -120.
        for (int i = 0; i < 7; i++)
            AddSprite<UISprite>(number.Node, atlas, i.ToString()).Node.LocalPosition = new(-i * 20, 0, 0);
        number.Pivot = UINumber.PivotType.Center;
        return number;
    }

    private static UIFrameAnimationGauge AddGauge(Node panel, UIAtlas atlas)
    {
        // Stays inactive until sprite, tail and frame names are set, so that the gauge does not
        // become active half built; Play follows once it is active.
        SceneObject it = new("Gauge", panel, active: false);
        UIFrameAnimationGauge gauge = it.Add<UIFrameAnimationGauge>();
        gauge.Sprite = AddSprite<UIDynamicSprite>(it.Node, atlas, "Bar");
        gauge.Tail = new(AddSprite<UISprite>(it.Node, atlas, "Tail").Object);
        gauge.FrameNames = ["0", "1", "2", "3"];
        it.SetActive(true);
        gauge.Play(0);
        return gauge;
    }

    private static T AddSprite<T>(Node parent, UIAtlas atlas, string name) where T : UISprite, new()
    {
        T sprite = new SceneObject(name, parent).Add<T>();
        sprite.Node.LocalScale = new(20, 32, 1);
        sprite.atlas = atlas;
        return sprite;
    }

    /// <summary>A camera, a root of 640 units and a panel below it.</summary>
    private static Node Open()
    {
        new SceneObject("Camera").Add<UICamera>();
        SceneObject root = new("Root");
        (root.Add<UIRoot>().automatic, root.Get<UIRoot>()!.manualHeight) = (false, 640);
        SceneObject panel = new("Panel", root.Node);
        panel.Add<UIPanel>();
        return panel.Node;
    }
}

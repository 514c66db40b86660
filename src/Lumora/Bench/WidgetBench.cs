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
        foreach (string name in names)
            atlas.spriteList.Add(new() { name = name, outer = new(atlas.spriteList.Count * 16, 0, 16, 16) });

        UIBatchSprite batch = panel.Object.Add<UIBatchSprite>();
        (batch.Atlas, batch.SpriteMaxCount, batch.SpriteNames) = (atlas, SpriteCount, names);
        UIBatchSpriteSorter sorter = new SceneObject("Sorter", panel).Add<UIBatchSpriteSorter>();
        (sorter.Atlas, sorter.IsSorting, sorter.RectangleMaxNum) = (atlas, true, SpriteCount);

        int frame = 0;
        return () =>
        {
            frame++;
            sorter.BeginUpdate();
            batch.BeginUpdate();
            for (int i = 0; i < SpriteCount; i++)
            {
                var sprite = (UIBatchSprite.DefaultSpriteCache)batch.RenderSprite(20_000_000 - i * 100);
                sprite.UpdatePosition((i * 37 + frame) % 1136 - 568, (i * 91 + frame) % 640 - 320, 40, 20, batch.SpriteDefaultPivot);
                int picture = (i + frame) % names.Length;
                if (sprite.sprIdx != picture)
                    sprite.UpdateUV(batch, picture);
                sprite.color = new((byte)i, (byte)frame, 255);
            }
            batch.EndUpdate(sorter.UpdateRenderingOrder());
            sorter.EndUpdate();
            Engine.Step();
        };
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

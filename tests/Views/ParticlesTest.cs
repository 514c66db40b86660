/*
 * Checks a pool that lends a fixed number of image objects, and a particle engine whose visible
 * count follows from its rate and from how long particles last. The pool test walks one loan
 * through showing, hiding and showing again, and compares indexes and keys on the way. The
 * particle test changes the settings of a running engine and counts again after a number of
 * frames. Both hang their objects under the canvas node that the constructor makes.
 */
using Ext.Kiln3D.UI.Pool;

namespace Lumora.Tests.Views;

public class ParticlesTest : EngineTest
{
    private readonly CanvasNode screen;

    public ParticlesTest() => screen = new SceneObject("Screen", onCanvas: true).CanvasNode!;

    [Fact]
    public void A_pool_lends_what_is_free_and_knows_who_has_it_now()
    {
        // The object starts inactive so that sprites, first cache and capacity are set before the
        // pool wakes. Activation then fills the one given cache up to three and hides it.
        SceneObject it = new("pool", screen, active: false);
        ImagePool pool = it.Add<ImagePool>();
        ImageCache first = new SceneObject("0", screen).Add<ImageCache>();
        first.Graphic = first.Object.Add<Image>();
        pool.Sprites = first.Object.Add<SpritesComponent>();
        pool.Sprites.Pictures = [new(new Texture("a", 4, 4)), new(new Texture("b", 4, 4))];
        (pool.pool, pool.capacity) = ([first], 3);
        it.SetActive(true);
        Assert.Equal((3, 3, false), (pool.Count, pool.RemainCount, first.Object.ActiveSelf));

        GraphicCache one = pool.ShowCache(pool.NextIndex, new(5, 6))!;
        long key = one.UniqueKey;
        // Showing an index that is already lent gives back the same object with its key and place.
        // The key changes only with a new loan, so a kept key tells whether the loan is still the
        // same.
        Assert.Same(one, pool.ShowCache(one.Index));
        Assert.Equal((key, new Vector2(5, 6)), (one.UniqueKey, one.CachedRectTransform!.AnchoredPosition));
        pool.ShowCache(pool.NextIndex);
        pool.ShowCache(pool.NextIndex);
        Assert.Equal((0, -1), (pool.RemainCount, pool.NextIndex));
        // With nothing free NextIndex is -1, and passing that on yields null and a log line, not
        // an exception.
        Assert.Null(pool.ShowCache(-1));
        Assert.Contains(Logged, static line => line.Text.Contains("TOO_MANY_USING_CACHE:ImagePool, POOL_COUNT:3"));

        Assert.True(pool.HideCache(0));
        Assert.False(pool.HideCache(0));
        // Index 0 is free again, so the list of visible ones now begins with 1 and the next index
        // to lend is 0.
        Assert.Equal((1, 0), (pool.VisibledFirstNode!.Value.Index, pool.NextIndex));
        Assert.NotEqual(key, pool.ShowCache(0)!.UniqueKey);

        ((ImageCache)pool[1]!).SpriteIndex = 1;
        Assert.Equal("b", ((ImageCache)pool[1]!).Image!.Sprite!.Name);
        pool.HideAll();
        Assert.Equal(3, pool.RemainCount);
    }

    [Fact]
    public void Particles_come_at_their_rate_and_go_with_their_life()
    {
        ParticleEngine engine = Layouts.Create("Show/Motion", screen)!.GetInChildren<ParticleEngine>()!;
        (engine.emissionRate, engine.showLimitRect) = (10, Vector2.Zero);
        engine.particleInfo = [engine.particleInfo[0]];
        ParticleCache.Info kind = engine.particleInfo[0];
        (kind.minLifeTime, kind.maxLifeTime, kind.fadeInTime, kind.fadeOutTime) = (1.02f, 0, 0.5f, 0.25f);
        engine.Play(true);
        // Starting anew must not leave a second stream behind.
        engine.Play(true);
        Step(30);
        // 30 frames at 10 a second make 5 particles; a second stream would make 10. The oldest has
        // lived about half a second, its whole fade in, so its alpha is near 1.
        Assert.Equal(5, engine.VisibledCount, 1f);
        CanvasGroup oldest = ((ParticleCache)engine.VisibledFirstNode!.Value).canvasGroup;
        Assert.Equal(1, oldest.Alpha, 0.05f);
        Step(300);
        // The count settles at rate times life: 10 a second for 1.02 seconds is about 10.
        Assert.Equal(10.5f, engine.VisibledCount, 1f);

        engine.emissionRate = 0;
        // 70 frames are longer than one life of 1.02 seconds, so the last particle is gone.
        Step(70);
        Assert.Equal(0, engine.VisibledCount);

        (engine.emissionRate, engine.showLimitRect) = (600, new(130, 130));
        (kind.minSpeed, kind.maxSpeed, kind.minRadius, kind.maxRadius, kind.minLifeTime) = (40, 0, 0, 0, 100);
        // 600 a second are 10 a frame, which would make 200 by now with lives of 100 seconds. The
        // 30 to 48 that are left, three to five frames' worth, show that particles go for another
        // reason than age.
        Step(20);
        Assert.InRange(engine.VisibledCount, 30, 48);
        engine.Stop(false);
        // Six frames are enough for all to go, although their lives had hardly begun.
        Step(6);
        Assert.Equal(0, engine.VisibledCount);
    }
}

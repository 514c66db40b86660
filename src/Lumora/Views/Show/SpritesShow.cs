/*
 * Labels the pool's first sprites, then keeps sending animated pictures through the pool. Each
 * frame Update hides those that no longer play, then, once the next turn is due, recolours the
 * labels and shows one more picture. The count of turns sets the due time, colour, place, sprite
 * and animation.
 */
using Ext.Kiln3D.UI.Pool;

namespace Lumora;

/// <summary>Keeps the scene moving that shows lists of pictures.</summary>
public sealed class SpritesShow : Component
{
    private const string Words = "words";
    private const double SecondsBetween = 0.35;

    private static readonly Color32[] Moods = [new(0xFF, 0x8F, 0xC0), new(0x35, 0xE0, 0xFF), new(0xFF, 0xC9, 0x4D)];

    public AnimatedImagePool Pool = null!;
    public SymbolLabelItem[] Labels = [];
    public ChangeColorComponent Colors = null!;

    private int shown;

    protected override void Start()
    {
        SpritesComponent pictures = Pool.Sprites!;
        for (int i = 0; i < Labels.Length; i++)
            Labels[i].SetData(pictures.GetSprite(i), Path.GetFileName(pictures.GetSprite(i)!.Name));
        Colors.items = Array.ConvertAll(Labels, static it => new ChangeColorComponent.Item { key = Words, graphic = it.Label });
    }

    protected override void Update()
    {
        for (int i = 0; i < Pool.Count; i++)
            if (Pool[i] is AnimatedImageCache { Use: true, Play: false })
                Pool.HideCache(i);
        if (Clock.GameTime < shown * SecondsBetween)
            return;
        Colors.SetColor(Words, Moods[shown / 4 % Moods.Length]);
        // Five places from x -192 to 192, alternately at y -24 and 24; the turn counts even if no
        // picture comes.
        int place = shown++ % 5;
        if (Pool.ShowCache(Pool.NextIndex, new((place - 2) * 96, place % 2 * 48 - 24)) is not AnimatedImageCache picture)
            return;
        picture.SpriteIndex = shown % Pool.Sprites!.SpriteCount;
        picture.AnimationIndex = shown % 2;
        // Without this the next frame's sweep would hide the picture again.
        picture.Play = true;
    }
}

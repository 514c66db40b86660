using Ext.Kiln3D.UI.Pool;

namespace Lumora;

/// <summary>One particle: it flies, turns, lights up, flashes, fades and goes back to its pool.</summary>
public sealed class ParticleCache : ImageCache
{
    /// <summary>A kind of particles. Pairs are the least and the most; where the most is not more, the least holds.</summary>
    public sealed class Info : Component
    {
        public float fadeInTime, fadeOutTime;
        public float minLifeTime = 1, maxLifeTime = 5;

        /// <summary>Seconds between dark and light; 0 for none.</summary>
        public float minFlashTime, maxFlashTime;

        /// <summary>Distance from the middle at which it appears.</summary>
        public float minRadius, maxRadius;

        /// <summary>Way of each frame.</summary>
        public float minSpeed = 1, maxSpeed = 5;

        public float minSize = 1, maxSize = 2;

        /// <summary>Degrees of each frame.</summary>
        public float minRotateSpeed, maxRotateSpeed;

        /// <summary>Its share, against the sum of all kinds.</summary>
        public int probability = 100;

        public Sprite? sprite;
    }

    public CanvasGroup canvasGroup = null!;

    private CanvasNode? parent;
    private Vector3 startPosition;
    private Vector2 distance, showLimitRect;
    private double began, flashBegan;
    private float lifeTime, fadeInTime, fadeOutTime, flashTime, rotate, rotateSpeed;
    private bool isFlash;

    /// <param name="parent">The particle stays where it is on the screen when this one moves.</param>
    /// <param name="info">The kind; a plain one without it.</param>
    public void Play(CanvasNode? parent, Info? info, Vector2 showLimitRect)
    {
        (this.parent, this.showLimitRect) = (parent, showLimitRect);
        startPosition = parent?.LocalPosition ?? Vector3.Zero;
        Node.LocalPosition = Vector3.Zero;
        began = flashBegan = Clock.RealTime;
        (fadeInTime, fadeOutTime) = (info?.fadeInTime ?? 0, info?.fadeOutTime ?? 0);
        lifeTime = info is null ? 1 : Between(info.minLifeTime, info.maxLifeTime);
        flashTime = info is null ? 0 : Between(info.minFlashTime, info.maxFlashTime);
        isFlash = flashTime > 0;
        rotate = 0;
        rotateSpeed = info is null ? 1 : Between(info.minRotateSpeed, info.maxRotateSpeed);
        canvasGroup.Alpha = fadeInTime > 0 ? 0 : 1;

        (float sin, float cos) = MathF.SinCos(Engine.Random.Next(360) * (MathF.PI / 180));
        distance = new Vector2(cos, sin) * (info is null ? 1 : Between(info.minSpeed, info.maxSpeed));
        Vector2 place = new Vector2(cos, sin) * (info is null ? 0 : Between(info.minRadius, info.maxRadius));
        if (parent?.Rect is { } room)
            place = new(place.X <= room.XMin || place.X >= room.XMax ? -place.X : place.X, place.Y <= room.YMin || place.Y >= room.YMax ? -place.Y : place.Y);

        Node image = Image!.Node;
        image.LocalPosition = new(place, 0);
        image.LocalScale = new(new Vector2(info is null ? 1 : Between(info.minSize, info.maxSize)), 1);
        if (info?.sprite is null)
            return;
        Image.Sprite = info.sprite;
        Image.MakePixelPerfect();
    }

    protected override void Update()
    {
        if (parent.IsAlive())
            Node.LocalPosition = startPosition - parent.LocalPosition;
        Node image = Image!.Node;
        image.LocalPosition += new Vector3(distance, 0);
        rotate = (rotate + rotateSpeed) % 360;
        image.LocalAngle = rotate;

        float age = (float)(Clock.RealTime - began);
        Shine(age);
        Vector2 away = Vector2.Abs(new(image.LocalPosition.X, image.LocalPosition.Y));
        bool isOut = showLimitRect != Vector2.Zero && (away.X >= showLimitRect.X || away.Y >= showLimitRect.Y);
        if (isOut || age >= lifeTime)
            Pool!.HideCache(Index);
    }

    private void Shine(float age)
    {
        float left = lifeTime - age;
        if (age < fadeInTime)
            canvasGroup.Alpha = age / fadeInTime;
        else if (left < fadeOutTime)
            canvasGroup.Alpha = Math.Max(left / fadeOutTime, 0);
        else if (flashTime <= 0)
            canvasGroup.Alpha = 1;
        else
        {
            float share = Math.Min((float)(Clock.RealTime - flashBegan) / flashTime, 1);
            canvasGroup.Alpha = isFlash ? share : 1 - share;
            if (share < 1)
                return;
            flashBegan = Clock.RealTime;
            isFlash = !isFlash;
        }
    }

    private static float Between(float least, float most) => least < most ? least + Engine.Random.NextSingle() * (most - least) : least;
}

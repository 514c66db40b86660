namespace Ext.Kiln3D;

// Animations, pictures, scenes and the program itself.
public static partial class KilnExtension
{
    private static DateTime excutedTime = DateTime.MinValue;

    /// <summary>Plays the default clip, from its start with <paramref name="rewind"/>; its pose shows at once.</summary>
    public static void ForcePlay(this AnimationPlayer? animation, bool rewind)
    {
        if (!animation.IsAlive())
            return;
        animation.Enabled = true;
        if (rewind)
            animation.Rewind();
        animation.Sample();
        animation.Play();
    }

    /// <summary>Plays the default clip from that second on.</summary>
    public static void ForcePlay(this AnimationPlayer? animation, float time)
    {
        if (!animation.IsAlive())
            return;
        animation.Enabled = true;
        if (animation.State(animation.DefaultClip?.Name) is { } state)
            state.Time = time;
        animation.Sample();
        animation.Play();
    }

    /// <summary>Stops and switches the animation off; with <paramref name="rewind"/> its first pose shows.</summary>
    public static void ForceStop(this AnimationPlayer? animation, bool rewind)
    {
        if (!animation.IsAlive())
            return;
        animation.PlayAutomatically = false;
        if (rewind)
        {
            animation.Rewind();
            animation.Play();
            animation.Sample();
        }
        animation.Stop();
        animation.Enabled = false;
    }

    /// <summary>
    /// The sprite's piece of its texture as a texture of its own; each edge is moved by the edge of the same name of
    /// <paramref name="added"/>. A piece as wide as the whole texture gives that texture itself.
    /// </summary>
    public static Texture ToTexture2D(this Sprite sprite, Rect added = default)
    {
        Texture from = sprite.Texture;
        float bottom = from.Height - sprite.Pixels.YMax;
        Rect piece = Rect.FromEdges(sprite.Pixels.XMin + added.XMin, bottom + added.YMin, sprite.Pixels.XMax + added.XMax,
            bottom + sprite.Pixels.Height + added.YMax);
        if (piece.Width == from.Width)
            return from;
        int width = (int)piece.Width, height = (int)piece.Height;
        try
        {
            Texture cut = new(sprite.Name, width, height);
            for (int row = 0; row < height; row++)
            {
                // Rows are stored from the top, the piece counts from the bottom.
                int source = ((from.Height - (int)piece.Y - height + row) * from.Width + (int)piece.X) * 4;
                from.Pixels.AsSpan(source, width * 4).CopyTo(cut.Pixels.AsSpan(row * width * 4));
            }
            return cut;
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{sprite.Name}, W:{width}, H:{height}, R:{piece}, MIN:{piece.Min}, MAX:{piece.Max}\nE:{fault.Message}", fault);
        }
    }

    public static void Unload<T>(T? asset) where T : EngineObject => World.DestroyLater(asset);

    /// <summary>Takes the textures of these names out of every picture that shows them and drops them.</summary>
    public static void TexturesForcedUnloading(params string[] names)
    {
        foreach (RawImage image in World.All<RawImage>(includeInactive: true))
        {
            if (image.Texture is not { } texture || !names.Contains(texture.Name))
                continue;
            image.Texture = null;
            Unload(texture);
        }
    }

    /// <summary>Frees what nothing refers to any more, at most once a second of the given clock. Runs beside the frames.</summary>
    public static void UnloadUnusedAndGC(DateTime now)
    {
        if ((now - excutedTime).TotalSeconds <= 1)
            return;
        excutedTime = now;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public static void LoadScene(string name, bool isAdditive = false) => Scenes.Load(name, isAdditive);

    public static void LoadScene(int index, bool isAdditive = false) => Scenes.Load(index, isAdditive);

    public static SceneLoad LoadSceneAsync(string name, bool isAdditive = false) => Scenes.LoadAsync(name, isAdditive);

    public static SceneLoad LoadSceneAsync(int index, bool isAdditive = false) => Scenes.LoadAsync(index, isAdditive);

    /// <summary>Where the copy of a cached file lies that came with the program; null for a file outside the caches.</summary>
    public static string? ToBuiltInPath(string? path)
    {
        if (string.IsNullOrEmpty(path) || path.Contains(AppFolders.StreamingAssets))
            return path;
        // The temporary cache lies within the persistent folder, so it comes first.
        string? folder = Array.Find([AppFolders.TemporaryCache, AppFolders.Persistent], path.Contains);
        if (folder is null)
            return null;
        return AppFolders.StreamingAssets + new ChangeFolderName()
            .Conversion(path[(path.IndexOf(folder, StringComparison.Ordinal) + folder.Length)..], originToChaos: false);
    }

    public static string ToBuiltInUrl(string? path) => MakeFileUri.Rebuild(ToBuiltInPath(path), true);

    public static void Quit() => Engine.Quit();

    public static void LogHuge(string text) => global::Kiln.Log.Info(text);
}

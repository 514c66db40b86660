namespace Kiln;

/// <summary>
/// Scenes by name. A scene is one root object that bears the scene's name; it is built by the function registered
/// for that name or, without one, by <see cref="BuildDefault"/>.
/// </summary>
public static class Scenes
{
    private static readonly List<(string Name, Func<SceneObject?> Build)> Builders = [];
    private static readonly Queue<SceneLoad> Loading = new();

    /// <summary>Raised when a scene's objects exist and are awake.</summary>
    public static event Action<string>? Loaded;

    /// <summary>Builds the scenes that have no function of their own: from their layout files.</summary>
    public static Func<string, SceneObject?>? BuildDefault { get; set; }

    /// <summary>The first scene registered is the boot scene, index 0.</summary>
    public static void Register(string name, Func<SceneObject?> build)
    {
        Builders.RemoveAll(it => it.Name == name);
        Builders.Add((name, build));
    }

    public static void Load(int index, bool additive = false) => Load(Builders[index].Name, additive);

    public static SceneLoad LoadAsync(int index, bool additive = false) => LoadAsync(Builders[index].Name, additive);

    /// <summary>Loads at once: the objects are there when this returns.</summary>
    /// <param name="name">The scene's name.</param>
    /// <param name="additive">Beside what is there, instead of in its place.</param>
    public static void Load(string name, bool additive = false) => Complete(new SceneLoad(name, additive));

    /// <summary>Loads with the finished background work of a coming frame.</summary>
    public static SceneLoad LoadAsync(string name, bool additive = false)
    {
        SceneLoad load = new(name, additive);
        Loading.Enqueue(load);
        return load;
    }

    internal static void PublishLoaded()
    {
        for (int count = Loading.Count; count > 0; count--)
            Complete(Loading.Dequeue());
    }

    private static void Complete(SceneLoad load)
    {
        if (!load.IsAdditive)
            World.Clear(keptToo: false);
        int index = Builders.FindIndex(it => it.Name == load.Name);
        try
        {
            if ((index >= 0 ? Builders[index].Build() : BuildDefault?.Invoke(load.Name)) is null)
                Log.Error($"There is no scene '{load.Name}'");
        }
        catch (Exception fault)
        {
            Log.Error($"Scene '{load.Name}'", fault);
        }
        load.IsDone = true;
        try
        {
            Loaded?.Invoke(load.Name);
        }
        catch (Exception fault)
        {
            Log.Error($"After the loading of scene '{load.Name}'", fault);
        }
    }

    internal static void Reset()
    {
        Builders.Clear();
        Loading.Clear();
        Loaded = null;
        BuildDefault = null;
    }
}

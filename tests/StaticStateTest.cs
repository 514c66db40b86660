using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;

namespace Lumora.Tests;

/// <summary>
/// Whatever was opened, a close gives every static field its first value back. That is seen in two copies of the game's
/// assemblies: in one the game is played and closed, in the other nothing ever ran.
/// </summary>
public class StaticStateTest
{
    private static readonly Assembly[] Own = [typeof(Engine).Assembly, typeof(Player).Assembly, typeof(Startup).Assembly];

    /// <summary>What lasts as long as the program.</summary>
    private static readonly HashSet<string> Lasting =
    [
        // Made of classes, files and fonts, which are the same for every game.
        "AnimationEvent.Methods", "Atlas.Pages", "BoxMask.Known", "Cloner.FieldsOf", "ComponentTraits.Known", "ComponentTypes.ByName", "CoverPicture.Known",
            "CoverPicture.Sources",
        "DrawnAtlas.Kept", "FieldWriter.Known", "FieldWriter.Names", "FieldWriter.Paths", "Fonts.Known", "GlyphPictures.Known", "GlyphPictures.version",
        "Grid.Known", "LayoutMember.Known", "MusicControl.infos", "VectorArt.Composed", "VectorArt.Files", "VersionControl.config",
        // Numbers that never come again: who answers late is known by them.
        "Fade.generation", "MiniAudioCS.GenerationCurrent", "MiniAudioCS.lastBuffer", "Mixer.lastId", "NetworkHandler.count", "Restart.Generation",
            "SceneControl.Generation", "TimeControl.Frame", "TimeControl.refreshGeneration",
        // Reports tell of the whole run.
        "DebugControl.ErrorLogFilePath", "DebugControl.IsFirstOpen", "DebugControl.LogPlayTime", "NetworkHandler.lastErrorCode", "NetworkHandler.lastInstance",
        // When memory was last freed.
        "KilnExtension.excutedTime",
        // It may still be on its way.
        "NetworkHandler.lastCall",
        // Texts stay readable while the game starts anew.
        "LocaleControl.BuiltInLocale",
        // Tests set it.
        "SoundOutput.IsStepped",
    ];

    private sealed class Copy : AssemblyLoadContext
    {
        public Copy() : base(isCollectible: true)
        {
            Tests = LoadFromAssemblyPath(typeof(Copy).Assembly.Location);
            RuntimeHelpers.RunModuleConstructor(Tests.ManifestModule.ModuleHandle);
        }

        public Assembly Tests { get; }

        protected override Assembly? Load(AssemblyName name)
            => Array.Find(Own, it => it.GetName().Name == name.Name) is { } own ? LoadFromAssemblyPath(own.Location) : null;
    }

    /// <summary>From the first start to a song and back; its end closes all.</summary>
    private sealed class Game : GameTest
    {
        public void Play() => Do(JourneysTest.Read("first-run"));
    }

    [Fact]
    public void Everything_static_goes_back_to_its_first_value()
    {
        Copy played = new(), untouched = new();
        Type game = played.Tests.GetType(typeof(Game).FullName!)!;
        using (IDisposable it = (IDisposable)Activator.CreateInstance(game)!)
            game.GetMethod(nameof(Game.Play))!.Invoke(it, null);

        List<string> differences = [];
        foreach (string path in Own.Select(static it => it.Location))
            foreach (Type type in played.LoadFromAssemblyPath(path).GetTypes()
                .Where(static it => !it.ContainsGenericParameters && !it.IsDefined(typeof(CompilerGeneratedAttribute))))
                Compare(type, untouched.LoadFromAssemblyPath(path).GetType(type.FullName!)!, differences);
        Assert.True(differences.Count == 0, string.Join('\n', differences));
        played.Unload();
        untouched.Unload();
    }

    private static void Compare(Type type, Type untouched, List<string> differences)
    {
        const BindingFlags Fields = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (FieldInfo field in type.GetFields(Fields).Where(static it => !it.IsLiteral))
        {
            string name = $"{type.Name}.{field.Name.Replace("<", "").Replace(">k__BackingField", "")}";
            string first = Tell(untouched.GetField(field.Name, Fields)!.GetValue(null)), now = Tell(field.GetValue(null));
            if (first != now && !Lasting.Contains(name))
                differences.Add($"{name}: {first} -> {now}");
        }
        // Each class that derives from a generic one has statics of its own there.
        if (type.BaseType is { IsGenericType: true } above && above.Assembly == type.Assembly)
            Compare(above, untouched.BaseType!, differences);
    }

    private static string Tell(object? value) => value switch
    {
        null => "null",
        string text => text.Length < 100 ? $"\"{text}\"" : $"{text.Length} characters",
        Task => "a task",
        Delegate call => call.Method.Name,
        ICollection many => $"{many.Count} {many.GetType().Name}",
        IFormattable plain => plain.ToString(null, CultureInfo.InvariantCulture),
        ValueType plain => plain.ToString()!,
        _ => value.GetType().Name,
    };
}

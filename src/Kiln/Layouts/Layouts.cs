namespace Kiln;

/// <summary>
/// Screens, popups and cells from the files under assets/layouts, by path: "System/Popup_Gauge". The readme there says
/// how such a file is written.
/// </summary>
public static class Layouts
{
    private static readonly Dictionary<string, LayoutPlan> Plans = [];
    private static StyleSheet? styles;

    private static string Unworded(string code) => "@" + code;

    private static StyleSheet Styles => styles ??= StyleSheet.Load();

    /// <summary>Gives the text behind a code that a layout writes as "@40801001".</summary>
    public static Func<string, string> TextOf { get; set; } = Unworded;

    public static bool Exists(string path) => LayoutFiles.Exists(LayoutFiles.FileOf(path));

    /// <summary>The paths of all layouts.</summary>
    public static IEnumerable<string> All
    {
        get
        {
            string folder = Path.Combine(AppFolders.Assets, "layouts");
            return Directory.Exists(folder)
                ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                    .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')).Order(StringComparer.Ordinal)
                : [];
        }
    }

    /// <summary>
    /// Builds a layout below a node, or as a root of the scene. Whatever is wrong in it is logged once, with file and line, and the rest is
    /// built; null only when nothing can be.
    /// </summary>
    public static SceneObject? Create(string path, Node? parent)
    {
        LayoutPlan plan = PlanOf(path);
        if (plan.Parts.Count == 0)
            return null;
        SceneObject[] objects = plan.Build(parent);
        LayoutWatch.Note(path, plan, objects);
        return objects[0];
    }

    /// <summary>Reads a layout that will soon be built.</summary>
    public static void Prepare(string path) => PlanOf(path);

    /// <summary>All that is wrong in a layout and in what it includes.</summary>
    public static IReadOnlyList<LayoutProblem> Check(string path) => LayoutCompiler.Compile(path, Styles).Problems;

    /// <summary>The language is another one now: every text that came from a code is written anew.</summary>
    public static void RefreshTexts()
    {
        foreach (TextCode text in World.All<TextCode>(includeInactive: true))
            text.Apply();
    }

    internal static LayoutPlan PlanOf(string path)
    {
        if (Plans.TryGetValue(path, out LayoutPlan? plan))
            return plan;
        plan = LayoutCompiler.Compile(path, Styles);
        Report(plan.Problems);
        return Plans[path] = plan;
    }

    /// <summary>A file was saved: what was made from it is made anew when it is next needed. False while the file is broken.</summary>
    internal static bool ReadAgain(string file)
    {
        List<LayoutProblem> problems = [];
        if (LayoutFiles.OpenAgain(file, problems) is null)
        {
            Report(problems);
            return false;
        }
        if (file == LayoutFiles.StyleFile)
            styles = null;
        foreach ((string path, LayoutPlan plan) in Plans)
            if (plan.Files.Contains(file))
                Plans.Remove(path);
        return true;
    }

    private static void Report(List<LayoutProblem> problems)
    {
        foreach (LayoutProblem problem in problems)
            Log.Error(problem.ToString());
    }

    internal static void Reset()
    {
        Plans.Clear();
        LayoutFiles.Reset();
        LayoutWatch.Reset();
        styles = null;
        TextOf = Unworded;
    }
}

/*
 * Clones one template object for each SVG file in the icon folder, in ordinal order of file names.
 */
namespace Lumora;

/// <summary>Every icon with its name, as layouts write it.</summary>
public sealed class IconsShow : Component
{
    public SceneObject icon = null!;

    protected override void Awake()
    {
        // The template stays hidden; each clone is turned on only once its picture and name are
        // set.
        icon.SetActive(false);
        foreach (string file in Directory.EnumerateFiles(Path.Combine(AppFolders.Assets, "art/icons"), "*.svg").Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            SceneObject it = icon.Clone(Node);
            it.GetInChildren<Image>(true)!.Sprite = VectorArt.Get("icons/" + name);
            it.GetInChildren<Text>(true)!.Value = name;
            it.SetActive(true);
        }
    }
}

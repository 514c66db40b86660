namespace Lumora;

/// <summary>
/// Pairs the readable names of the folders that come with the program with the names that they bear in the cache,
/// and converts paths and folders from one form to the other.
/// </summary>
public sealed class ChangeFolderName
{
    private readonly string[] originFolderName = [];
    private readonly string[] chaosFolderName = [];

    public bool DataMatchingCheck()
    {
        if (originFolderName.Length == chaosFolderName.Length)
            return true;
        DebugX.LogError("바꾸려는 폴더 명 갯수가 일치하지 않습니다.");
        return false;
    }

    /// <summary>True when the first folder of the table lies directly below the root, under its readable name or, with <paramref name="forced"/>, under the other.</summary>
    public bool CheckRootFolderName(string rootPath, bool forced) => DataMatchingCheck() && originFolderName.Length > 0
        && (Directory.Exists(Path.Combine(rootPath, originFolderName[0])) || (forced && Directory.Exists(Path.Combine(rootPath, chaosFolderName[0]))));

    /// <summary>Renames every folder of the table below the root, and the root itself.</summary>
    public void RecursiveChangeFolderName(string rootPath, bool isChangeChaos)
    {
        foreach (string folder in Directory.GetDirectories(rootPath))
            RecursiveChangeFolderName(folder, isChangeChaos);
        string name = Path.GetFileName(rootPath), changed = Convert(name, isChangeChaos);
        if (changed == name)
            return;
        try
        {
            Directory.Move(rootPath, Path.Combine(Path.GetDirectoryName(rootPath)!, changed));
        }
        catch (IOException)
        {
            // The other name is taken or the folder in use: it keeps the one it has.
        }
    }

    /// <summary>The path with each of its names in the other form, beginning with a slash.</summary>
    public string Conversion(string path, bool originToChaos) =>
        string.Concat(path.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Select(part => '/' + Convert(part, originToChaos)));

    private string Convert(string name, bool originToChaos)
    {
        int index = Array.IndexOf(originToChaos ? originFolderName : chaosFolderName, name);
        return index < 0 ? name : (originToChaos ? chaosFolderName : originFolderName)[index];
    }
}

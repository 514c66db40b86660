using System.Globalization;
using System.Security.Cryptography;

namespace Lumora;

/// <summary>A table on its way into the game: this machine's copy if it has the version, else a new one.</summary>
internal sealed class TableLoad(DataTable table, AssetContext.Context entry)
{
    private readonly string path = $"{AssetControl.PATH_FOLDER_DATA}{table.File}.bin";
    private readonly string version = entry.version.ToString(CultureInfo.InvariantCulture);
    private WWWFile.Result? file;
    private BackgroundWork<Func<bool>>? reading;

    public bool IsStarted => file is not null || reading is not null;

    public bool IsDone => file is null or { Value.IsDone: true } && reading is null or { IsDone: true };

    public bool IsOf(DataTable other, AssetContext.Context wanted) => table == other && entry.version == wanted.version;

    /// <summary>0 to 1.</summary>
    public float Progress => (file?.Value.Progress ?? 0) / 2;

    /// <summary>Reads this machine's copy if it has the version. All of them can be read at once.</summary>
    public void ReadCopy()
    {
        if (WWWFile.FileExists(path, version))
            Read(() => File.ReadAllBytes(path));
    }

    /// <summary>A copy that was damaged, or made with another key, is none: the table has to be loaded.</summary>
    public void GiveUpBadCopy()
    {
        if (file is not null || reading is not { Fault: { } fault })
            return;
        DebugX.LogWarning($"The copy of the table {table.Name} is unreadable and is fetched anew: {fault.Message}");
        WWWFile.RemoveFile(path);
        reading = null;
    }

    public void Load() => file = URLsControl.LoadFrom_File_or_Location(WWWFile.TYPE.Bytes, path, version, WWWFile.Location.CreateNet(entry.file),
        WWWFile.OPTION_AUTO_DELETE | WWWFile.OPTION_PROGRESS, WWWFile.ORDER.Default, OnLoaded);

    /// <summary>Opens the table with what has come. A file that cannot be read leaves it as it was.</summary>
    /// <returns>False when there was no file.</returns>
    public bool Open()
    {
        if (reading is { Fault: { } fault })
            DebugX.LogError($"The table {table.Name} is unreadable: {fault.Message}");
        if (reading is not null && reading.Result?.Invoke() != true)
            WWWFile.RemoveFile(path);
        return file is null or { Value.IsSucceed: true };
    }

    private void OnLoaded(WWWFile.Result result)
    {
        if (result.Value.Bytes is { } content)
            Read(() => content);
    }

    private void Read(Func<byte[]> content)
    {
        ICryptoTransform decryptor = CipherSimple.createDecryptor();
        reading = Background.Run(() => table.Give(new Reader(TableFile.Unpack(content(), decryptor))));
    }

    private sealed class Reader(string rows) : DataTable.IUser<Func<bool>>
    {
        public Func<bool> Use<K, V>(DataTable<K, V> table) where K : notnull where V : class => AssetControl.ReadStorage<K, V>(rows, table.KeyOf);
    }
}

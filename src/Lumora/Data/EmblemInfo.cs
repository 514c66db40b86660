using System.Collections;
using System.Globalization;
using ReadWriteCsv;

namespace Lumora;

/// <summary>
/// The emblem of a group as the list tells it that ships with the program: the loading indicator and the title show
/// all of them before anything is known of the server.
/// </summary>
public sealed class EmblemInfo
{
    private const int HeaderLines = 3, Columns = 4;

    private static readonly string PATH_INSTALL_CSV = AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM + "loading.csv";

    public EmblemInfo(string id, int code, short index, string emblemImageUrl)
    {
        (this.id, this.code, this.index, this.emblemImageUrl) = (id, code, index, emblemImageUrl);
        isValid = id.Length > 0 && code != -1 && index != -1 && emblemImageUrl.Length > 0;
    }

    /// <summary>All emblems are in memory, or will never be.</summary>
    public static bool IsLoaded { get; private set; }

    public static List<EmblemInfo> OrderList { get; } = [];

    public string id { get; }

    /// <summary>Of the group; major groups count from <see cref="MajorGroupControl.MAJOR_EMBLEM_CODE"/> on.</summary>
    public int code { get; }

    /// <summary>Its place in the list.</summary>
    public int index { get; private set; }

    public string emblemImageUrl { get; }

    public bool isValid { get; }

    public WWWFile.DownloadPath DownloadPath => field ??=
        AssetPathControl.ToImagePath(emblemImageUrl, AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM, code.ToString(CultureInfo.InvariantCulture));

    /// <summary>Reads the list and has the loading indicator load its pictures. Nothing waits for ever on a list that is damaged.</summary>
    public static void BuildEmblemsRuntime(CancellableSignal? signal)
    {
        IsLoaded = false;
        CoroutineTaskManager.AddTask(Build(signal));
    }

    public static void Close()
    {
        IsLoaded = false;
        OrderList.Clear();
    }

    private static IEnumerator Build(CancellableSignal? signal)
    {
        WWWFile.Data list = WWWFile.LoadFrom_Location(WWWFile.TYPE.Bytes, WWWFile.Location.CreateBuiltIn(KilnExtension.ToBuiltInUrl(PATH_INSTALL_CSV)), 0,
            WWWFile.ORDER.Default, null).Value;
        yield return Until.True(() => list.IsDone);
        if (CancellableSignal.IsCanceled(signal))
            yield break;
        OrderList.Clear();
        OrderList.AddRange(Read(list.Bytes ?? []).Where(static emblem => emblem.isValid).OrderBy(static emblem => emblem.index));
        for (int i = 0; i < OrderList.Count; i++)
            OrderList[i].index = i;
        yield return FrameTasks.Start(LoadingIndicator.OnLoadEmblems(signal, OrderList));
        IsLoaded = !CancellableSignal.IsCanceled(signal);
    }

    private static IEnumerable<EmblemInfo> Read(byte[] file)
    {
        using CsvFileReader reader = new(new MemoryStream(file));
        for (int i = 0; i < HeaderLines; i++)
            reader.ReadLine();
        for (CsvRow row = []; reader.ReadRow(row);)
        {
            if (row.Count >= Columns && int.TryParse(row[1], CultureInfo.InvariantCulture, out int code)
                && short.TryParse(row[2], CultureInfo.InvariantCulture, out short index))
                yield return new(row[0], code, index, row[3]);
            else
                DebugX.LogWarning($"The list of emblems has a line that says nothing: {row.LineText}");
        }
    }
}

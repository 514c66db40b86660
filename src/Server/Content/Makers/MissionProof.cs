/*
 * Compares what missions and song conditions ask for with the songs, groups and difficulties there
 * are, and throws at the first row that fails. Look checks the form of the scripts first, then
 * follows each asking row to its MissionDetailData and tests the conditions there one by one. It
 * adds nothing to the world, but needs the details and the music in it already.
 */
using System.Text.Json;

namespace Lumora.Server;

/// <summary>Looks whether the missions of the sources can be done.</summary>
public static class MissionProof
{
    private const string Details = "tables/MissionDetailData", Script = "conditionScript", OpenToAll = "tables/MusicContentsData";

    private static readonly (string Source, string Column, string Times)[] Asking =
        [("pass-missions", "asks", "times"), ("tables/MissionData", "conditionCode", "value"), (OpenToAll, "conditionCode", "value")];

    /// <exception cref="SourceException">One asks for nothing that there is, or for a group or song that nobody can play.</exception>
    public static void Look(WorldDraft world)
    {
        // Scripts are checked before the missions, so a malformed one is reported at its own line
        // and not at that of a mission that asks for it.
        foreach (SourceRow row in SourceTable.Read(Details).Where(static it => it.Has(Script)))
            if (!IsScript(row.Text(Script)))
                throw row.Wrong(Script, "nothing such as {\"group\":18}");
        // The group 0 is another one each time.
        HashSet<int> groups = [0, .. world.Rows<MusicData>().Where(static it => !it.isHidden).Select(static it => it.group)];
        // Only MusicContentsData may leave its condition out, and such rows are passed over.
        foreach ((string source, string column, string times) in Asking)
            foreach (SourceRow row in SourceTable.Read(source).Where(it => source != OpenToAll || it.Has(column)))
            {
                row.Count(times);
                MissionDetailData asked = world.Find<MissionDetailData>(row.Number<short>(column))
                    ?? throw row.Wrong(column, $"which no line of {Details} has");
                foreach ((string about, int code) in asked.Conditions)
                {
                    // A key other than these three counts as impossible, so a new kind of
                    // condition needs a case here.
                    bool canBeDone = about switch
                    {
                        "group" => groups.Contains(code),
                        "music" => world.FindSong(code) is not null,
                        "difficult" => Enum.IsDefined((Difficult)code),
                        _ => false,
                    };
                    if (!canBeDone)
                        throw row.Wrong(column, $"which asks for the {about} {code}, and nobody can play that");
                }
            }
    }

    private static bool IsScript(string text)
    {
        try
        {
            // The JSON word null can be read without an exception but gives no dictionary, hence
            // the comparison.
            return Json.Read<Dictionary<string, int>>(text) is not null;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}

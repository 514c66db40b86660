namespace Lumora.Server;

/// <summary>Looks whether the missions of the sources can be done.</summary>
public static class MissionProof
{
    private static readonly (string Source, string Column)[] Asking =
        [("pass-missions", "asks"), ("tables/MissionData", "conditionCode"), ("tables/MusicContentsData", "conditionCode")];

    /// <exception cref="SourceException">One asks for nothing that there is, or for a group or song that nobody can play.</exception>
    public static void Look(WorldDraft world)
    {
        // The group 0 is another one each time.
        HashSet<int> groups = [0, .. world.Rows<MusicData>().Where(static it => !it.isHidden).Select(static it => it.group)];
        foreach ((string source, string column) in Asking)
            foreach (SourceRow row in SourceTable.Read(source).Where(it => it.Has(column)))
            {
                MissionDetailData asked = world.Find<MissionDetailData>(row.Number<short>(column))
                    ?? throw row.Wrong(column, "which no line of tables/MissionDetailData has");
                foreach ((string about, int code) in asked.Conditions)
                {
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
}

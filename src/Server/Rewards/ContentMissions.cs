/*
 * Leads each piece of music content through two stages, with all lasting state in the player's
 * Contents. Cleared songs raise Progress until the mission's goal is met; Claim then enters the
 * code in Open, and only that lets Take enter it in Owned. Content without a condition has no
 * mission and can be taken at once. Statuses are not stored but worked out from these three
 * collections whenever they are asked for.
 */
namespace Lumora.Server;

/// <summary>What a player does for the pictures and movies about songs.</summary>
public sealed class ContentMissions(Call call)
{
    /// <summary>The number of a mission begins with its category.</summary>
    private const int NumbersOfCategory = 100_000, First = (int)MISSION_CATEGORY_TYPE.MusicContent * NumbersOfCategory;

    private ContentsState State => call.Player.Contents;

    /// <summary>
    /// Contents goes through all rows instead, so it also lists content that can be neither
    /// advanced, claimed nor taken now.
    /// </summary>
    private IEnumerable<MusicContentsData> Shown => call.World.Current<MusicContentsData>();

    public IEnumerable<MissionInfo> List(short[] codes) => Shown.Where(it => it.conditionCode is not null && codes.Contains(it.code)).Select(ToInfo);

    public IEnumerable<MusicContentInfo> Contents() => call.World.Rows<MusicContentsData>().Select(ToContent);

    /// <summary>Counts a song for every mission that it belongs to.</summary>
    public void OnCleared(MusicData song, Difficult difficult)
    {
        // Counting stops at the goal, since the status is then no longer Progress. The script is
        // read last, for missions still in progress alone.
        foreach (MusicContentsData content in Shown.Where(it => it.conditionCode is not null && StatusOf(it) == MISSION_RESULT_TPYE.Progress && IsAbout(it, song, difficult)))
        {
            State.Progress[content.code] = State.Progress.GetValueOrDefault(content.code) + 1;
            Tell(content);
        }
    }

    /// <exception cref="Refusal">There is no such mission, or it is not done.</exception>
    public void Claim(long number)
    {
        if (Shown.FirstOrDefault(it => First + it.code == number) is not { } content || StatusOf(content) != MISSION_RESULT_TPYE.ActiveReward)
            throw new Refusal(ResponseCode.NOT_EXISTS_MISSION);
        // Must come before Tell, which works out the status it pushes from Open.
        State.Open.Add(content.code);
        Tell(content);
    }

    /// <exception cref="Refusal">It cannot be taken yet.</exception>
    public MusicContentInfo Take(short code)
    {
        if (Shown.FirstOrDefault(it => it.code == code) is not { } content || ToContent(content).status == MusicContentInfo.Status.NotHave)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        State.Owned.Add(code);
        return ToContent(content);
    }

    private void Tell(MusicContentsData content) => call.Push("updateMissionProgress", ToInfo(content));

    private bool IsAbout(MusicContentsData content, MusicData song, Difficult difficult)
    {
        string script = call.World.Find<MissionDetailData>(content.conditionCode!.Value)!.conditionScript;
        // An empty script fits every song; otherwise all its pairs must match. With {"music": 12,
        // "group": 3}, song 12 counts only if its group is 3, at any difficulty.
        return script.Length == 0 || Json.Read<Dictionary<string, int>>(script)!.All(it => it.Value == it.Key switch
        {
            "music" => song.code,
            "group" => song.group,
            "difficult" => (int)difficult,
            _ => throw new InvalidDataException($"Mission detail {content.conditionCode} speaks of {it.Key}"),
        });
    }

    /// <summary>
    /// Open is asked first because Progress keeps its count after the claim. With a value of 3,
    /// counts 0 to 2 are Progress and 3 is ActiveReward; without a value, one clear is enough.
    /// </summary>
    private MISSION_RESULT_TPYE StatusOf(MusicContentsData content) =>
        State.Open.Contains(content.code) ? MISSION_RESULT_TPYE.Complete
        : State.Progress.GetValueOrDefault(content.code) >= (content.value ?? 1) ? MISSION_RESULT_TPYE.ActiveReward
        : MISSION_RESULT_TPYE.Progress;

    private MissionInfo ToInfo(MusicContentsData content) => new()
    {
        code = content.code,
        category = MISSION_CATEGORY_TYPE.MusicContent,
        status = StatusOf(content),
        progress = State.Progress.GetValueOrDefault(content.code),
        progressId = First + content.code,
        startedAt = content.timeStartAt ?? 0,
        endedAt = content.timeEndAt ?? 0,
    };

    /// <summary>
    /// Owned goes first, as a code that was taken also stays in Open.
    /// </summary>
    private MusicContentInfo ToContent(MusicContentsData content) => new()
    {
        contentsCode = content.code,
        type = content.type,
        tabCode = content.tabCode,
        status = State.Owned.Contains(content.code) ? MusicContentInfo.Status.Have
            : content.conditionCode is null || State.Open.Contains(content.code) ? MusicContentInfo.Status.Receivable
            : MusicContentInfo.Status.NotHave,
    };
}

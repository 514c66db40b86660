/*
 * Shows the rows of the contents table with the calling player's status for each, and lets the
 * player take one. Both ways go through ToInfo, so the list and Take agree on what can be had.
 */
namespace Lumora.Server;

/// <summary>The pictures and movies about songs. Most wait until their mission is paid out.</summary>
public sealed class SongContents(Call call)
{
    private ContentsState State => call.Player.Contents;

    public IEnumerable<MusicContentInfo> All => call.World.Rows<MusicContentsData>().Select(ToInfo);

    /// <exception cref="Refusal">It cannot be taken yet.</exception>
    public MusicContentInfo Take(short code)
    {
        MusicContentsData content = call.World.OnSale<MusicContentsData>(code);
        // What is owned already passes too, and is answered with Have again.
        if (ToInfo(content).status == MusicContentInfo.Status.NotHave)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        State.Owned.Add(code);
        return ToInfo(content);
    }

    /// <summary>
    /// Owned is asked before Open; without a conditionCode a row is Receivable from the start.
    /// </summary>
    private MusicContentInfo ToInfo(MusicContentsData content) => new()
    {
        contentsCode = content.code,
        type = content.type,
        tabCode = content.tabCode,
        status = State.Owned.Contains(content.code) ? MusicContentInfo.Status.Have
            : content.conditionCode is null || State.Open.Contains(content.code) ? MusicContentInfo.Status.Receivable
            : MusicContentInfo.Status.NotHave,
    };
}

/*
 * Turns the code of a song's picture or movie into a flow that fetches its one file. Open looks
 * the code up and hands InstallFlow a function that yields null when no download need be offered,
 * else the plan built by Plan. An unknown code ends in false.
 */
namespace Lumora;

/// <summary>Sees to it that a picture or movie about a song can be shown.</summary>
public static class InstallMusicContentAssist
{
    private const int Title = 186000007, Message = 186000008, Cancel = 186000009, Download = 186000010;

    /// <summary>So many of the tips are about songs.</summary>
    private const int LoadingTipCount = 8;

    /// <param name="musicContentCode">The picture or movie.</param>
    /// <param name="callback">Hears whether it is here.</param>
    public static Flow<bool> Open(short musicContentCode, Action<bool>? callback = null)
    {
        // The installed check must stay first: it short-circuits ComesByItself and Plan, which
        // both rely on ContentResource not being null.
        if (MusicContentsDataControl.Find(musicContentCode) is { } content)
            return InstallFlow.Open(() => content.ContentIsInstalled || ComesByItself(content) ? null : Plan(content.ContentResource!,
                content.Type == MusicContentInfo.Type.Video ? WWWFile.TYPE.ReverseVideo : WWWFile.TYPE.ReverseTexture), callback);
        DebugX.LogError("Code {0}에 대한 MusicContentsData가 없습니다.", musicContentCode);
        // Callers get a flow here too, already ended, so they need no null check.
        Flow<bool> flow = new(callback);
        flow.End(false);
        return flow;
    }

    /// <summary>
    /// A picture of total size 0 is skipped, but a movie of size 0 still gets a plan and its
    /// question.
    /// </summary>
    private static bool ComesByItself(MusicContentsDataControl.Data content)
        => content.ContentResource!.IsBuiltIn || (content.Type == MusicContentInfo.Type.Picture && InstallPlan.ComeByThemselves([content.ContentResource]));

    private static InstallPlan Plan(WWWFile.DownloadPath file, WWWFile.TYPE type) =>
        new([file], static size => ViewControl.Ask("System/Popup_Notice_2Btn", new()
    {
        icon = "",
        title = LocaleControl.GetString(Title),
        message = AssetControl.TellSize(LocaleControl.GetString(Message), size),
        btnOkText = LocaleControl.GetString(Download),
        btnCancelText = LocaleControl.GetString(Cancel),
    }))
    {
        // Replaces the plan's default, Bytes.
        Type = type,
        Words = (Title, 186000011, 186000003, Cancel),
        Tip = static () => ViewControl.GetLoadingTip(LoadingTipCount),
    };
}

namespace Lumora.Server.Calls;

/// <summary>News and events.</summary>
public sealed partial class Promotion(Call call)
{
    public object getNewsData() => call.World.Rows<News>();

    [OpenCall]
    public object getNoticePopupData() => call.World.Rows<UpdateNoticeInfo>();

    /// <param name="noticeVersion">What the game knows already; the list is short, and comes as a whole.</param>
    [OpenCall]
    public GameEventInfo getGMEventInfo(int noticeVersion) => Running(call);

    /// <summary>The events of this moment.</summary>
    internal static GameEventInfo Running(Call call) => new() { gmEventList = [.. call.World.Current<GameEventInfo.GMEvent>()] };
}

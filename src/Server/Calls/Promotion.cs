namespace Lumora.Server.Calls;

/// <summary>News and events.</summary>
public sealed class Promotion(Call call)
{
    public object getNewsData() => call.World.Rows<News>();

    [OpenCall]
    public object getNoticePopupData() => call.World.Rows<UpdateNoticeInfo>();
}

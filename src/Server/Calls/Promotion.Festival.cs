namespace Lumora.Server.Calls;

// The event in which items are collected.
public sealed partial class Promotion
{
    public CollectEventInfo getCollectEventInfo(short code) => new Festival(call).Look(code);

    public PlayGotcha playGotcha(int code, CollectEventBoxOpenType type) => new Festival(call).Open(code, type);
}

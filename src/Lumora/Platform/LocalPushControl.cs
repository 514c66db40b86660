namespace Lumora;

/// <summary>The reminders that the device shows. Only their codes are read yet.</summary>
public abstract class LocalPushControl : Catalogue<short, LocalNoticeData, LocalPushControl.Data>
{
    public sealed class Data(LocalNoticeData model) : IEntry<LocalNoticeData, Data>
    {
        public static Data Of(LocalNoticeData row) => new(row);

        public short Code => model.code;
    }
}

namespace Lumora;

/// <summary>The reminders that the device shows. Only their codes are read yet.</summary>
public abstract class LocalPushControl : Catalogue<short, LocalNoticeData, Coded<LocalNoticeData>>;

namespace Lumora;

/// <summary>The monthly records and the seasons of world records. No season runs yet.</summary>
public static class RecordControl
{
    /// <summary>The season of world records, -1 for none.</summary>
    public static int GetCurrentWorldRecordCode => -1;

    /// <summary>The player's record of the song reaches the month's goal.</summary>
    public static bool IsAchievement(short musicCode) => false;

    public static void Close() { }

    public static void SetMyRecordReceiveTimeClient() { }
}

namespace Lumora;

/// <summary>Tells the player what the server could not read, and let begin anew.</summary>
public static class LostRecordsAssist
{
    public static void Open(Action next)
    {
        int[] lost = Client.lostRecords;
        Client.lostRecords = [];
        if (lost.Length > 0)
            ViewControl.OpenLostRecordsPopup(string.Join(" / ", lost.Select(LocaleControl.GetString)), next);
        else
            next();
    }
}

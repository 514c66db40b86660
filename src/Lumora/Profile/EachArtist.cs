namespace Lumora;

/// <summary>What belongs to one artist, with the name before it. What a layout leaves out is passed over.</summary>
public sealed class EachArtist : Component
{
    private static readonly string[] Positions = ["Vocal", "Dance", "Rhythm"];

    public Text? artistName;

    /// <summary>What the artist does on the stage.</summary>
    public Text? posName;

    /// <summary>The name as a picture.</summary>
    public Image? nameImage;

    public Text? groupDate, ticketCount;

    /// <summary>Holds the pictures or cards.</summary>
    public Node? items;

    public void UpdateArtistName(string name) => artistName?.Value = name;

    public void UpdateArtistName(string name, PositionType? positionType)
    {
        UpdateArtistName(name);
        posName?.Value = positionType is { } position ? Positions[(int)position] : "";
    }

    public void UpdateArtistName(WWWFile.DownloadPath? path)
    {
        if (nameImage is not null)
            DeliveredPicture.On(nameImage).Show(path);
    }

    public void UpdateGroupDate(string date) => groupDate?.Value = date;

    public void UpdateTicketCount(string count) => ticketCount?.Value = count;
}

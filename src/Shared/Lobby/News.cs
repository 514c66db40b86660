namespace Lumora;

/// <summary>A piece of news, as the server sends it: a picture that leads somewhere.</summary>
public sealed class News : ITiming
{
    public long ObjectID;
    public Language targetLanguage;
    public string image = "";

    /// <summary>Where it leads; greater than 0, <see cref="external"/> opens it outside the game.</summary>
    public string uri = "";
    public short external;
    public short index;

    /// <summary>RRGGBBAA, or empty.</summary>
    public string textColor = "";

    /// <summary>1 for the lobby's panel, 0 for the list of events; there 0 stands with the notices and 1 with the events.</summary>
    public short bannerLocate, bannerPosition;

    /// <summary>What is written on it.</summary>
    public bool startAtuse, endAtuse, newIconUse, popularIconUse, deadlineIconUse;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}

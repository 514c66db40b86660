namespace Lumora;

/// <summary>A picture or movie that belongs to a song, and whether the player has it.</summary>
public sealed class MusicContentInfo
{
    public enum Type : short
    {
        Picture = 1,
        Video,
    }

    public enum Status : short
    {
        NotHave,
        Receivable,
        Have,
    }

    public short contentsCode;
    public Type type;
    public Status status;
    public short tabCode;
}

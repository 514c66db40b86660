namespace Lumora;

// What the server says when a stage begins.
public partial class Client
{
    /// <summary>The play that runs; its completion names it.</summary>
    public static int sessionID { get; set; }

    /// <summary>Notes that bring a coin of the league of the day.</summary>
    public static short lumNoteCount { get; set; }
}

namespace Lumora;

/// <summary>A lobby background that was given.</summary>
public sealed class MyLobbyBgContext
{
    public short bgCode;
}

namespace Kiln;

/// <summary>A font as the game knows it: a name, behind which the machine's best match stands.</summary>
public sealed class Font : EngineObject
{
    internal Font(string name) => Name = name;
}

namespace Lumora;

/// <summary>The artist whom a player likes best, before a picture of their own.</summary>
public sealed class InfoMyMemberView : View
{
    public Text memberHeader = null!, memberName = null!, buttonText = null!;
    public Image background = null!;
}

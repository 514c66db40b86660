namespace Kiln;

/// <summary>Keeps the text of a component in the player's language: a layout wrote a code ("@40801001") in its place.</summary>
public sealed class TextCode : Component
{
    public string Code = "";

    /// <summary>The field or property that holds the text.</summary>
    public string Member = "";

    /// <summary>Which component of this object has it.</summary>
    public int Owner;

    [LayoutField(Optional = true)] private string? written;

    /// <summary>Puts the text back in the place of whatever the game wrote there.</summary>
    public void Restore()
    {
        written = null;
        Apply();
    }

    /// <summary>Writes the text anew, unless the game has put another one there.</summary>
    public void Apply()
    {
        Component owner = Object.Components[Owner];
        LayoutMember member = LayoutMember.ForAttribute(owner.GetType(), Member)!;
        if (written is not null && !written.Equals(member.Get(owner)))
            return;
        written = Layouts.TextOf(Code);
        member.Set(owner, written);
    }
}

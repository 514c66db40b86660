namespace Lumora;

/// <summary>How often the player was judged so.</summary>
public sealed class NoteCount : Component
{
    public Text number = null!;

    private int shown = -1;

    public void Refresh(int count)
    {
        if (count != shown)
            number.SetNumber(shown = count, "#,0");
    }
}

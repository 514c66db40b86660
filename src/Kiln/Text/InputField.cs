namespace Kiln;

/// <summary>One line of text that the player writes, input methods for Japanese, Korean and Chinese included.</summary>
public class InputField : Component
{
    /// <summary>Shows what is written.</summary>
    public Text? Label;

    /// <summary>Seen while nothing is written.</summary>
    public Text? PlaceholderLabel;

    /// <summary>Longest text in UTF-16 units; 0 is any length.</summary>
    public int Limit;

    /// <summary>Shows dots in place of the characters.</summary>
    public bool IsSecret;

    /// <summary>Takes input; off for a field that only shows its text.</summary>
    public bool Interactable = true;

    [LayoutField(Optional = true)] private string value = "";

    /// <summary>Asked for each written character: the text so far, its place and the character; answers the character to take or '\0' to refuse it.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>The text is another one now, by the player or by the game.</summary>
    public event Action<string>? Changed;

    /// <summary>The player is done: return key, or the focus went elsewhere.</summary>
    public event Action<string>? EndEdit;

    public string Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    public string Placeholder
    {
        get => PlaceholderLabel.IsAlive() ? PlaceholderLabel.Value : "";
        set
        {
            if (PlaceholderLabel.IsAlive())
                PlaceholderLabel.Value = value;
        }
    }

    public bool IsFocused { get; private set; }

    /// <summary>What is written on the keyboard goes into this field from now on.</summary>
    public void Focus() => IsFocused = true;

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        IsFocused = false;
        EndEdit?.Invoke(value);
    }
}

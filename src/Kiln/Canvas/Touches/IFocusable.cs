namespace Kiln;

/// <summary>Something that the keyboard can go to with Tab and the arrows.</summary>
public interface IFocusable
{
    bool CanFocus { get; }

    void OnFocus(bool focused);

    /// <summary>Enter or Space.</summary>
    void OnSubmit();
}

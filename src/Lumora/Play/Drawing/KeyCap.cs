/*
 * Labels one lane's key and recolours it while the key is held. Show takes a KeyPlace and writes
 * its label; Update polls that key every frame and calls Show again when its letter has changed.
 */
namespace Lumora;

/// <summary>Shows which key plays a lane, and that it is down.</summary>
public sealed class KeyCap : Component
{
    private const float WideWidth = 112f;

    public Text Letter = null!;
    public SceneObject Pressed = null!;
    public Color LetterColor;
    public Color PressedLetterColor;

    private KeyPlace key;
    private char? letter;

    public void Show(KeyPlace key)
    {
        this.key = key;
        letter = key.Letter;
        // A key without a letter shows its name in capitals; a label of two or more characters
        // gets the wide cap.
        Letter.Value = letter?.ToString() ?? key.Name.ToString().ToUpperInvariant();
        if (Letter.Value.Length < 2)
            return;
        CanvasNode!.SizeDelta = CanvasNode.SizeDelta with { X = WideWidth };
        Letter.Size = 20f;
        Letter.Spacing = 2f;
    }

    protected override void Update()
    {
        // Another layout was chosen meanwhile.
        if (key.Letter != letter)
            Show(key);
        bool isDown = key.IsDown;
        Pressed.SetActive(isDown);
        Letter.Color = isDown ? PressedLetterColor : LetterColor;
    }
}

namespace Lumora;

/// <summary>Shows which key plays a lane, and that it is down.</summary>
public sealed class KeyCap : Component
{
    private const float WideWidth = 112f;

    public Text Letter = null!;
    public SceneObject Pressed = null!;
    public Color LetterColor;
    public Color PressedLetterColor;

    private Key key;

    public void Show(Key key)
    {
        this.key = key;
        Letter.Value = key switch
        {
            Key.Comma => ",",
            Key.Period => ".",
            Key.Slash => "/",
            Key.Semicolon => ";",
            _ => key.ToString().ToUpperInvariant(),
        };
        if (Letter.Value.Length < 2)
            return;
        CanvasNode!.SizeDelta = CanvasNode.SizeDelta with { X = WideWidth };
        Letter.Size = 20f;
        Letter.Spacing = 2f;
    }

    protected override void Update()
    {
        bool isDown = DeviceInput.IsDown(key);
        Pressed.SetActive(isDown);
        Letter.Color = isDown ? PressedLetterColor : LetterColor;
    }
}

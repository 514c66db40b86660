namespace Ext.Kiln3D.UI;

/// <summary>Gives a toggle a look that follows its state: an object seen while it is off, or a colour for each state.</summary>
public sealed class DisableToggle : ManagedComponent
{
    /// <summary>Tells its owner which one it is.</summary>
    public int index;

    public Toggle toggle = null!;
    public SceneObject? disabledObj;
    public Color disabledOn = Color.White;
    public Color disabledOFF = new(0.5f, 0.5f, 0.5f);

    public bool isOn
    {
        get => toggle.IsOn;
        set
        {
            toggle.IsOn = value;
            OnValueChanged(toggle.IsOn);
        }
    }

    public void OnValueChanged(bool _toggleOn)
    {
        if (disabledObj.IsAlive())
            disabledObj.SetActive(!_toggleOn);
        else if (toggle.Object.Get<Graphic>() is { } picture)
            picture.Color = _toggleOn ? disabledOn : disabledOFF;
    }

    protected override void Awake()
    {
        toggle.ValueChanged += OnValueChanged;
        OnValueChanged(toggle.IsOn);
    }
}

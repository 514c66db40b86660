namespace com.vexmoor.project.app.view.sub;

/// <summary>Lets the player choose one of several texts on a wheel. The one in its middle is the choice.</summary>
public sealed class PickerView : View
{
    /// <summary>Its cells hold a text each.</summary>
    public RecyclingList scrollRect = null!;

    /// <summary>Shows the choice.</summary>
    public Text holderText = null!;

    public ButtonCache btnOk = null!;

    private readonly List<string> items = [];
    private Action<string>? closeCallback;

    /// <summary>Makes the wheel from a list, which it keeps for good, and stays hidden; without a list it shows itself.</summary>
    /// <param name="initText">The choice to begin with; the first text without it.</param>
    public void Refresh(IReadOnlyList<string>? list, Action<string>? closeCallback, string? initText, string okText)
    {
        this.closeCallback = closeCallback;
        btnOk.Text = okText;
        if (list is null)
        {
            Show();
            return;
        }
        if (items.Count == 0 && list.Count > 0)
        {
            items.AddRange(list);
            scrollRect.SetCount(items.Count);
            scrollRect.JumpTo(Math.Max(items.IndexOf(initText ?? ""), 0));
            ShowChoice();
        }
        Hide();
    }

    /// <param name="index">1 for the OK button, which can be heard.</param>
    public void OnClose(int index)
    {
        if (index == 1)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        closeCallback?.Invoke(holderText.Value);
        Hide();
    }

    protected override void Awake()
    {
        scrollRect.Bind = (cell, index) => cell.GetInChildren<Text>()!.Value = items[index];
        scrollRect.Scrolled += ShowChoice;
    }

    private void ShowChoice()
    {
        if (scrollRect.MiddleIndex >= 0)
            holderText.Value = items[scrollRect.MiddleIndex];
    }
}

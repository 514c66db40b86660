using System.Collections;

namespace com.vexmoor.project.app.view.popup;

// What all popups have in common. Body and frame are there in every layout; whatever else is missing is passed over.
public partial class Popup
{
    private const string OpenClip = "Open", CloseClip = "Close";

    /// <summary>What the layout says, for elements that an opening gave other words.</summary>
    private readonly Dictionary<Text, string> ownWords = [];

    /// <summary>How far the opening is when it is dark behind the popup.</summary>
    private const float DarkSeconds = 0.15f;

    /// <summary>All that the popup shows.</summary>
    public UICache popupBase = null!;

    /// <summary>Lies over the frame and takes every touch while the popup waits for something.</summary>
    public UICache? touchLocked;

    /// <summary>Darkens what lies behind, the first one in some popups only.</summary>
    public UICache? blindBase;
    public Veil? veil;

    /// <summary>The frame.</summary>
    public UICache contentsBase = null!;

    /// <summary>A short word that says what kind of message this is.</summary>
    public Text? icon;

    public UICache? titleBase;
    public Text? title;

    public UICache? messageBase;

    /// <summary>The main message comes first.</summary>
    public Text?[]? messageText;

    /// <summary>Stands round the second line and goes with it.</summary>
    public UICache? detailBase;

    public UICache? imageBase;
    public RawImage? image;

    public ButtonCache? btnOk, btnCancel, btnX;

    public ScrollView? scroller;

    /// <summary>What is seen of the scrolled contents.</summary>
    public UICache? scrollArea;

    /// <summary>Room behind the scrolled contents.</summary>
    public float scrollAreaEndPadding;

    public RectCulling? culler;

    /// <summary>Room for the main message; a higher one scrolls.</summary>
    public float fixedHeight;

    public CanvasNode CachedRectTransform => CanvasNode!;

    public CanvasNode ContentsBaseTransform => contentsBase.rectTransform!;

    public float ContentsDefaultWidth { get; private set; }

    public float ContentsDefaultHeight { get; private set; }

    public float ContentsWidth
    {
        get => ContentsBaseTransform.GetWidth();
        set => ContentsBaseTransform.SetWidth(value);
    }

    public float ContentsHeight
    {
        get => ContentsBaseTransform.GetHeight();
        set => ContentsBaseTransform.SetHeight(value);
    }

    public string TitleString
    {
        get => title?.Value ?? "";
        set
        {
            SetText(title, value);
            TitleVisible = TitleString != "";
        }
    }

    public bool TitleVisible { get => IsVisible(titleBase); set => SetVisible(titleBase, value); }

    public string MessageString { get => GetMessageString(0); set => SetMessageString(0, value); }

    public int MessageTextCount => messageText?.Length ?? 0;

    public bool MessageVisible { get => IsVisible(messageBase); set => SetVisible(messageBase, value); }

    /// <summary>Off, title and message keep their places but are not seen.</summary>
    public bool VisibleMessage
    {
        set
        {
            if (title is null || GetMessageText(0) is not { } message)
                return;
            title.SetAlpha(value ? 1 : 0);
            message.SetAlpha(value ? 1 : 0);
        }
    }

    public Texture? ImageTexture
    {
        get => image?.Texture;
        set
        {
            if (image is not null)
                image.Texture = value;
        }
    }

    public Vector2 ImageScale
    {
        get => image is null ? Vector2.One : new(image.Node.LocalScale.X, image.Node.LocalScale.Y);
        set
        {
            if (image is not null)
                image.Node.LocalScale = new(value, 1);
        }
    }

    public bool ImageVisible { get => IsVisible(imageBase); set => SetVisible(imageBase, value); }

    public ButtonCache? BtnOK => btnOk;

    public string BtnOkString { get => btnOk?.Text ?? ""; set => SetButton(btnOk, value); }

    public bool BtnOkVisible { get => IsVisible(btnOk); set => SetVisible(btnOk, value); }

    public bool BtnOkEnable { get => btnOk is { Interactable: true }; set => SetEnabled(btnOk, value); }

    public string BtnCancelString { get => btnCancel?.Text ?? ""; set => SetButton(btnCancel, value); }

    public bool BtnCancelVisible { get => IsVisible(btnCancel); set => SetVisible(btnCancel, value); }

    public bool BtnCancelEnable { get => btnCancel is { Interactable: true }; set => SetEnabled(btnCancel, value); }

    public bool BtnXVisible { get => IsVisible(btnX); set => SetVisible(btnX, value); }

    public bool Blind { get => IsVisible(blindBase); set => SetVisible(blindBase, value); }

    public static Sprite? GetCashSprite(PaymentCategoryControl.PaymentCash.TYPE cashType) => PopupRoot.Instance?.CashSprites?.GetSprite((int)cashType);

    public Text? GetMessageText(int index) => index >= 0 && index < MessageTextCount ? messageText![index] : null;

    public string GetMessageString(int index) => GetMessageText(index)?.Value ?? "";

    public void SetMessageString(int index, string? value)
    {
        if (GetMessageText(index) is not { } line)
            return;
        line.Value = value ?? "";
        line.Object.SetActive(line.Value != "");
        if (index == 1)
            SetVisible(detailBase, line.Value != "");
    }

    public void ClearMessages()
    {
        foreach (Text? line in messageText ?? [])
            line?.Object.SetActive(false);
        SetVisible(detailBase, false);
    }

    /// <summary>Brings the frame back after <see cref="Hide"/>, with a clean result.</summary>
    public override void Show()
    {
        contentsBase.transform.ShowTransform();
        result.Clear();
        paramBuffer?.beside?.Show();
    }

    /// <summary>Takes the frame out of sight while another popup is up.</summary>
    public override void Hide()
    {
        contentsBase.transform.HideTransform();
        paramBuffer?.beside?.Hide();
    }

    public void HidePopupBase() => popupBase.transform!.LocalPosition = new(100_000, 0, 0);

    public void ShowPopupBase() => popupBase.transform!.LocalPosition = Vector3.Zero;

    public void HideSelf() => Object.SetActive(false);

    public void ShowPopupRootChildren()
    {
        foreach (Node child in contentsBase.transform!.Parent!.Children)
            if (child != Node)
                child.Object.SetActive(true);
    }

    /// <summary>Makes the scrolled contents as large as the frame; contents that follow their own elements stay as they are.</summary>
    public virtual void UpdateDragArea()
    {
        if (scroller is not { Content: { } content } || content.Object.Get<SizeFitter>() is not null)
            return;
        LayoutGroup.ArrangeAll(content);
        content.SetSize(ContentsBaseTransform.Size + scrollAreaEndPadding * new Vector2(scroller.Horizontal ? 1 : 0, scroller.Vertical ? 1 : 0));
    }

    /// <summary>A task: once the main message has its height, it is known whether the contents scroll.</summary>
    public virtual IEnumerator ResizeBackground()
    {
        if (fixedHeight <= 0 || GetMessageText(0) is not { } message || scroller is null)
            yield break;
        yield return Until.EndOfFrame;
        if (!scroller.IsAlive())
            yield break;
        OnResultEndFrameCallback? callback = ResultEndFrameCallback;
        ResultEndFrameCallback = null;
        callback?.Invoke(this);
        scroller.Enabled = message.PreferredHeight > fixedHeight || scroller.Content.GetHeight() > scroller.CanvasNode.GetHeight();
        if (scroller.Enabled)
            scroller.NormalizedPosition = new(0, 1);
    }

    /// <summary>
    /// Writes what the opener gave, or the layout's own words where that is nothing: an earlier opening may have replaced
    /// them, and the language may be another one now.
    /// </summary>
    /// <returns>What stands there now.</returns>
    protected string WordsFor(Text? element, string? given)
    {
        if (!element.IsAlive())
            return "";
        if (!ownWords.TryGetValue(element, out string? own))
            ownWords[element] = own = element.Value;
        if (given is null && element.Object.Get<TextCode>() is { } code)
            code.Restore();
        else
            element.Value = given ?? own;
        return element.Value;
    }

    private void BuildElements()
    {
        Params p = paramBuffer!;
        TitleString = WordsFor(title, p.title);
        // Some titles say no more than what kind of message it is.
        if (WordsFor(icon, p.icon) == TitleString)
            SetText(icon, "");
        string?[] lines = p.messageList is { Length: > 0 } list ? list : [p.message];
        MessageVisible = false;
        for (int i = 0; i < MessageTextCount; i++)
        {
            SetMessageString(i, WordsFor(GetMessageText(i), i < lines.Length ? lines[i] : null));
            MessageVisible |= GetMessageString(i) != "";
        }

        ImageTexture = p.imageTexture;
        ImageScale = p.imageTextureScale;
        ImageVisible = ImageTexture is not null;
        if (image is not null && p.imageTexture is not null && p.imageTextureNativeSize)
            image.SetNativeSize();

        SetButton(btnOk, WordsFor(btnOk?.Label, p.btnOkText), p.btnOkIsImage);
        SetButton(btnCancel, WordsFor(btnCancel?.Label, p.btnCancelText), p.btnCancelIsImage);
        BtnXVisible = p.useBtnX;
        Blind = p.useBlind;
        CoroutineTaskManager.AddTask(ResizeBackground());
    }

    private void ShowBody()
    {
        popupBase.transform.ShowTransform();
        // It may have been closed while it was hidden.
        contentsBase.transform.ShowTransform();
        if (popupBase.animation is not { } player || player.State(OpenClip) is not { } opening)
            return;
        // One dialog after another: what lies behind is dark already and must not flash up.
        bool isDark = player.IsPlaying;
        player.Stop();
        opening.Time = isDark ? DarkSeconds : 0;
        player.Play(OpenClip);
    }

    /// <summary>The body fades where its layout has a clip for it; by then the popup is gone or open again.</summary>
    private void HideBody()
    {
        if (popupBase.animation is not { } player || player.Clip(CloseClip) is null || !player.Play(CloseClip))
            popupBase.transform.HideTransform();
    }

    private static bool IsVisible(UICache? element) => UICache.IsValid(element) && element.gameObject!.ActiveSelf;

    private static void SetVisible(UICache? element, bool visible)
    {
        if (UICache.IsValid(element))
            element.gameObject!.SetActive(visible);
    }

    private static void SetText(Text? element, string? text)
    {
        if (element.IsAlive())
            element.Value = text ?? "";
    }

    private static void SetEnabled(ButtonCache? button, bool enabled)
    {
        if (button is not null)
            button.Interactable = enabled;
    }

    /// <summary>A button without a text is not seen, unless it is a picture.</summary>
    private static void SetButton(ButtonCache? button, string? text, bool isImage = false)
    {
        if (button is not null && !isImage)
            button.Text = text ?? "";
        SetVisible(button, isImage || button?.Text is { Length: > 0 });
    }
}

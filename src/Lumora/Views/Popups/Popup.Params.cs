namespace com.vexmoor.project.app.view.popup;

public partial class Popup
{
    /// <summary>What a popup shows and how it behaves. Where no text is given the layout's own stays; an empty one hides its element.</summary>
    public class Params
    {
        /// <summary>A short word above the title that says what kind of message this is.</summary>
        public string? icon;

        public string? title;

        public string? message;

        /// <summary>The lines of the message, in place of <see cref="message"/>.</summary>
        public string?[]? messageList;

        public Texture? imageTexture;
        public Vector2 imageTextureScale = Vector2.One;

        /// <summary>The picture gets the texture's own size.</summary>
        public bool imageTextureNativeSize;

        public string? btnOkText;
        public string? btnCancelText;

        /// <summary>Darkens what lies behind even more.</summary>
        public bool useBlind;

        public bool useBtnX = true;

        public bool hideScene = true;

        /// <summary>The back key confirms instead of closing.</summary>
        public bool backBtnIsOk;

        /// <summary>The back key does nothing.</summary>
        public bool backBtnLock;

        /// <summary>The confirm button is a picture and needs no text.</summary>
        public bool btnOkIsImage;

        public bool btnCancelIsImage;

        /// <summary>Height of the frame; 0 keeps that of the layout.</summary>
        public float contentsHeight;

        /// <summary>Over all other popups.</summary>
        public bool foremost;

        /// <summary>The list whose item this popup shows: it makes room on its left, and is hidden and shown with it.</summary>
        public Popup? beside;

        /// <summary>For the opener and the popup to pass on what they like.</summary>
        public object? extraData;

        /// <summary>The closed popup is kept for a moment, in case the same one is opened again.</summary>
        public bool recycle = true;
    }
}

namespace com.vexmoor.project.app.view.popup;

public partial class Popup
{
    /// <summary>How a popup was closed; none of the flags is set when code closed it.</summary>
    public class Result
    {
        public bool isOk;

        /// <summary>The cross, or the back key.</summary>
        public bool isX;

        /// <summary>By a press on a button.</summary>
        public bool isUserAction;

        public Button? button;

        /// <summary>For popups with several answers.</summary>
        public int selectedButtonIndex;

        /// <summary>What the player wrote.</summary>
        public string[]? userData;

        public Result() => Clear();

        public virtual void Clear()
        {
            isOk = isX = isUserAction = false;
            button = null;
        }

        /// <summary>The record itself is used again for the next opening.</summary>
        public Result Copy() => (Result)MemberwiseClone();

        public override string ToString() => $"{{\"isOk\":{isOk}, \"isUserAction\":{isUserAction}}}";
    }
}

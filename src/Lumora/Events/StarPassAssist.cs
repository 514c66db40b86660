namespace Lumora;

/// <summary>The season pass on the screen. There is none yet.</summary>
public static class StarPassAssist
{
    /// <summary>Where it opens.</summary>
    public enum OPEN_TYPE
    {
        TIER_REWARD_VIEW,
        MISSION_VIEW,
        BUY_PREMIUM_PASS,
        BANNER,
    }

    /// <summary>How it ended.</summary>
    public enum POPUP_EVENT_TYPE
    {
        /// <summary>There was nothing to show.</summary>
        EVENT_NULL,
        CLOSE,
        ON_BTN_X,
    }

    public static void Open(Action<POPUP_EVENT_TYPE>? callback, OPEN_TYPE type, Action<bool>? opencallback, int starpassID)
    {
        opencallback?.Invoke(false);
        callback?.Invoke(POPUP_EVENT_TYPE.EVENT_NULL);
    }
}

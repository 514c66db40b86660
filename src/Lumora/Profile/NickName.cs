namespace Lumora;

/// <summary>
/// A player's name, or that of a special one in its own colour with an icon: <code>name.SetNickName(SpecialUserControl.GetNickNameParam())</code>.
/// Every layout has it from "Controls/NickName".
/// </summary>
public sealed class NickName : View
{
    /// <param name="nickName">The name.</param>
    /// <param name="specialUserType">What sets the player apart.</param>
    /// <param name="nickNameColor">RRGGBB or RRGGBBAA.</param>
    /// <param name="iconPath">The special player's icon.</param>
    /// <param name="effectCode">What moves around it, counted from 1.</param>
    public sealed record Params(string nickName, SPECIAL_USER_TYPE specialUserType = SPECIAL_USER_TYPE.NORMAL, string nickNameColor = "",
        WWWFile.DownloadPath? iconPath = null, short effectCode = 0);

    /// <summary>By how much a long name may shrink.</summary>
    private const float MostShrinking = 10, SmallestSize = 14;

    /// <summary>What the icon takes of the room, with the gap behind it.</summary>
    private const float Icon = 40;

    /// <summary>The two looks.</summary>
    public SceneObject normal = null!, special = null!;

    /// <summary>The name in both of them.</summary>
    public Text[] nickname = [];

    public SpecialUser specialUser = null!;

    /// <param name="given">Whose name, and how it looks.</param>
    /// <param name="checkFontSize">Shrinks a name that is too long.</param>
    /// <param name="width">Room for the name, with its icon; 0 for all that the layout gives it.</param>
    public void SetNickName(Params given, bool checkFontSize = false, float width = 0)
    {
        bool isSpecial = given.specialUserType != SPECIAL_USER_TYPE.NORMAL;
        if (width <= 0)
            width = CanvasNode!.Size.X;
        foreach (Text text in nickname)
        {
            text.Value = given.nickName;
            if (checkFontSize)
                CheckFontSize(text, isSpecial ? width - Icon : width);
        }
        normal.SetActive(!isSpecial);
        special.SetActive(isSpecial);
        if (!isSpecial)
            return;
        nickname[1].Color = Color32.TryParse($"#{given.nickNameColor}", out Color32 color) ? color : Color.White;
        specialUser.UpdateIcon(given.iconPath, given.effectCode);
    }

    private static void CheckFontSize(Text text, float width)
    {
        bool isLong = text.PreferredWidth > width;
        (text.Wrap, text.Fit, text.MaxLines, text.SmallestSize) = (isLong, isLong, isLong ? 1 : 0, Math.Max(text.Size - MostShrinking, SmallestSize));
        text.Object.Get<LayoutElement>()!.PreferredSize.X = isLong ? width : -1;
    }
}

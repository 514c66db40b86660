namespace Lumora;

/// <summary>How the names of special players look.</summary>
public abstract class SpecialUserControl : Catalogue<short, SpecialUserData, SpecialUserControl.Data>
{
    public sealed class Data(SpecialUserData model) : IEntry<SpecialUserData, Data>
    {
        public static Data Of(SpecialUserData row) => new(row);

        public short Code => model.code;

        public string NicknameColor => model.nicknameColor;

        /// <summary>The icon; null, with a line in the log, when there is none of that number.</summary>
        public WWWFile.DownloadPath? ImageURL
        {
            get
            {
                WWWFile.DownloadPath? path = ExtraResourceControl.FindPath(model.imageCode);
                if (path is null)
                    DebugX.LogError($"The icon {model.imageCode} of special players is missing");
                return path;
            }
        }

        /// <summary>Counted from 1.</summary>
        public short EffectCode => model.effectCode;
    }

    /// <summary>The player's own name.</summary>
    public static NickName.Params GetNickNameParam() => GetNickNameParam(UserControl.Nickname, UserControl.MySpecialUserType);

    /// <param name="nickname">Of any player.</param>
    /// <param name="specialUserCode">0 for most players. An unknown kind looks like them.</param>
    public static NickName.Params GetNickNameParam(string nickname, int specialUserCode)
    {
        if (specialUserCode == (int)SPECIAL_USER_TYPE.NORMAL)
            return new(nickname);
        if (Find((short)specialUserCode) is { } special)
            return new(nickname, (SPECIAL_USER_TYPE)specialUserCode, special.NicknameColor, special.ImageURL, special.EffectCode);
        DebugX.LogError($"There is no special player of kind {specialUserCode}");
        return new(nickname);
    }
}

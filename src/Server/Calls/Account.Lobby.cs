namespace Lumora.Server.Calls;

// The backgrounds of the lobby.
public sealed partial class Account
{
    private List<int> ShownBackgrounds => Me.equipedLobbyBgList ??= [];

    private IEnumerable<int> Backgrounds => call.World.List<int>(GameConfig.DEFAULT_BG_LIST).Union(call.Player.Things.Codes(PaymentCategory.MYLOBBY_BG));

    /// <summary>Some belong to everybody.</summary>
    public MyLobbyBgContext[] getMyLobbyBgList() => [.. Backgrounds.Select(static code => new MyLobbyBgContext { bgCode = (short)code })];

    /// <summary>The last one may go too: the game puts another one up.</summary>
    public void changeLobbyBgList(int background, bool isEquipped)
    {
        if (!isEquipped)
            ShownBackgrounds.Remove(background);
        else if (!Backgrounds.Contains(background))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        else if (!ShownBackgrounds.Contains(background))
        {
            if (ShownBackgrounds.Count >= call.World.Value(GameConfig.LOBBY_BG_SLIDE_MAX_COUNT))
                throw new Refusal(ResponseCode.EXCEED_LOBBY_BG);
            ShownBackgrounds.Add(background);
        }
    }

    /// <summary>Leaves this one alone on the wall.</summary>
    public void changeMyLobbyBg(short background)
    {
        if (!Backgrounds.Contains(background))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        Me.equipedLobbyBgList = [background];
    }
}

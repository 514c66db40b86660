namespace Lumora.Server;

/// <summary>
/// Lets a player go on of whom a record cannot be read: what it held begins as a new player has it, all else stays, and the game
/// says what it was.
/// </summary>
public sealed class LostRecords(Call call)
{
    /// <summary>What the game calls the areas of a player's state.</summary>
    internal static readonly Dictionary<string, int> Names = new()
    {
        ["me"] = 200205031,
        ["account"] = 20101001,
        ["cards"] = 31015001,
        ["records"] = 90085201,
        ["statistics"] = 200205032,
        ["stage"] = 200205033,
        ["things"] = 60202001,
        ["mail"] = 31015004,
        ["likes"] = 181414008,
        ["contents"] = 200205034,
        ["missions"] = 31015002,
        ["pass"] = 90101101,
        ["festival"] = 200205035,
        ["league"] = 30203002,
        ["arena"] = 40103216,
        ["lumora"] = 21700030,
        ["book"] = 31015005,
        ["shop"] = 31015003,
        ["attendance"] = 200205036,
        ["themes"] = 31015013,
    };

    /// <summary>In these a new player has something.</summary>
    internal static readonly string[] NeverEmpty = ["me", "cards", "things", "mail"];

    private PlayerState Player => call.Player;

    public void Replace(string area)
    {
        switch (area)
        {
            case "me":
                OpenAccount();
                break;
            case "cards":
                GiveCards();
                break;
            case "things":
                NewPlayer.GiveThemes(call);
                break;
            case "mail":
                new Letters(call).SendFirst();
                break;
            case "book":
                new Calls.CardBook(call).regist([.. Player.Cards.Owned.Select(static it => it.objectID)]);
                break;
        }
        call.Push("recordsLost", Names[area]);
    }

    private void OpenAccount()
    {
        NewPlayer.OpenAccount(call, new Accounts(call.Store, call.Time).NameOf(Player.Id));
        // Whoever has cards has been through the first run, and keeps all of them.
        if (Player.Cards.Owned.Exists(it => call.World.Find<CardData>(it.cardID) is { material: 0 }))
            Player.Me.tutorialStep = TutorialStep.PROFILE_SETTING;
        Player.Me.maxCardInvenCount = Math.Max(Player.Me.maxCardInvenCount, Player.Cards.Owned.Count);
    }

    private void GiveCards()
    {
        (Player.Me.leaderCard, Player.Account.Info.repCardInfo) = (null, null);
        NewPlayer.GiveCharms(call);
        if (Player.Me.tutorialStep == TutorialStep.PROFILE_SETTING)
            NewPlayer.GiveCards(call);
    }
}

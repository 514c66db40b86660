using System.Collections;

namespace Lumora;

/// <summary>The first run in the lobby: a face and the first cards. Whoever was stopped on the way begins it again.</summary>
public static class TutorialAssist
{
    private const string FirstPack = "tutorialNormalCardPack30";
    private const int NewCards = 120101001, DrawAnew = 20804002;

    /// <summary>Remembers that the first pack has not been seen to its end.</summary>
    private const string Unopened = "first_pack_unopened";

    /// <param name="callback">Told once; true when the game has to go back to the title.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        List<ProvideControl.Data>? cards;
        if (TutorialControl.IsCompleted)
            cards = FindUnopened();
        else
        {
            yield return Report(TutorialStep.AUTOSYNC_PLAY);
            if (!AssetControl.IsResourceDownloadComplete)
            {
                AssetControl.IsReturnTitle = true;
                flow.End(true);
                yield break;
            }
            yield return Flow.Of(static done => ChangeGroupAssist.Open(isCancellable: false, (_, _) => done()));
            // What somebody else has played here is not the first song for this player.
            GameControl.SelectedMusicCode = -1;
            UserControl.Prefs.SetInt(Unopened, 1, forceSave: true);
            Flow<List<ProvideControl.Data>?> first = Report(TutorialStep.PROFILE_SETTING);
            yield return first;
            cards = first.Answer;
        }
        // Without cards there is nothing to ask about; when the server refused them, the next login leads here again.
        if (cards is not { Count: > 0 })
            yield break;

        // Only a guest may draw the cards anew: others could have come with an account that has more to lose.
        ProvideControl.Param words = new(NewCards)
        {
            type = ProvideControl.TYPE.Card,
            gradeUp = false,
            refusal = LoginControl.SNSPlatform == SNSPlatformType.NONE ? LocaleControl.GetString(DrawAnew) : "",
        };
        yield return RewardRoad.Show(cards, words, tag: FirstPack);
        // Whose face is that of no group to play with has the best card of one.
        if (ProfileControl.Find(UserControl.ProfileCode) is { GroupCode: var chosen } && InventoryControl.GetMajorGroupItem(chosen) is not null)
            InventoryControl.SelectedGroupCode = chosen;
        else if (InventoryControl.CardMap.Values.MaxBy(static it => it.Grade) is { Card: { } best })
            InventoryControl.SelectedGroupCode = best.GroupCode;
        // The player has just seen all of them.
        foreach (CardBookControl.GroupItem group in CardBookControl.MyInfo?.Groups ?? [])
            group.HideNew();
        CardBookControl.CheckNewMarks();
        Flow<bool>? keeps = words.isRefused ? AskToKeep() : null;
        yield return keeps;
        UserControl.Prefs.DeleteKey(Unopened);
        if (keeps is null or { Answer: true })
            yield break;
        Flow<List<ProvideControl.Data>?> anew = Report(TutorialStep.PROFILE_SETTING);
        yield return anew;
        if (anew.Answer is null)
            yield break;
        Forget();
        flow.End(true);
    }

    /// <summary>The first cards of a player whose game ended before all of them were seen: they come once more. Null for everybody else.</summary>
    private static List<ProvideControl.Data>? FindUnopened()
    {
        if (UserControl.Prefs.GetInt(Unopened, 0) == 0)
            return null;
        ILookup<bool, Card> owned = InventoryControl.CardMap.Values.ToLookup(static it => it.IsMaterialCard, static it => it.Raw);
        Card[] cards = [.. owned[false]];
        InventoryControl.Open([.. owned[true]]);
        return [new(new() { tag = FirstPack, item = PaymentCategory.CARD_PACK_NORMAL, quantity = cards.Length, context = cards })];
    }

    /// <summary>Tells the server of a step, and goes on whatever it says.</summary>
    /// <returns>What it gave; null when it refused.</returns>
    private static Flow<List<ProvideControl.Data>?> Report(TutorialStep step) =>
        Flow.Of<List<ProvideControl.Data>?>(done => LoadingIndicator.While(TutorialControl.TutorialStepComplete(step, (_, given) =>
    {
        TutorialControl.Step = step;
        done(given);
    })));

    /// <summary>Who draws anew begins from the name on. The back key keeps the cards.</summary>
    private static Flow<bool> AskToKeep()
    {
        Popup.Params question = ViewControl.Texts(20801001, 20802001, 20803001, 20804001, DrawAnew);
        (question.useBtnX, question.backBtnIsOk) = (false, true);
        return Flow.Of<bool>(done => ViewControl.OpenNoticePopup(question, done));
    }

    /// <summary>The server has taken everything back: the title asks for another name, and logs in again.</summary>
    private static void Forget()
    {
        TutorialControl.Step = TutorialStep.NONE;
        UserControl.NicknameChanger++;
        UserControl.ProfileCode = -1;
        InventoryControl.Open([]);
        CardBookControl.Clear();
        LoginControl.ResetCard = AssetControl.IsReturnTitle = true;
    }
}

namespace com.vexmoor.project.app.control;

// What rewards say besides themselves.
public static partial class ViewControl
{
    /// <summary>The player has reached another tier of the season pass.</summary>
    public static PopupAnswer StarPassTierBuyReward(short tier) => Ask("Custom/Popup_Reward", new RewardPopup.Params
    {
        type = RewardPopup.TYPE.StarPass_Tier,
        icon = LocaleControl.GetString(181450021),
        title = LocaleControl.GetString(181450022),
        btnOkText = LocaleControl.GetString(181450024),
        detail = Fill(LocaleControl.GetString(181450023), [tier]),
    });

    /// <summary>What the player had already has become diamonds.</summary>
    public static PopupAnswer OpenDuplicateRewardSupPopup() => Ask("Custom/Popup_Reward", new RewardPopup.Params
    {
        type = RewardPopup.TYPE.Duplicate,
        icon = LocaleControl.GetString(186001001),
        btnOkText = LocaleControl.GetString(186001002),
        value = ProvideControl.DuplicateRewardQuantity,
        detail = Fill(LocaleControl.GetString(186001004), [ProvideControl.DuplicateRewardQuantity]),
        lines = [.. ProvideControl.DuplicateRewardString.Select(static name => new RewardPopup.Line("check", name))],
    });

    /// <summary>Tells which groups of the card book have reached another grade.</summary>
    /// <param name="callback">Runs in any case.</param>
    /// <param name="showGradeUp">Off, the game only forgets it.</param>
    public static void OpenCardBookGradeupPopup(Action? callback, bool showGradeUp)
    {
        List<CardBookControl.GroupItem> groups = [.. (CardBookControl.MyInfo?.Groups ?? []).Where(static it => it.IsGradeup)];
        if (groups.Count > 0 && showGradeUp)
            OpenPopup("Custom/Popup_CardBook_GradeUp", new GradeUpPopup.Params { groups = groups }, (_, _) => End());
        else
            End();

        void End()
        {
            groups.ForEach(static it => it.IsGradeup = false);
            callback?.Invoke();
        }
    }
}

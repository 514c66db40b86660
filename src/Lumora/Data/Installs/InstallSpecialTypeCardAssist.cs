namespace Lumora;

/// <summary>Sees to it that a card of a special set can be seen on its stage.</summary>
public static class InstallSpecialTypeCardAssist
{
    /// <param name="cardCode">A card whose set has a stage.</param>
    /// <param name="grade">That of the player's own one.</param>
    /// <param name="callback">Hears whether all pictures are here.</param>
    public static Flow<bool> Open(int cardCode, CardGrade grade, Action<bool>? callback = null) =>
        InstallFlow.Open(() => CardControl.Find(cardCode) is { Theme.SpecialType: { } stage } card ? Plan(card, stage, grade) : null, callback);

    private static InstallPlan? Plan(CardControl.Data card, SpecialTypeDataControl.Data stage, CardGrade grade)
    {
        List<WWWFile.DownloadPath> missing = stage.GetNeedResourceList(grade);
        if (!card.IsExistRemoveImageFile)
            missing.Add(card.RemoveImagePath);
        if (!WWWFile.DownloadPathExists(card.BackdropPath))
            missing.Add(card.BackdropPath);
        return InstallPlan.ComeByThemselves(missing) ? null : new(missing,
            static size => ViewControl.Ask("System/Popup_Notice_2Btn", InstallPlan.Fill(new Popup.Params { message = InstallPlan.TellSize(size) })));
    }
}

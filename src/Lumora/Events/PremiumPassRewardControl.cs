namespace Lumora;

/// <summary>What the tiers of the season passes bring those who have the premium pass.</summary>
public abstract class PremiumPassRewardControl : Catalogue<short, PremiumPassRewardData, PremiumPassRewardControl.Data>
{
    public sealed class Data(PremiumPassRewardData model) : IEntry<PremiumPassRewardData, Data>
    {
        public static Data Of(PremiumPassRewardData row) => new(row);

        public short StarPassID => model.starPassID;

        public short PassTier => model.passTier;

        public Goods? Reward => model.reward;

        /// <summary>The picture by which the pass advertises it; null for most.</summary>
        public WWWFile.DownloadPath? PreviewImagPath => !model.preview || model.previewImage.Length == 0 ? null
            : AssetPathControl.ToImagePath(model.previewImage[LocaleControl.LanguageBuiltInType.GetIndex()],
                AssetPathControl.PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE,
                $"{model.code}", LocaleControl.LanguageBuiltInType.GetSuffix());
    }
}

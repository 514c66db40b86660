/*
 * Fills a grid with one cell per picture of the reward, its columns chosen by how many there are.
 */
namespace Lumora;

/// <summary>Pictures that came together, such as those of a profile.</summary>
public sealed class PicturesRewardView : RewardView
{
    private const int MostInRow = 5;
    private const float SmallPicture = 92;

    /// <summary>The layout of one.</summary>
    public string cell = "";
    public LayoutGroup pictures = null!;

    public override void Show(RewardPopup.Params reward)
    {
        base.Show(reward);
        int count = reward.pictures.Count;
        // Up to five share one row; more need two: 7 gives (7 + 1) / 2 = 4 columns, so 4 and 3.
        pictures.Columns = count <= MostInRow ? count : (count + 1) / 2;
        if (count > MostInRow)
            pictures.Cell = new(SmallPicture);
        foreach (WWWFile.DownloadPath? picture in reward.pictures)
            DeliveredPicture.On(Layouts.Create(cell, pictures.Node)!.GetInChildren<Image>()!).Show(picture);
    }
}

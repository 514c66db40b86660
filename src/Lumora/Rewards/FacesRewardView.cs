/*
 * Lays the pictures of a reward out in a grid, up to five in one row, more in two rows of smaller
 * cells.
 */
namespace Lumora;

/// <summary>Profile pictures that came together.</summary>
public sealed class FacesRewardView : RewardView
{
    private const int MostInRow = 5;
    private const float SmallFace = 92;

    public LayoutGroup faces = null!;

    public override void Show(RewardPopup.Params reward)
    {
        base.Show(reward);
        int count = reward.profileList.Count;
        // Rounds up to keep to two rows: 7 pictures get 4 columns, 4 above 3.
        faces.Columns = count <= MostInRow ? count : (count + 1) / 2;
        if (count > MostInRow)
            faces.Cell = new(SmallFace);
        foreach (WWWFile.DownloadPath? picture in reward.profileList)
            DeliveredPicture.On(Layouts.Create("Rewards/Face", faces.Node)!.GetInChildren<Image>()!).Show(picture);
    }
}

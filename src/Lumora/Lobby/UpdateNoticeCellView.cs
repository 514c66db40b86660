/*
 * Fills one cell from an update notice, passing the picture on as a download path and the texts
 * unchanged.
 */
namespace Lumora;

public sealed class UpdateNoticeCellView : Component, ICell<UpdateNoticeControl.Data>
{
    public Image image = null!;
    public Text header = null!, description = null!;

    public void Show(UpdateNoticeControl.Data item)
    {
        DeliveredPicture.On(image).Show(item.ImagePath);
        header.Value = item.Raw.title;
        description.Value = item.Raw.description;
    }
}

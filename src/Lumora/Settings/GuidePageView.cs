/*
 * Shows one guide page: GuidePicture finds the marks by the image address, and NumberedText
 * restyles the circled numbers in the description.
 */
namespace Lumora;

/// <summary>A page of the guide.</summary>
public sealed class GuidePageView : Component, ICell<GuidePage>
{
    public GuidePicture picture = null!;
    public NumberedText description = null!;

    public void Show(GuidePage page)
    {
        picture.Show(page.image);
        description.Value = LocaleControl.GetString((int)page.description);
    }
}

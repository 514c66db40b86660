namespace Lumora;

/// <summary>A picture of the guide. Wherever it is shown it brings its numbers along.</summary>
public sealed class GuidePicture : Component
{
    public Image picture = null!;
    public GuideMarkView[] marks = [];

    public void Show(string address)
    {
        DeliveredPicture.On(picture).Show(address == "" ? null : new(WWWFile.TYPE.Texture, address));
        GuidePage.Mark[] shown = GuideControl.FindPage(address)?.marks ?? [];
        for (int i = 0; i < marks.Length; i++)
        {
            marks[i].Object.SetActive(i < shown.Length);
            if (i < shown.Length)
                marks[i].Show(shown[i]);
        }
    }
}

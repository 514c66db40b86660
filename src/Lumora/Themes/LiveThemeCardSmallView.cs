namespace Lumora;

/// <summary>A card of a live theme in a row.</summary>
public sealed class LiveThemeCardSmallView : LiveThemeCardView
{
    public new sealed class Params : LiveThemeCardView.Params
    {
        public bool isNew;
    }

    [LayoutField(Optional = true)] private SceneObject? newMark;

    protected override void OnRefresh()
    {
        base.OnRefresh();
        newMark?.SetActive(ParamBuffer is Params { isNew: true });
    }
}

using System.Collections;

namespace Lumora;

/// <summary>A box that opens. A premium one waits until it is touched.</summary>
public sealed class CollectEventOpenPopup : Popup<CollectEventOpenPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public bool isPremium;

        /// <summary>They burst out of it; without any those of the event.</summary>
        public PaymentCategory[] items = [];
    }

    private const string Opening = "Open";

    /// <summary>The general one and the premium one, each with its clips.</summary>
    public AnimationPlayer[] boxes = [];
    public SceneObject touchText = null!;

    /// <summary>They burst out of it.</summary>
    public Image[] itemIcons = [];

    private FrameTask? opening;

    private AnimationPlayer Box => boxes[Given.isPremium ? 1 : 0];

    /// <summary>Called by the layout.</summary>
    public void OnTouch() => OnBack();

    /// <summary>Opens the box; while it does there is no way back.</summary>
    public override void OnBack()
    {
        if (!IsOpened || opening is not null)
            return;
        touchText.SetActive(false);
        SoundFx.Play(Given.isPremium ? AssetControl.SOUND_COLLECT_BOX_PREMIUM : AssetControl.SOUND_COLLECT_BOX_NORMAL);
        opening = StartTask(Open());
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        opening = null;
        foreach (AnimationPlayer box in boxes)
            box.Object.SetActive(box == Box);
        touchText.SetActive(Given.isPremium);
        for (int i = 0; i < itemIcons.Length; i++)
        {
            if (Given.items.Length > 0)
                itemIcons[i].Sprite = RewardLook.IconOf(Given.items[i % Given.items.Length]);
            else
                DeliveredPicture.On(itemIcons[i]).Show(CollectEventControl.IconPath);
        }
        if (!Given.isPremium)
            OnBack();
    }

    private IEnumerator Open()
    {
        Box.Play(Opening);
        while (Box.IsPlaying)
            yield return Until.NextFrame;
        OnOk();
    }
}

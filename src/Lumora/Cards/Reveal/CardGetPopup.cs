using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>
/// Reveals cards that the player has just got: a pack or a card waits for a touch, then its cards turn up, page by page.
/// Whoever touches the screen meanwhile sees them all at once.
/// </summary>
public sealed class CardGetPopup : Popup<CardGetPopup.Params>
{
    /// <summary>What is opened.</summary>
    public enum TYPE
    {
        /// <summary>A card face down.</summary>
        One,
        Normal,
        Premium,
    }

    public new sealed class Params : Popup.Params
    {
        public TYPE itemType;

        /// <summary>In the order in which they appear.</summary>
        public InventoryControl.CardItem[] cards = [];

        /// <summary>The pack's picture; without one a card waits.</summary>
        public WWWFile.DownloadPath? iconPath;

        /// <summary>The cards are equipped already, and nobody asks for it.</summary>
        public bool preEquip;

        /// <summary>The player has chosen the card, and it needs no touch.</summary>
        public bool isChosen;
    }

    public new sealed class Result : Popup.Result
    {
        /// <summary>The player wants to equip them.</summary>
        public bool isEquip;

        /// <summary>The player wants other cards.</summary>
        public bool isRefused;

        public override void Clear()
        {
            base.Clear();
            isEquip = isRefused = false;
        }
    }

    private const int CountText = 120102002;

    /// <summary>Cards of a pack that are seen together; those of the very first one all are.</summary>
    private const int PageSize = 10;

    public OpenCardPackView openCardOne = null!, openCardPack = null!;

    /// <summary>By the number of their cards, smallest first.</summary>
    public AppearCardGroupView[] appearCardGroup = [];

    public Button btnNext = null!, btnEquip = null!;

    /// <summary>Round the best card.</summary>
    public AnimationPlayer[] lights = [];

    /// <summary>All over the screen when the pack is opened.</summary>
    public AnimationPlayer flash = null!;

    private FrameTask? reveal;
    private bool isTouched, isOver;

    /// <summary>Cards that can be refused are taken at their button alone: who touches in a hurry to see them has not chosen yet.</summary>
    public void OnTouch() => isTouched |= !BtnCancelVisible;

    public void OnAppearEquip()
    {
        SoundFx.Play(AssetControl.SOUND_EQUIP);
        btnEquip.Interactable = false;
        ((Result)Answer).isEquip = true;
    }

    public override void OnBack() => isTouched = true;

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnBuild()
    {
        base.OnBuild();
        TitleString = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(CountText), Given.cards.Length);
        isOver = false;
        reveal?.Stop();
        reveal = StartTask(Reveal());
    }

    protected override void OnClose() => reveal?.Stop();

    protected override bool OnClickOverride(object? pressed)
    {
        ((Result)Answer).isRefused = pressed is not null && pressed == btnCancel?.gameObject;
        isTouched = true;
        return isOver;
    }

    private IEnumerator Reveal()
    {
        TitleVisible = false;
        foreach (AppearCardGroupView page in appearCardGroup)
            page.Close();
        ShowButtons(isLast: false, areShown: false);
        HideLights();
        OpenCardPackView pack = Given is { itemType: not TYPE.One, iconPath: not null } ? openCardPack : openCardOne;
        (pack == openCardOne ? openCardPack : openCardOne).Close();
        if (Given.isChosen)
            pack.Close();
        else
        {
            pack.Open(Given.iconPath);
            yield return WaitForTouch();
            SoundFx.Play(Given.itemType == TYPE.Premium ? AssetControl.SOUND_OPENPREMIUM : AssetControl.SOUND_OPENNORMAL);
            Restart(flash);
            yield return StartTask(pack.Tear());
        }

        TitleVisible = true;
        // Cards that come without a pack are shown one by one.
        int atOnce = Given.itemType == TYPE.One ? 1 : Given.preEquip ? appearCardGroup[^1].AppearCardCount : PageSize;
        for (int shown = 0; shown < Given.cards.Length;)
        {
            InventoryControl.CardItem[] cards = [.. Given.cards.Skip(shown).Take(atOnce)];
            shown += cards.Length;
            AppearCardGroupView page = appearCardGroup.First(it => it.AppearCardCount >= cards.Length);
            page.Refresh(cards, Given.isChosen);
            isTouched = false;
            for (bool isLit = false; !page.IsDone;)
            {
                if (isTouched)
                    page.Finish();
                if (page.IsBestOpen && !isLit)
                {
                    isLit = true;
                    foreach (AnimationPlayer light in lights)
                    {
                        light.CanvasNode!.AnchoredPosition = page.BestPlace;
                        light.Object.SetActive(true);
                        Restart(light);
                    }
                }
                yield return Until.NextFrame;
            }
            ShowButtons(shown == Given.cards.Length, areShown: true);
            isOver = shown == Given.cards.Length;
            yield return WaitForTouch();
            if (isOver)
                break;
            ShowButtons(isLast: false, areShown: false);
            HideLights();
            yield return StartTask(page.Leave());
        }
        OnOk();
    }

    private void HideLights()
    {
        foreach (AnimationPlayer light in lights)
            light.Object.SetActive(false);
    }

    private static void Restart(AnimationPlayer player)
    {
        player.Rewind();
        player.Play();
    }

    private Until WaitForTouch()
    {
        isTouched = false;
        return Until.True(() => isTouched);
    }

    private void ShowButtons(bool isLast, bool areShown)
    {
        btnNext.Object.SetActive(areShown && !isLast);
        BtnOkVisible = areShown && isLast;
        BtnCancelVisible = areShown && isLast && !string.IsNullOrEmpty(Given.btnCancelText);
        btnEquip.Interactable = true;
        btnEquip.Object.SetActive(areShown && isLast && !Given.preEquip && Given.cards.Any(static it => !it.IsMaterialCard));
    }
}

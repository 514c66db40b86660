/*
 * Shows a card with the cost of exchanging it, then runs the exchange and spins the card until the
 * new one faces the player. OnBuild sets the state before, OnExchange starts the task that asks
 * through the given delegate, and Show switches the buttons to the state after. The result goes
 * back through Params.card, which ThemeExchangeAssist compares with the card it gave once the
 * popup has closed.
 */
using System.Collections;
using System.Globalization;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>Shows a card before its exchange, and turns it until it is the new one.</summary>
public sealed class ThemeExchangePopup : Popup<ThemeExchangePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>What the player gives, and has got in the end.</summary>
        public CardItem? card;

        /// <summary>Does it; whoever is asked answers as <see cref="InventoryControl.ThemeExchange"/> does.</summary>
        public Action<Action<int, CardItem?>>? exchange;
    }

    /// <summary>
    /// Three full rounds, with the card swapped after two and a half: 900 % 360 is 180, when only
    /// the back is seen, so the change itself stays hidden.
    /// </summary>
    private const float Degrees = 1080, ChangeDegrees = 900, Seconds = 1.8f;

    public CardLargeView card = null!;
    public SceneObject rear = null!;
    public Turn turn = null!;

    /// <summary>Behind the new card.</summary>
    public AnimationPlayer burst = null!;

    /// <summary>Seen before and after.</summary>
    public SceneObject ready = null!, result = null!;
    public Text theme = null!, costNow = null!, costThen = null!;
    public ButtonCache btnExchange = null!;

    public void OnExchange() => StartTask(Exchange(Given));

    /// <summary>
    /// ThemeExchangeAssist opens this only with at least one changer, so the lower number doesn't
    /// fall below 0 there; holding 1 shows 1 and 0.
    /// </summary>
    protected override void OnBuild()
    {
        base.OnBuild();
        (costNow.Value, costThen.Value) = (ToText(UserControl.ThemeChanger), ToText(UserControl.ThemeChanger - 1));
        Show(Given.card, isNew: false);
        ShowTurned(0);
        burst.Play("Arrow");
    }

    private static string ToText(int count) => count.ToString("#,0", CultureInfo.InvariantCulture);

    private void Show(CardItem? item, bool isNew)
    {
        card.Refresh(ViewControl.GetLargeCardViewData(item));
        theme.Value = item?.Card?.Theme?.Name ?? "";
        ready.SetActive(!isNew);
        result.SetActive(isNew);
        btnExchange.gameObject!.SetActive(!isNew);
        BtnCancelVisible = BtnXVisible = !isNew;
        BtnOkVisible = isNew;
    }

    private IEnumerator Exchange(Params given)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Packs the two arguments of the callback into one answer, so that the task can wait for
        // both.
        Flow<(int Code, CardItem? Got)> exchange = Flow.Of<(int Code, CardItem? Got)>(done => given.exchange?.Invoke((code, item) => done((code, item))));
        yield return LoadingIndicator.While(exchange);
        // No card means refusal: the code is explained and the popup stays in its state before the
        // exchange.
        if (exchange.Answer.Got is not { } got)
        {
            yield return StepAside(ThemeExchangeAssist.Refuse(exchange.Answer.Code));
            yield break;
        }

        // Stored before the animation, since the exchange is already done by now.
        given.card = got;
        // Going back is locked while the card turns, and released after the new state is shown.
        given.backBtnLock = true;
        btnExchange.gameObject!.SetActive(false);
        BtnCancelVisible = BtnXVisible = false;
        SoundFx.Play(AssetControl.SOUND_CHANGE_THEME);
        bool isChanged = false;
        for (double began = Clock.RealTime; Clock.RealTime < began + Seconds;)
        {
            float angle = Degrees * Ease.InOut.At((float)((Clock.RealTime - began) / Seconds));
            // Happens once, at the first frame at or past the mark. Should a long frame skip it,
            // Show after the loop still fills in the new card.
            if (angle >= ChangeDegrees && !isChanged)
            {
                isChanged = true;
                card.Refresh(ViewControl.GetLargeCardViewData(got));
            }
            ShowTurned(angle);
            yield return Until.NextFrame;
        }
        ShowTurned(0);
        Show(got, isNew: true);
        card.Frame.Flash();
        burst.Play("Succeed");
        given.backBtnLock = false;
        given.backBtnIsOk = true;
    }

    /// <summary>Its back is seen for half of each round.</summary>
    private void ShowTurned(float angle)
    {
        angle %= 360;
        bool isRear = angle is >= 90 and < 270;
        // Keeps the angle between -90 and 90 so that neither side appears mirrored: 200 becomes 20
        // on the back, 300 becomes -60 on the front.
        turn.Angle = isRear ? angle - 180 : angle >= 270 ? angle - 360 : angle;
        rear.SetActive(isRear);
        card.Object.SetActive(!isRear);
    }
}

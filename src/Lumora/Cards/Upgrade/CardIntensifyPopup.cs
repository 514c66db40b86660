/*
 * Asks whether the offered card shall be upgraded and then plays what came of it. OnBuild lays out
 * the question; OnTry starts Upgrade, which sends one request through onEventTry and lets the
 * first material fly while the answer is awaited. The answer has one result for each material, and
 * the loop shows them in turn until Conclude plays the success or failure of the whole and enables
 * the OK button. The field hasBegun parts the two phases: once it is set, OnTry does nothing and
 * OnBack works only as OK, when that is enabled.
 */
using System.Collections;
using System.Globalization;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>Asks whether to upgrade a card, and then shows for every card that was used up what became of it.</summary>
public sealed class CardIntensifyPopup : Popup<CardIntensifyPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public IntensifyOffer offer = new(null, [], UpgradeEvent.None);

        /// <summary>Does it; whoever is asked answers as <see cref="InventoryControl.Intensify"/> does.</summary>
        public Action<InventoryControl.IntensifyCallback>? onEventTry;
    }

    private const string ArrowClip = "Arrow", StartClip = "Start", SwellClip = "Swell", SucceedClip = "Succeed", FailClip = "Fail";
    private const int AskText = 120202001, AskGradeText = 120202002, OrderText = 120202006, SumText = 120202015;
    private const int OkText = 120204001, TryText = 120204004, TryGradeText = 120204005;
    private const float FlightSeconds = 0.35f, SwellSeconds = 0.8f, OutcomeSeconds = 0.35f, HalfTurnSeconds = 0.15f, UntilValues = 0.45f, FailSeconds = 0.5f;

    /// <summary>All that moves, in front of the words and behind them. Each knows the clips that concern it.</summary>
    public AnimationPlayer[] anims = [];

    public CardLargeView newCard = null!;
    public IntensifyQuestionView question = null!;
    public IntensifyOutcomeView outcome = null!;

    /// <summary>On its way to the card.</summary>
    public CardSmallView flight = null!;
    public ButtonCache btnTry = null!;

    /// <summary>The player has answered the question.</summary>
    private bool hasBegun;

    public void OnTry()
    {
        if (!hasBegun)
            StartTask(Upgrade(Given.offer.Card!));
    }

    public override void OnBack()
    {
        // Before the upgrade this closes as usual. While it plays, going back is ignored, and
        // afterwards it counts as OK.
        if (!hasBegun)
            base.OnBack();
        else if (BtnOkEnable)
            OnOk();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        hasBegun = false;
        if (Given.offer is not { Card: { } card, Best: { } best } offer)
            return;
        TitleString = string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(offer.IsGradeUp ? AskGradeText : AskText), card.Card?.Artist?.Name);
        newCard.Refresh(ViewControl.GetLargeCardViewData(card));
        question.Show(offer, card, best);
        // Places beyond the number of materials are given null.
        for (int i = 0; i < outcome.used.Length; i++)
            outcome.used[i].Show(offer.Materials.ElementAtOrDefault(i));
        btnTry.Text = LocaleControl.GetString(offer.IsGradeUp ? TryGradeText : TryText);
        btnTry.gameObject!.SetActive(true);
        // Stays off until Conclude has finished; OnBack relies on it to know whether the popup may
        // be left.
        BtnOkVisible = BtnOkEnable = false;
        flight.Object.SetActive(false);
        Play(ArrowClip);
    }

    /// <summary>The server decides all at once; the player sees each card fly and what it has brought, and then all of it together.</summary>
    private IEnumerator Upgrade(CardItem card)
    {
        // Made before the request, because the card itself is read later on as the upgraded one.
        // What is shown climbs from this state towards it.
        CardItem before = new(card.Raw), shown = before;
        bool isGradeUp = Given.offer.IsGradeUp, isAnswered = false;
        int code = 0;
        int[]? results = null;
        BtnXVisible = TitleVisible = false;
        hasBegun = true;
        Play(StartClip);
        outcome.Begin(before, isGradeUp);
        // Only stores the answer, which may come at any moment; the loop below looks at it between
        // two swells.
        Given.onEventTry?.Invoke((result, ofMaterials) => (code, results, isAnswered) = (result, ofMaterials, true));
        // The first round starts before there are any results. Later rounds can count on them,
        // since a missing or empty answer ends the task within the first.
        for (int i = 0; i == 0 || i < results!.Length; i++)
        {
            SoundFx.Play(i == 0 ? AssetControl.SOUND_RECIVEWIND : AssetControl.SOUND_EQUIP);
            if (Given.offer.Materials.Count > 1)
                icon!.Value = string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(OrderText), i + 1);
            outcome.used[i].Take();
            // The first material leaves from its place in the question, the later ones from the
            // row of used cards.
            yield return StartTask(Fly(i == 0 ? question.materials[0] : outcome.used[i].card, i));
            // The first card keeps the player waiting, and so does the server.
            for (bool isFirst = i == 0; isFirst || !isAnswered; isFirst = false)
                yield return StartTask(Swell());
            // No results means that the upgrade was refused: the code is explained, and the popup
            // closes without counting as OK.
            if (results is null)
            {
                yield return StepAside(done => Explain(code, done));
                Close();
                yield break;
            }
            // Answered, but with no outcome for single cards: there is nothing to play, so it ends
            // as OK.
            if (results is [])
            {
                OnOk();
                yield break;
            }

            bool isSuccess = results[i] == CardIntensify.Success;
            outcome.used[i].Mark(isSuccess);
            // The last result gets its mark only. Its effect on the card is left to Conclude, so a
            // single material goes there directly.
            if (i == results.Length - 1)
                break;
            SoundFx.Play(isSuccess ? AssetControl.SOUND_POWERUP : AssetControl.SOUND_UNEQUIP);
            if (isSuccess)
            {
                // One level for each success, but never beyond the real card. From level 2 to 4,
                // the first success shows level 3 and the second the card itself, as 3 + 1 is not
                // below 4.
                shown = shown.Level + 1 < card.Level ? shown.Next() : card;
                newCard.Refresh(ViewControl.GetLargeCardViewData(shown));
                newCard.Frame.Flash();
                outcome.Raise(before, shown, isGradeUp);
            }
            yield return Until.RealSeconds(OutcomeSeconds);
        }
        yield return StartTask(Conclude(before, card, isGradeUp, results!));
    }

    /// <param name="before">The card as it was.</param>
    /// <param name="card">As it is now. It may have reached its highest level.</param>
    /// <param name="isGradeUp">Its grade was to rise.</param>
    /// <param name="results">Of each card that was used up.</param>
    private IEnumerator Conclude(CardItem before, CardItem card, bool isGradeUp, int[] results)
    {
        // One success among all the materials is enough for the whole to be played as a success.
        int successes = results.Count(static it => it == CardIntensify.Success);
        if (results.Length > 1)
            icon!.Value = string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(SumText), results.Length, successes);
        btnTry.gameObject!.SetActive(false);
        BtnCancelVisible = false;
        BtnOkString = LocaleControl.GetString(OkText);
        outcome.Tell(successes > 0, isGradeUp);
        yield return StartTask(successes > 0 ? Succeed(before, card, isGradeUp) : Fail());
        // Comes after the closing animation, so that it can't be cut short by going back.
        BtnOkEnable = true;
    }

    private IEnumerator Succeed(CardItem before, CardItem after, bool isGradeUp)
    {
        VoiceControl.VoiceType voice = isGradeUp ? VoiceControl.VoiceType.Card_Upgrade : VoiceControl.VoiceType.Card_PowerUp;
        if (VoiceControl.IsVoiceUse(voice))
            VoiceControl.PlayVoice(voice);
        SoundFx.Play(AssetControl.SOUND_POWERUPSUCCESS);
        Play(SucceedClip);
        yield return Until.RealSeconds(HalfTurnSeconds);
        // The card changes 0.15 seconds into the clip and its values 0.45 seconds later; whoever
        // alters the clip has to keep these waits in step with it.
        newCard.Refresh(ViewControl.GetLargeCardViewData(after));
        yield return Until.RealSeconds(UntilValues);
        newCard.Frame.Flash();
        outcome.Raise(before, after, isGradeUp);
    }

    private IEnumerator Fail()
    {
        SoundFx.Play(AssetControl.SOUND_POWERUPFAIL);
        Play(FailClip);
        yield return Until.RealSeconds(FailSeconds);
    }

    /// <summary>The card's light swells and falls once.</summary>
    private IEnumerator Swell()
    {
        // Upgrade repeats this until the server has answered, so the wait lasts whole swells: an
        // answer 1 second after the first began is acted on after 1.6 seconds.
        Play(SwellClip);
        yield return Until.RealSeconds(SwellSeconds);
    }

    /// <summary>A material flies from its place onto the card and shrinks.</summary>
    private IEnumerator Fly(CardSmallView material, int index)
    {
        CanvasNode way = flight.CanvasNode!;
        Vector2 from = PlaceOf(material.CanvasNode!), to = PlaceOf(newCard.CanvasNode!);
        // Lets the flying card start as large as the material. If that is 120 wide and the flying
        // one 200, the scale goes from 0.6 down to 0.24.
        float size = material.CanvasNode!.Size.X / way.Size.X;
        flight.Object.SetActive(true);
        flight.Refresh(ViewControl.GetSmallCardViewData(Given.offer.Materials[index]));
        // Goes by real time rather than by frames, so a slow machine shows fewer steps but takes
        // no longer than the frame in which the time runs out.
        for (double began = Clock.RealTime; Clock.RealTime < began + FlightSeconds;)
        {
            float share = Ease.In.At((float)((Clock.RealTime - began) / FlightSeconds));
            way.LocalPosition = new(Vector2.Lerp(from, to, share), 0);
            way.LocalScale = new(new Vector2(float.Lerp(size, size * 0.4f, share)), 1);
            yield return Until.NextFrame;
        }
        flight.Object.SetActive(false);

        Vector2 PlaceOf(CanvasNode node)
        {
            // The material and the card may have other parents than the flying one, so their
            // middles go through world space into the space in which LocalPosition counts.
            Vector3 place = way.Parent!.ToLocal(new(node.WorldRect.Center, 0));
            return new(place.X, place.Y);
        }
    }

    private void Play(string clip)
    {
        // Players without a clip of this name are left alone and go on with what they were
        // playing.
        foreach (AnimationPlayer player in anims)
            if (player.Clip(clip) is not null)
            {
                player.Stop();
                player.Play(clip);
            }
    }

    /// <summary>
    /// A shortage of rhythm points has a popup of its own; any other code is shown as a bare
    /// number.
    /// </summary>
    private static void Explain(int code, Action done)
    {
        if (code == ResponseCode.NOT_ENOUGH_RHYTHM_POINT)
            ViewControl.OpenRhythmPointShortagePopup(done);
        else
            ViewControl.OpenUnknownPopup($"{code}", done);
    }
}
